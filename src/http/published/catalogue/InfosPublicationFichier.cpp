#include "http/published/catalogue/InfosPublicationFichier.h"

#include "foundation/text/ChainesUtiles.h"
#include "http/published/catalogue/OptionsFichiersInternet.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"

TInfosPublicationFichierServeurHttp::TInfosPublicationFichierServeurHttp(VueChaine ANom, Chaine ACRC32, VueChaine AUrl)
    : Chemin(Remplacer(ANom, u"/", u"\\")),
      Extension(EnMinuscules(ExtensionDe(Chemin))),
      Url(EnUrlRelative(AUrl.empty() ? ANom : AUrl)),
      CRC32(std::move(ACRC32)) {}

bool TInfosPublicationFichierEspaces::EstPublie() const {
    return Commande != (OptionsFichiersInternet.ActiverRegroupement ? CFH_Ignorer : CFH_Regrouper);
}

bool TInfosPublicationFichierEspaces::EstPourEspace(Byte AEspace) const {
    return Espaces[AEspace] && (Extension == u".css" || Extension == u".js");
}

bool TInfosPublicationFichierEspaces::EstMembreDe(const TInfosPublicationFichierEspaces& AGroupe, Byte AEspace) const {
    return Commande == CFH_Ignorer && Regroupement == AGroupe.Regroupement && Espaces[AEspace] &&
           AGroupe.Espaces[AEspace];
}

void TListeChemins::Ajouter(VueChaine AChemin) {
    // The program's own folder keeps its backslash, or it would be no folder at all.
    AChemin.remove_suffix(AChemin.size() > 1 && AChemin.ends_with(u'\\'));
    FChemins.emplace_back(AChemin);
}

Chaine TListeChemins::TrouverFichier(VueChaine ANom) const {
    for (const Chaine& dossier : FChemins) {
        if (Chaine chemin = CheminDansDossier(dossier, ANom); FichierExiste(chemin))
            return chemin;
    }
    return {};
}

Chaine TListeChemins::GetEnChaine() const {
    return JoindreChaines(u";", FChemins);
}

void TListeChemins::SetEnChaine(VueChaine AChemins) {
    FChemins.clear();
    while (!AChemins.empty())
        Ajouter(ExtraireJusquASeparateur(AChemins, u';'));
}

Chaine EnUrlRelative(VueChaine ANom) {
    return EnMinuscules(Remplacer(ANom, u"\\", u"/"));
}
