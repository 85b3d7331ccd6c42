#include "pack/packer.h"

#include <iostream>

int main(int count, char** arguments) {
    if (count != 2) {
        std::cerr << "usage: pack GAMEFOLDER\n";
        return 2;
    }
    try {
        Packer packer(arguments[1]);
        packer.run();
        std::cout << "packed: " << packer.dataFiles() << " data files, " << packer.archives()
                  << " archives\n";
    } catch (const std::exception& fault) {
        std::cerr << "pack: " << fault.what() << "\n";
        return 1;
    }
    return 0;
}
