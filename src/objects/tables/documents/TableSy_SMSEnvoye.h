#pragma once
// The SMS that have been sent, and what the gateway has last reported of them. Unlike letters, they keep neither their
// addressee nor their target from being deleted.
#include "objects/engine/TableXi.h"
#include "objects/values/documents/Type_GenreIndividuMessage.h"
#include "objects/values/documents/Type_ProduitMessage.h"

struct TypeSMSEnvoyeCP {
    Cardinal Ident = 0;
    Chaine VDSMID;  // its name at the gateway
    TDateTime DateEnvoi;
    Integer _GenreCible = 0;  // a TypeGenreIndividuMessage
    Chaine NomCible;
    Chaine NomClasseCible;
    Cardinal NumeroCible = 0;
    Integer _GenreDestinataire = 0;  // a TypeGenreIndividuMessage
    Chaine NomDestinataire;
    Chaine TelDestinataire;
    Cardinal NumeroDestinataire = 0;
    Chaine LibelleSMSType;
    Cardinal NumeroSMSType = 0;
    Chaine Texte;
    Integer CodeStatut = 0;
    Chaine Erreur;
    Double Cout = 0;
    TypeProduitMessage ProduitEnvoyeur = {};
    Boolean EstExtrait = false;
};
DECRIRE(TypeSMSEnvoyeCP, Ident, VDSMID, DateEnvoi, _GenreCible, NomCible, NomClasseCible, NumeroCible,
        _GenreDestinataire, NomDestinataire, TelDestinataire, NumeroDestinataire, LibelleSMSType, NumeroSMSType, Texte,
        CodeStatut, Erreur, Cout, ProduitEnvoyeur, EstExtrait)

struct TXiSMSType;

struct TXiSMSEnvoyeCP : TXiClientServeur<TypeSMSEnvoyeCP> {
    Index ParVDSMID{*this, {"VDSMID"}, Unique};
    Index ParDate{*this, {"DateEnvoi"}};
    Index ParStatutErreur{*this, {"CodeStatut", "Erreur"}};
    Index ParGenreDate{*this, {"_GenreDestinataire", "DateEnvoi"}};
    Index ParGenreDestinataire{*this, {"_GenreDestinataire", "NumeroDestinataire"}};
    Index ParProduitDate{*this, {"ProduitEnvoyeur", "DateEnvoi"}};
    Index ParDestinataireGenre{*this, {"NumeroDestinataire", "_GenreDestinataire"}};
    Index ParCibleGenre{*this, {"NumeroCible", "_GenreCible"}};
    Index ParModele{*this, {"NumeroSMSType"}};

    Reference Modele{*this, "NumeroSMSType", Table<TXiSMSType>, ZeroPermis};

    TableauCardinal SMSDuModele(Cardinal AModele) const { return ParModele.ListeNumeros({.NumeroSMSType = AModele}); }
    TableauCardinal SMSDuDestinataire(Cardinal ANumero, Integer AGenre) const {
        return ParDestinataireGenre.ListeNumeros({._GenreDestinataire = AGenre, .NumeroDestinataire = ANumero});
    }
    TableauCardinal SMSDeLaCible(Cardinal ANumero, Integer AGenre) const {
        return ParCibleGenre.ListeNumeros({._GenreCible = AGenre, .NumeroCible = ANumero});
    }
};

struct TXiSMSEnvoye : TXiSMSEnvoyeCP {
    TableauCardinal SMSDuDestinataire(Cardinal ANumero, TypeGenreIndividuMessage AGenre) const {
        return TXiSMSEnvoyeCP::SMSDuDestinataire(ANumero, GenreIndividuMessageEnCardinal(AGenre));
    }
    TableauCardinal SMSDeLaCible(Cardinal ANumero, TypeGenreIndividuMessage AGenre) const {
        return TXiSMSEnvoyeCP::SMSDeLaCible(ANumero, GenreIndividuMessageEnCardinal(AGenre));
    }
};
