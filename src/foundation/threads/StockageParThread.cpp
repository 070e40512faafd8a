/*
 * Gives each thread a token that dies with it; weak references to it, as in TStockageParThread,
 * expire when the thread ends.
 */
#include "foundation/threads/StockageParThread.h"

const std::shared_ptr<void>& TemoinDuThread() {
    static thread_local const std::shared_ptr<void> temoin = std::make_shared<char>();
    return temoin;
}
