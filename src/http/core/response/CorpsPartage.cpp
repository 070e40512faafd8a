#include "http/core/response/CorpsPartage.h"

#include "http/core/response/CompresseurHttp.h"

VueOctets TCorpsPartage::Compresse(ICompresseurHttp& ACompresseur) const {
    for (const auto& [format, octets] : FCompresses) {
        if (format == ACompresseur.Format())
            return octets;
    }
    return FCompresses.emplace_back(ACompresseur.Format(), ACompresseur.CompresserPourTous(FOctets)).second;
}
