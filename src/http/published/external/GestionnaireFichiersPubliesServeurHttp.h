#pragma once
// Files of the disk that are published one by one, each found by its address whatever the case and the slashes.
#include <unordered_map>

#include "http/journals/CustomJournal.h"
#include "http/published/catalogue/InfosPublicationFichier.h"

class TGestionnaireFichiersPubliesServeurHttp {
public:
    virtual ~TGestionnaireFichiersPubliesServeurHttp() = default;

    void SetJournal(Ref<TCustomJournal> AJournal) { FJournal = std::move(AJournal); }
    void AddChemin(const Chaine& AChemin);

    // Raises EListError when its address is taken. Answers its key.
    Chaine AjouterFichier(std::unique_ptr<TInfosPublicationFichierServeurHttp> AInfosFichier);
    void EnleverFichier(const Chaine& ACle) { FFichiers.erase(ACle); }
    // By an address with its escapes. Null when there is none.
    const TInfosPublicationFichierServeurHttp* GetInfosFichier(VueChaine AUrl) const;

protected:
    // The key of an address or of a name.
    virtual Chaine TransformerUrl(VueChaine AUrl) const { return EnUrlRelative(AUrl); }
    const TInfosPublicationFichierServeurHttp* Chercher(VueChaine AUrl) const;
    void Journaliser(VueChaine ALigne) const;

    std::unordered_map<Chaine, std::unique_ptr<TInfosPublicationFichierServeurHttp>> FFichiers;
    TListeChemins FChemins;

private:
    Ref<TCustomJournal> FJournal;
};
