// Photos come from people: whatever a file holds, it is a picture or it isn't. The first byte chooses the format. First
// inputs: pictures of a few pixels.
#include "platform/images/Image.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* AOctets, size_t ANombre) {
    if (!ANombre)
        return 0;
    VueOctets contenu(AOctets + 1, ANombre - 1);
    switch (AOctets[0] % 3) {
        case 0:
            LireJpeg(contenu);
            break;
        case 1:
            LireGif(contenu);
            break;
        default:
            LireBmp(contenu);
    }
    return 0;
}
