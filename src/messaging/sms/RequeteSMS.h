#pragma once
// What the SMS gateway is asked: an XML document whose root tells who asks, and with which version of the dialogue.
#include "platform/text/Xml.h"

struct TypeEnteteSMS {
    Chaine NoClient, NoEtablissement, Produit;
    Cardinal Version = 0, SousVersion = 0, Release = 0, SousRelease = 0;  // of the product
    Cardinal IdentUtilConnecte = 0;
    Chaine NomUtilConnecte, NomCategorieSMSType, LibelleSMSType, IpLocale;
};

struct TypeSMS {
    Chaine ID;  // its name at the gateway
    Chaine Telephone, MessageSMS;
    Integer GenreRessourceInt = 0;
    Chaine GenreRessourceStr, NomRessource, ClasseCible, NomCible;
    Integer CodeStatut = 0;  // one of those below, or the gateway's own
    Chaine Erreur;
    Double Cout = 0;
    Chaine NomCategorieSMSType, LibelleSMSType;
};
using TypeTabSMS = std::vector<TypeSMS>;

constexpr Integer StatutSMSEnvoye = -1;  // or perhaps: the answer was lost
constexpr Integer StatutSMSRefuse = 100;

class TRequeteSMS {
public:
    // The version is 20 or 30.
    TRequeteSMS(Integer AVersion, const TypeEnteteSMS& AEntete);

    // One that lacks something is refused instead, and says why. Answers whether any was added.
    bool AjouterSMSAEnvoyer(std::span<TypeSMS> ASMS);
    void AjouterSMSAMettreAJour(std::span<const TypeSMS> ASMS);
    void AjouterMajGlobale(TDateTime ADebut, TDateTime AFin);

    Octets EnXml() const;

private:
    // Each travels since a version of the dialogue.
    struct Attribut;
    void Ecrire(TNoeudXml ANoeud, std::initializer_list<Attribut> AAttributs) const;

    const Integer FVersion;
    const TypeEnteteSMS& FEntete;
    TDocumentXml FDocument;
};
