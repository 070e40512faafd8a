#include "platform/Types.h"

template class std::basic_string<char16_t>;
template class std::vector<Cardinal>;
