#include "http/published/external/GestionnaireFichiersPubliesServeurHttp.h"

#include "http/core/request/Url.h"

TEXTE_TRADUISIBLE(GestionnaireFichiersPubliesServeurHttp, DejaPublie, u"Un fichier est déjà publié sous le nom %s");

void TGestionnaireFichiersPubliesServeurHttp::AddChemin(const Chaine& AChemin) {
    FChemins.Ajouter(AChemin);
    Journaliser(u"AddChemin> " + AChemin);
}

Chaine TGestionnaireFichiersPubliesServeurHttp::AjouterFichier(
    std::unique_ptr<TInfosPublicationFichierServeurHttp> AInfosFichier) {
    Chaine cle = TransformerUrl(AInfosFichier->Chemin);
    if (!FFichiers.try_emplace(cle, std::move(AInfosFichier)).second)
        throw EListError(RS_DejaPublie.Formater(cle));
    return cle;
}

const TInfosPublicationFichierServeurHttp* TGestionnaireFichiersPubliesServeurHttp::GetInfosFichier(
    VueChaine AUrl) const {
    return Chercher(DecoderUrl(AUrl));
}

const TInfosPublicationFichierServeurHttp* TGestionnaireFichiersPubliesServeurHttp::Chercher(VueChaine AUrl) const {
    auto fichier = FFichiers.find(TransformerUrl(AUrl));
    return fichier == FFichiers.end() ? nullptr : fichier->second.get();
}

void TGestionnaireFichiersPubliesServeurHttp::Journaliser(VueChaine ALigne) const {
    if (FJournal)
        FJournal->EcrireSiActif(ALigne);
}
