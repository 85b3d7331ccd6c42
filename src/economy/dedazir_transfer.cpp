#include "economy/dedazir_transfer.h"

DedazirTransfer& DedazirTransfer::getInstance() {
    static DedazirTransfer instance;
    return instance;
}
