#include "netbase/transfer/SqueletteNetFichier.h"

std::vector<TypeInfosDonneesBrute> TDecoupeurDonneesBrutesStandard::Decouper(TypeGenreElementSquelette,
                                                                             VueOctets AData) const {
    std::vector<TypeInfosDonneesBrute> bouts;
    for (std::size_t debut = 0; debut < AData.size(); debut += FTailleBout) {
        VueOctets bout = AData.subspan(debut, std::min(FTailleBout, AData.size() - debut));
        EmpreinteSHA256 empreinte = CalculerSHA256(bout);
        bouts.push_back(
            {Integer(bouts.size()), {empreinte.begin(), empreinte.end()}, Int64(debut), Int64(bout.size())});
    }
    return bouts;
}

bool TElementSquelette::EstParmi(const TableauChaine& ANomsDonnees) const {
    return Genre == GES_NetDonnee && std::find(ANomsDonnees.begin(), ANomsDonnees.end(), Nom) != ANomsDonnees.end();
}

Integer TSqueletteNetFichier::GetNombreElements(TypeGenresElementSquelette AGenres) const {
    auto compte = [&](const TElementSquelette& AElement) {
        return AGenres.EstVide() || AGenres.Contient(AElement.Genre);
    };
    return Integer(std::count_if(Elements.begin(), Elements.end(), compte));
}

TConstructeurSquelette::TConstructeurSquelette(TFlux& AFlux, const IDecoupeurDonneesBrutes* ADecoupeur)
    : FFlux(AFlux), FDecoupeurDonneesBrutes(ADecoupeur), FPositionSignature(AFlux.Position()) {
    FSquelette.TailleEmpreinte = ADecoupeur ? ADecoupeur->TailleEmpreinte() : 0;
}

void TConstructeurSquelette::GererEnteteFichier(const TypeEnteteNetFichier& AEnteteFichier, bool AGestionEnteteNetBase,
                                                const TypeEnteteNetBase& AEnteteNetBase) {
    FSquelette.EnteteNetFichier = AEnteteFichier;
    FSquelette.GestionEnteteNetBase = AGestionEnteteNetBase;
    FSquelette.EnteteNetBase = AEnteteNetBase;
}

void TConstructeurSquelette::GererParametresBase(Int64 AFin) {
    AjouterElement(Chaine(TElementSquelette::NomParametres), GES_ParametresBase, AFin);
}

void TConstructeurSquelette::GererNetDonnee(Chaine ANomDonnee, Int64 AFin) {
    AjouterElement(std::move(ANomDonnee), GES_NetDonnee, AFin);
}

void TConstructeurSquelette::GererCommande(Int64 AFin) {
    if (FSquelette.Elements.back().Genre == GES_Commandes) {
        FPositionSignature = FSquelette.Elements.back().Debut;
        FSquelette.Elements.pop_back();
    }
    AjouterElement(Chaine(TElementSquelette::NomCommandes), GES_Commandes, AFin);
}

void TConstructeurSquelette::AjouterElement(Chaine ANom, TypeGenreElementSquelette AGenre, Int64 AFin) {
    TElementSquelette element{std::move(ANom), AGenre, FPositionSignature, AFin - FPositionSignature};
    if (FDecoupeurDonneesBrutes && AGenre != GES_Commandes) {
        Octets octets(std::size_t(element.Taille));
        FFlux.DefinirPosition(element.Debut);
        FFlux.LireTout(octets.data(), octets.size());
        element.InfosDonneesBrute = FDecoupeurDonneesBrutes->Decouper(AGenre, octets);
    }
    FSquelette.Elements.push_back(std::move(element));
    FPositionSignature = AFin;
    FFlux.DefinirPosition(AFin);
}
