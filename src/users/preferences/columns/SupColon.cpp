#include "users/preferences/columns/SupColon.h"

#include "foundation/objects/ClasseFinalisable.h"
#include "users/preferences/FluxPreferences.h"
#include "users/preferences/columns/ColonnesParDefaut.h"
#include "users/preferences/columns/VocabulaireColonnes.h"

namespace {

struct TColonnesDuProgramme : TXiInfosColonne {
    TColonnesDuProgramme() {
        for (const TColonneHelper* helper :
             {&TColonneCoursManquesHelper, &TColonneAbsenceEleveHelper, &TColonneCoursHelper,
              &TColonneCoursAbsenceHelper, &TColonneGrilleAbsenceEleveHelper, &TColonneCoursImpressionHelper,
              &TColonneCoursImpressionPourAbsencesHelper, &TColonneParentsHelper, &TColonneCoursNonPlacesHelper})
            AjouterHelper(*helper);
    }
};

TypeInfosColonne LireColonne(TFluxPreferences& AFlux) {
    TypeInfosColonne colonne;
    AFlux(colonne.Genre, colonne.Liste, colonne.NomColonne, colonne.Attributs, colonne.LibelleCourt,
          colonne.LibelleLong, colonne.Rang);
    AFlux.Sauter<Cardinal>();  // the ident of a family, which only the lists of services have
    AFlux(colonne.Taille);
    return colonne;
}

bool EstListeDeServices(TypeEnumereListe AListe) {
    return AListe >= ListeAffichageServiceMatiere && AListe <= ListeImpressionServiceSalle;
}

// A user chooses what he sees, where and how wide; the rest is the program's.
TypeInfosColonne AvecChoixUtilisateur(TypeInfosColonne AColonne, const TypeInfosColonne& ALue) {
    bool imposee = AColonne.Attributs.Contient(ColAutorise) && !AColonne.Attributs.Contient(ColSupprimable);
    if (imposee || ALue.Attributs.Contient(ColVisible))
        AColonne.Attributs += ColVisible;
    else
        AColonne.Attributs -= ColVisible;
    if (ALue.Rang > 0)
        AColonne.Rang = ALue.Rang;
    AColonne.Taille = ALue.Taille;
    AColonne.NumeroFamille = 0;
    return AColonne;
}

void Integrer(TXiInfosColonne& ATable, const TypeInfosColonne& ALue) {
    if (EstListeDeServices(ALue.Liste))
        return;
    if (Cardinal numero = ATable.Chercher(ALue.Liste, ALue.NomColonne))
        ATable.ModifierArticle(numero, AvecChoixUtilisateur(*ATable.GetArticle(numero), ALue));
    else if (NomColonneConnu(ALue.Liste, ALue.NomColonne))
        ATable.CreerArticle(ALue);
}

}  // namespace

TXiInfosColonne& XiInfosColonne() {
    return TSingleton<TColonnesDuProgramme>::Objet();
}

bool ChercherColonne(TypeEnumereListe AListe, VueChaine ANomColonne) {
    return XiInfosColonne().Courant.Acceder(XiInfosColonne().Chercher(AListe, ANomColonne));
}

bool ColonneCouranteEstBidon() {
    return XiInfosColonne().EstBidon(XiInfosColonne().Courant.Contenu);
}

void RenumeroterColonnes(TypeEnumereListe AListe) {
    XiInfosColonne().Renumeroter(AListe);
}

void RenumeroterToutesLesColonnes() {
    for (Byte liste = 0; liste < Decrit<TypeEnumereListe>::Nombre; ++liste)
        RenumeroterColonnes(TypeEnumereListe(liste));
}

bool LireColonnes(IFormatter& AFormatter) {
    auto flux = TFluxPreferences::Lecture(AFormatter, VersionPreferences());
    for (Cardinal restantes = flux.Valeur<Cardinal>(); restantes; --restantes)
        Integrer(XiInfosColonne(), LireColonne(flux));
    RenumeroterToutesLesColonnes();
    return true;
}
