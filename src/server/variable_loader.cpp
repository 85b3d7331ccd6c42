#include "server/variable_loader.h"

VariableLoader& VariableLoader::getInstance() {
    static VariableLoader instance;
    return instance;
}
