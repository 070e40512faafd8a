#include "netbase/transfer/FichierCache.h"

#include "netbase/engine/ErreursNetBase.h"
#include "platform/codecs/Chiffreur.h"
#include "platform/codecs/Compression.h"
#include "platform/codecs/Cryptographie.h"

TEXTE_TRADUISIBLE(FichierCache, CleAES, u"Problème déchiffrement clé AES");

namespace {

using TypeBloc = TCleRsa::TypeBloc;

// Places in the block, before it is wrapped.
constexpr std::size_t PlaceRemplissage = 2;
constexpr std::size_t PlaceSeparateur = 207;
constexpr std::size_t PlaceCle = 208;
constexpr std::size_t PlaceVecteur = 224;
constexpr std::size_t PlaceEmpreinte = 240;
constexpr Byte TypeRemplissage = 2;

constexpr std::size_t TailleEntete = sizeof(TypeBloc) + sizeof(Cardinal);

EmpreinteMD5 EmpreinteDuBloc(const TypeBloc& ABloc) {
    return CalculerMD5(VueOctets(ABloc).subspan(PlaceCle, PlaceEmpreinte - PlaceCle));
}

TypeBloc BlocDeCle(const TChiffreurAES128& AChiffreur) {
    TypeBloc bloc = {0, TypeRemplissage};
    std::span<Byte> remplissage = std::span(bloc).subspan(PlaceRemplissage, PlaceSeparateur - PlaceRemplissage);
    RemplirAleatoire(remplissage);
    std::ranges::replace(remplissage, Byte(0), Byte(0xFF));
    std::ranges::copy(AChiffreur.Cle(), &bloc[PlaceCle]);
    std::ranges::copy(AChiffreur.VecteurInitialisation, &bloc[PlaceVecteur]);
    std::ranges::copy(EmpreinteDuBloc(bloc), &bloc[PlaceEmpreinte]);
    return bloc;
}

TChiffreurAES128 ChiffreurDuBloc(const TypeBloc& ABloc) {
    bool forme = ABloc[0] == 0 && ABloc[1] == TypeRemplissage && ABloc[PlaceSeparateur] == 0;
    if (!forme || !std::ranges::equal(EmpreinteDuBloc(ABloc), std::span(ABloc).subspan(PlaceEmpreinte)))
        throw Exception(RS_CleAES);
    TypeCle128 cle;
    std::copy_n(&ABloc[PlaceCle], cle.size(), cle.begin());
    TChiffreurAES128 chiffreur(cle, ModeChiffrement::CBC);
    std::copy_n(&ABloc[PlaceVecteur], chiffreur.VecteurInitialisation.size(), chiffreur.VecteurInitialisation.begin());
    return chiffreur;
}

}  // namespace

Octets ChiffrerCache(VueOctets ABase, const TCleRsa& ACle) {
    TChiffreurAES128 chiffreur(ModeChiffrement::CBC);
    chiffreur.VecteurInitialisation = TChiffreurAES128::GenererVecteurInitialisation();
    Octets compresse = CompresserZlib(ABase);
    Cardinal taille = Cardinal(TChiffreurAES128::TailleAvecPadding(compresse.size()));

    Octets fichier(TailleEntete + taille);
    std::ranges::copy(ACle.ExposantPrive(BlocDeCle(chiffreur)), fichier.begin());
    std::memcpy(&fichier[sizeof(TypeBloc)], &taille, sizeof taille);
    chiffreur.Chiffrer(compresse, std::span(fichier).subspan(TailleEntete));
    return fichier;
}

Octets DechiffrerCache(VueOctets AFichier, const TCleRsa& ACle) {
    if (AFichier.size() < TailleEntete)
        throw EReadError(RS_LectureFlux);
    TypeBloc enveloppe;
    std::copy_n(AFichier.begin(), enveloppe.size(), enveloppe.begin());
    TChiffreurAES128 chiffreur = ChiffreurDuBloc(ACle.ExposantPublic(enveloppe));
    Cardinal taille = 0;
    std::memcpy(&taille, &AFichier[sizeof(TypeBloc)], sizeof taille);
    if (taille > AFichier.size() - TailleEntete)
        throw EReadError(RS_LectureFlux);
    return DecompresserZlib(chiffreur.Dechiffrer(AFichier.subspan(TailleEntete, taille)), TailleMaxBase);
}
