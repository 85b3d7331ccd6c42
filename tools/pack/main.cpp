/*
 * Packs the game in the folder given as the only argument and prints what was packed. Ends with 0
 * when done, 1 when packing throws and 2 when called wrongly.
 */
#include "pack/packer.h"
#include "platform/files.h"

#include <iostream>

int main(int count, char** arguments) {
    if (count != 2) {
        std::cerr << "usage: pack GAMEFOLDER\n";
        return 2;
    }
    try {
        Files::setDataFolder(arguments[1]);
        Packer packer;
        packer.run();
        std::cout << "packed: " << packer.dataFiles() << " data files, " << packer.archives()
                  << " archives\n";
    } catch (const std::exception& fault) {
        std::cerr << "pack: " << fault.what() << "\n";
        return 1;
    }
    return 0;
}
