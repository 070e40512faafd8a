#include "foundation/settings/PositionFiche.h"

#include "foundation/settings/ObjRegistre.h"
#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Nombres.h"

namespace {

TRegistre RegistreFiches(std::span<const VueChaine> ASousCles) {
    Chaine cle = CleRegistreProduit() + u"Windows";
    for (VueChaine sousCle : ASousCles)
        cle.append(u"\\").append(sousCle);
    return TRegistre(cle);
}

bool EstDansLeBureau(const TypeRectangle& AFiche, const TypeRectangle& ABureau) {
    return AFiche.Largeur() > 0 && AFiche.Hauteur() > 0 && AFiche.Gauche >= ABureau.Gauche &&
           AFiche.Haut >= ABureau.Haut && AFiche.Droite <= ABureau.Droite && AFiche.Bas <= ABureau.Bas;
}

// What the window is centred on.
TypeRectangle Repere(const IFichePlacee& AFiche, TypePositionFiche APosition) {
    std::optional<TypeRectangle> fiche;
    if (APosition == TypePositionFiche::CentreFicheProprietaire)
        fiche = AFiche.GetFicheProprietaire();
    if (!fiche && APosition != TypePositionFiche::CentreEcran)
        fiche = AFiche.GetFichePrincipale();
    return fiche.value_or(AFiche.GetEcran());
}

void Placer(IFichePlacee& AFiche, TypePositionFiche APosition) {
    if (APosition == TypePositionFiche::Conception)
        return;
    TypePlacementFiche placement = AFiche.GetPlacement();
    Integer largeur = placement.Rectangle.Largeur(), hauteur = placement.Rectangle.Hauteur();
    TypeRectangle bureau = AFiche.GetBureau();
    Integer gauche = 0, haut = 0;
    if (APosition == TypePositionFiche::CentreBureau) {
        gauche = (bureau.Largeur() - largeur) / 2;
        haut = (bureau.Hauteur() - hauteur) / 2;
    } else if (APosition != TypePositionFiche::ParDefaut) {
        TypeRectangle repere = Repere(AFiche, APosition);
        gauche = std::max(bureau.Gauche, repere.Gauche + (repere.Largeur() - largeur) / 2);
        haut = std::max(bureau.Haut, repere.Haut + (repere.Hauteur() - hauteur) / 2);
    }
    placement.Rectangle = {gauche, haut, gauche + largeur, haut + hauteur};
    AFiche.SetPlacement(placement);
}

}  // namespace

Chaine PlacementEnChaine(const TypePlacementFiche& APlacement) {
    const TypeRectangle& r = APlacement.Rectangle;
    return Formater(u"%d;%d;%d;%d;%d", Integer(APlacement.Agrandie), r.Haut, r.Gauche, r.Bas, r.Droite);
}

std::optional<TypePlacementFiche> ChaineEnPlacement(VueChaine ATexte) {
    TableauChaine morceaux = DecouperChaine(ATexte, u";");
    if (morceaux.size() != 5)
        return std::nullopt;
    Integer nombres[5];
    for (std::size_t i = 0; i < 5; ++i) {
        auto nombre = LireInteger(morceaux[i]);
        if (!nombre)
            return std::nullopt;
        nombres[i] = *nombre;
    }
    return TypePlacementFiche{nombres[0] == 1, {nombres[2], nombres[1], nombres[4], nombres[3]}};
}

void SauverPositionFiche(const IFichePlacee& AFiche, std::span<const VueChaine> ASousCles, VueChaine ASuffixe) {
    if (!CleRegistreProduit().empty())
        RegistreFiches(ASousCles).EcrireUserClef(AFiche.GetNomClasse() + Chaine(ASuffixe),
                                                 PlacementEnChaine(AFiche.GetPlacement()));
}

bool RestaurerPositionFiche(IFichePlacee& AFiche, TypePositionFiche APosition, std::span<const VueChaine> ASousCles,
                            VueChaine ASuffixe) {
    if (CleRegistreProduit().empty())
        return false;
    auto placement =
        ChaineEnPlacement(RegistreFiches(ASousCles).LireUserClef(AFiche.GetNomClasse() + Chaine(ASuffixe), Chaine()));
    bool visible = placement && (placement->Agrandie || EstDansLeBureau(placement->Rectangle, AFiche.GetBureau()));
    if (visible && AFiche.SetPlacement(*placement))
        return true;
    Placer(AFiche, APosition);
    return false;
}
