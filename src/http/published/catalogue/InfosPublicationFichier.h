#pragma once
// What is known of a published file, and the folders where files are looked for.
#include <bitset>

#include "platform/Types.h"

struct TInfosPublicationFichierServeurHttp {
    // Without an address, its name is one.
    TInfosPublicationFichierServeurHttp(VueChaine ANom, Chaine ACRC32, VueChaine AUrl = {});
    virtual ~TInfosPublicationFichierServeurHttp() = default;

    Chaine Chemin;     // from one of the folders
    Chaine Extension;  // with its dot, in lower case
    Chaine Url;        // relative, in lower case
    Chaine CRC32;      // what tells its content from another
};

// The first two are served alone. The third is a member of its group, served alone only while grouping is off; the last stands
// for a group.
enum TypeCommandeFichierHttp : Byte { CFH_Numeroter, CFH_NePasNumeroter, CFH_Ignorer, CFH_Regrouper };

// A file of the web client.
struct TInfosPublicationFichierEspaces : TInfosPublicationFichierServeurHttp {
    using TInfosPublicationFichierServeurHttp::TInfosPublicationFichierServeurHttp;
    using TypeEspaces = std::bitset<256>;

    bool EstPublie() const;
    // A style sheet or a script of that space's page.
    bool EstPourEspace(Byte AEspace) const;
    bool EstMembreDe(const TInfosPublicationFichierEspaces& AGroupe, Byte AEspace) const;

    TypeCommandeFichierHttp Commande = CFH_Ignorer;
    Chaine Regroupement;
    Cardinal Ordre = 0;  // of its declaration
    Chaine Media;
    Chaine Progression;  // "false" keeps it out of the count that the page shows while it loads
    TypeEspaces Espaces;
    bool SansOffuscation = false;
    std::optional<VueOctets> Ressource;  // its content in the executable, once found unaltered
};

class TListeChemins {
public:
    void Ajouter(VueChaine AChemin);
    // The file in the first folder that has it; empty when none has.
    Chaine TrouverFichier(VueChaine ANom) const;

    // With ";" between them.
    Chaine GetEnChaine() const;
    void SetEnChaine(VueChaine AChemins);

private:
    TableauChaine FChemins;
};

// "\" becomes "/", and letters small ones.
Chaine EnUrlRelative(VueChaine ANom);
