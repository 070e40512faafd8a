/*
 * Builds a label field by field, in the order of the calls, each field being added only if its
 * display flag is set.
 */
#include "rules/display/Libelle.h"

#include "rules/display/RequetesVisu_Ressources.h"

void TLibelle::Ajouter(TypeParametreAffichage AParametre, VueChaine AChamp) {
    if (!Avec(AParametre) || AChamp.empty())
        return;
    if (!Texte.empty())
        Texte += Separateur;
    Texte += AChamp;
}

void TLibelle::AjouterNom(VueChaine ANom) {
    if (Avec(PAI_Nom))
        Texte += Avec(PAI_EnMajuscule) ? EnMajuscules(ANom) : Chaine(ANom);
}

void TLibelle::AjouterPrenom(VueChaine APrenom) {
    if (Avec(PAI_Prenom))
        Texte += Avec(PAI_InitialeDuPrenom) ? TRequetesVisuRessources::InitialesDuPrenom(APrenom) : Chaine(APrenom);
}

Chaine TLibelle::Ou(VueChaine AParDefaut) {
    // The text is moved out, so this call comes last and a label serves once.
    return Texte.empty() && !Avec(PAI_SansValeurParDefaut) ? Chaine(AParDefaut) : std::move(Texte);
}
