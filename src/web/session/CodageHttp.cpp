#include "web/session/CodageHttp.h"

#include "foundation/credentials/CleTiree.h"
#include "foundation/credentials/CryptageInternet.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

namespace {

constexpr VueChaine FinDuTexte = u"__";
constexpr TCleTiree CleDesCalendriers = {u"Cle des calendriers", 32};

Chaine Decoder(VueChaine ATexte, VueChaine ACle, ModeCodage AMode) {
    switch (AMode) {
        case ModeCodage::AES: {
            if (!TCryptageInternet::AFormeAES(ATexte))
                return Chaine(ATexte);
            Chaine texte = TCryptageInternet::FluxDecrypteString(ATexte, ACle);
            return texte.substr(0, texte.rfind(FinDuTexte));
        }
        case ModeCodage::Hexadecimal:
            return TCryptageInternet::FluxHexadecimalToString(ATexte, ACle);
        case ModeCodage::ClientLeger:
            return TCryptageInternet::FluxClientLegerVersServeur(ATexte, ACle);
        default:
            return Chaine(ATexte);
    }
}

const TChiffreurAES128& ChiffreurDesCalendriers() {
    static const TChiffreurAES128 chiffreur(CleDesCalendriers.LireOuTirer(), ModeChiffrement::ECB);
    return chiffreur;
}

}  // namespace

Chaine CrypterFluxHttp(VueChaine ATexte, VueChaine ACle, bool AAvecAlea, ModeCodage AMode) {
    if (AAvecAlea)
        return CrypterFluxHttp(TCryptageInternet::AjouterTexteAleatoire(ATexte), ACle, false, AMode);
    switch (AMode) {
        case ModeCodage::AES:
            return TCryptageInternet::FluxCrypteString(
                TCryptageInternet::CompleterAvecTexteAleatoire(Chaine(ATexte).append(FinDuTexte)), ACle);
        case ModeCodage::Hexadecimal:
            return TCryptageInternet::FluxStringToHexadecimal(ATexte, ACle);
        case ModeCodage::ClientLeger:
            return DeUtf8(CrypterReponseHttp(EnUtf8(ATexte), ACle, {}));
        default:
            return Chaine(ATexte);
    }
}

std::string CrypterReponseHttp(std::string_view ATexte, VueChaine ACle, std::string ATrame) {
    return TCryptageInternet::FluxServeurVersClientLeger(ATexte, ACle, std::move(ATrame)).append(EnUtf8(FinDuTexte));
}

Chaine DecrypterFluxHttp(VueChaine ATexte, VueChaine ACle, bool AAvecAlea, ModeCodage AMode) {
    Chaine texte = Decoder(ATexte, ACle, AMode);
    return AAvecAlea ? TCryptageInternet::EnleverTexteAleatoire(texte) : texte;
}

std::optional<Chaine> LirePreuve(VueChaine ATexte, VueChaine ACle) {
    if (!TCryptageInternet::AFormeAES(ATexte))
        return std::nullopt;
    try {
        return Decoder(ATexte, ACle, ModeCodage::AES);
    } catch (const Exception&) {
        return std::nullopt;
    }
}

Chaine CoderCleLienCalendrier(Cardinal AIdent, TypeHttpRessourceInternet AGenreRessource, TypeHttpEspace AGenreEspace) {
    Octets bloc =
        EnOctetsUtf8(Formater(u"%.2d%.12d%.2d", Integer(AGenreEspace), Int64(AIdent), Integer(AGenreRessource)));
    ChiffreurDesCalendriers().ChiffrerPaddingMaison(bloc);
    return OctetsEnHexa(bloc);
}

// Sixteen digits don't come out of a block by chance: that is the key's check.
TypeLienCalendrier DecoderCleLienCalendrier(VueChaine ATexte) {
    std::array<Byte, TChiffreurAES128::TailleBloc> bloc = {};
    bool lisible = EssayerHexaEnOctets(EnMajuscules(ATexte), bloc);
    ChiffreurDesCalendriers().DechiffrerPaddingMaison(bloc);
    Chaine chiffres = DeAscii(TexteDe(bloc));
    if (!lisible || chiffres.find_first_not_of(u"0123456789") != chiffres.npos)
        throw Exception(u"Erreur de déchiffrement ICAL");
    auto lire = [&](std::size_t ADebut, std::size_t ALongueur) {
        return *LireEntier(chiffres.substr(ADebut, ALongueur));
    };
    return {Cardinal(lire(2, 12)), TypeHttpRessourceInternet(lire(14, 2)), TypeHttpEspace(lire(0, 2))};
}
