#include "netbase/file/FichiersAnnexes.h"

#include "foundation/settings/ObjRegistre.h"
#include "netbase/engine/ErreursNetBase.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(FichiersAnnexes, Copie, u"Erreur de copie du fichier %s en %s");

namespace {

Chaine DossierUtilisateurs(VueChaine AChemin) {
    return Chaine(DossierDe(MasqueFichiersUtilisateurs(AChemin)));
}

bool EstChoisie(VueChaine AExtension, const TypeChoixAnnexes& AChoix) {
    auto egale = [&](const Chaine& AAutre) { return ComparerSansCasse(AAutre, AExtension) == 0; };
    return std::any_of(AChoix.Extensions.begin(), AChoix.Extensions.end(), egale) != AChoix.Exclusion;
}

Chaine CheminChezLaCible(VueChaine AAnnexe, VueChaine ASource, VueChaine ACible) {
    if (DossierDe(AAnnexe) == DossierDe(ASource))
        return Chaine(SansExtension(ACible)).append(ExtensionDe(AAnnexe));
    return DossierUtilisateurs(ACible).append(NomDeFichier(AAnnexe));
}

}  // namespace

Chaine RepertoireAnnexe(VueChaine AChemin) {
    return Chaine(DossierDe(AChemin)).append(SansBlancs(SansExtension(NomDeFichier(AChemin))));
}

bool MemeChemin(VueChaine AGauche, VueChaine ADroite) {
    return EnMajuscules(CheminComplet(AGauche)) == EnMajuscules(CheminComplet(ADroite));
}

TableauChaine ExtensionsFichiersAnnexes() {
    return {u".sem", u".bak", u".tmp", u".zip", u".sav", u".ivb", u".arch", u".cfg"};
}

TableauChaine ListerFichiersAnnexes(VueChaine AChemin, const TypeChoixAnnexes& AChoix) {
    if (AChemin.empty())
        return {};
    TableauChaine annexes;
    const Chaine dossier(DossierDe(AChemin));
    for (const EntreeDossier& entree : ListerDossier(dossier)) {
        bool homonyme = !entree.EstDossier && SansExtension(entree.Nom) == SansExtension(NomDeFichier(AChemin));
        if (homonyme && EstChoisie(ExtensionDe(entree.Nom), AChoix) && !MemeChemin(dossier + entree.Nom, AChemin))
            annexes.push_back(dossier + entree.Nom);
    }
    if (AChoix.AvecParametresUtilisateurs) {
        for (const EntreeDossier& entree : ListerDossier(DossierUtilisateurs(AChemin))) {
            if (!entree.EstDossier)
                annexes.push_back(DossierUtilisateurs(AChemin) + entree.Nom);
        }
    }
    return annexes;
}

Ref<IResultat> CopierFichiers(VueChaine ASource, VueChaine ACible, const TableauChaine& AAnnexes) {
    for (const Chaine& annexe : AAnnexes) {
        Chaine copie = CheminChezLaCible(annexe, ASource, ACible);
        if (MemeChemin(copie, ACible))
            continue;  // the target may bear the extension of an annex
        try {
            if (std::optional<Octets> contenu = LireFichier(annexe))
                RemplacerFichier(copie, *contenu, Lecteurs::Proprietaire);
        } catch (const EStreamError&) {
            return CreerErreur(RS_Copie, annexe, copie);
        }
    }
    return nullptr;
}
