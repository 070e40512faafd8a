#pragma once
// The catalogue of the web client's files. A main declaration names the folders, the spaces and further declarations, which list
// the files. All of them are read from the executable, where each is checked once against its digest, or from the disk, where
// nothing is checked or kept and scripts may be compacted.
//
// What is missing or altered is no error here: it is listed, stays declared, and has no content.
#include <map>

#include "foundation/tracing/TraceSimple.h"
#include "http/core/response/CorpsPartage.h"
#include "http/published/catalogue/InfosPublicationFichier.h"
#include "platform/files/Flux.h"
#include "platform/text/Xml.h"

class TDeclarationFichiersInternet {
public:
    using Fichier = TInfosPublicationFichierEspaces;

    // The main declaration lies under "wwwroot" of that folder, the program's when none is given. The instance begins the name
    // of every resource; without one, files are on the disk. Raises for a digest that isn't one.
    TDeclarationFichiersInternet(Chaine ANomFichier, VueChaine AChemin, Chaine ANomInstance);
    virtual ~TDeclarationFichiersInternet();

    bool ExisteFichiersIncorrects() const;
    Chaine GetMessageFichiersIncorrects() const;

    // Whatever the case of its name. Null unless it is declared and served under the present options.
    const Fichier* GetFichier(VueChaine ANom);
    // What changes with the content that this space gets.
    virtual Chaine GetCRC32Fichier(const Fichier* AFichier, Byte AEspace) const;
    // Null when there is none.
    virtual CorpsPartage GetStreamFichier(VueChaine ANomFichier, Byte AEspace);

    // On the disk, these two read any file of the folders, as it stands. The first leaves the stream alone when it finds none.
    bool RemplirStream(TFlux& AStream, VueChaine ANomFichier);
    Chaine GetStringFichierEntier(VueChaine ANomFichier);

    void SetListeChemins(TListeChemins AListeChemins) { FCatalogue.Chemins = std::move(AListeChemins); }
    bool EstEnRessource() const;
    Chaine NomRessource(VueChaine ANom) const;

protected:
    // In debug mode, loads again when the option that says where the files are has changed.
    virtual void Actualiser();
    virtual CorpsPartage GetStreamFichierRegroupe(const Fichier& AGroupe, Byte AEspace);

    // In the order of their declarations.
    const std::vector<std::unique_ptr<Fichier>>& Fichiers() const { return FCatalogue.Fichiers; }
    std::optional<Octets> OuvrirFichier(VueChaine ANom, const Fichier* AFichier);
    Chaine LireTexteFichier(VueChaine ANom, const Fichier* AFichier);

private:
    struct Catalogue {
        bool EnRessource = false;
        TListeChemins Chemins;
        std::map<Chaine, Byte> Espaces;
        std::vector<std::unique_ptr<Fichier>> Fichiers;
        std::map<Chaine, Fichier*> ParNom;  // in lower case
        Cardinal NombreFichiers = 0;        // those that were dropped included
        TableauChaine Manquants;
        TableauChaine Alteres;
    };

    void Charger();
    TDocumentXml LireDeclaration(const Chaine& ANom, VueChaine ACRC32);
    void ChargerDeclaration(TNoeudXml ADeclaration);
    void ChargerFichier(TNoeudXml AElement, bool ASansOffuscation);
    void ChargerFichierNecessaire(const Chaine& ANom, const Fichier::TypeEspaces& AEspaces);
    void EnregistrerFichier(const Chaine& ANom, std::unique_ptr<Fichier> AFichier);
    bool VerifierRessource(const Chaine& ANom, VueOctets AContenu, VueChaine ACRC32);

    std::optional<Octets> LireFichierEntier(VueChaine ANomFichier);
    Octets Compacter(const Fichier& AFichier, Octets AContenu);
    TTraceSimple* GetTraceOffuscation();

    const Chaine FNomFichier;
    const Chaine FChemin;
    const Chaine FNomInstance;
    Catalogue FCatalogue;
    std::unique_ptr<TTraceSimple> FTraceOffuscation;
};
