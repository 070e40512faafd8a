#pragma once
// The typed values that the web client and the server exchange: <AvecSaisie T="2">true</AvecSaisie>.
//
//     TXml::CreerBoolean(reponse, u"AvecSaisie", true);
//     Cardinal semaine = TXml::GetCardinal(requete, u"Semaine");
//
// Reading never raises: a value that is missing, malformed or of another kind is the zero of its kind, and Existe tells
// whether it was sent. An empty name means the node given itself.
#include "foundation/text/XmlUtilitaire.h"
#include "objects/values/web/Type_HttpEspace.h"
#include "serialisation/values/HttpChaine.h"

// The text of a node marked HttpChiffrement_Url is the address of a document, which leaves as a link of the session.
ENUMERATION(TypeHttpChiffrement, HttpChiffrement_Aucun, HttpChiffrement_Url)

inline constexpr Integer SansGenre = -1;

class TXmlUtilitaireProduit : public TXmlUtilitaire {
public:
    // Each adds an element and answers it. Genre, label and data are the attributes "G", "L" and "D", left out when they
    // are negative or empty.
    static TNoeudXml CreerNoeud(TNoeudXml APere, VueChaine ANom, Integer AGenre = SansGenre, VueChaine ALibelle = {});
    static TNoeudXml CreerDonnees(TNoeudXml APere, VueChaine ANom, VueChaine ADonnees);
    static TNoeudXml CreerVariable(TNoeudXml APere, VueChaine ANom, TypeHttpVariable AType, VueChaine AValeur);
    static TNoeudXml CreerBoolean(TNoeudXml APere, VueChaine ANom, bool AValeur);
    static TNoeudXml CreerString(TNoeudXml APere, VueChaine ANom, VueChaine AValeur);
    static TNoeudXml CreerHtml(TNoeudXml APere, VueChaine ANom, VueChaine AValeur);
    static TNoeudXml CreerUrl(TNoeudXml APere, VueChaine ANom, VueChaine ALibelle, VueChaine AUrl);
    static TNoeudXml CreerCardinal(TNoeudXml APere, VueChaine ANom, Cardinal AValeur);
    static TNoeudXml CreerInteger(TNoeudXml APere, VueChaine ANom, Integer AValeur);
    static TNoeudXml CreerDouble(TNoeudXml APere, VueChaine ANom, Double AValeur);
    static TNoeudXml CreerColor(TNoeudXml APere, VueChaine ANom, TColor AValeur);
    static TNoeudXml CreerDomaine(TNoeudXml APere, VueChaine ANom, TypeDomaine AValeur);
    static TNoeudXml CreerEnsembleCardinal(TNoeudXml APere, VueChaine ANom, const TypeEnsembleCardinal& AValeur);
    static TNoeudXml CreerEnsemble(TNoeudXml APere, VueChaine ANom, const THttpChaine::TypeEnsemble& AValeur,
                                   Cardinal ANombre);
    template <class E>
    static TNoeudXml CreerSetOf(TNoeudXml APere, VueChaine ANom, Ensemble<E> AValeur) {
        return CreerVariable(APere, ANom, TypeHttpSetOf, THttpChaine::SetOfToString(AValeur));
    }
    // Without a date nothing is written, and the answer is the parent.
    static TNoeudXml CreerDateTime(TNoeudXml APere, VueChaine ANom, TDateTime AValeur, bool AAvecHeure);

    // Each changes a child, and answers whether it exists; for a value, with that kind.
    static bool SetDonnees(TNoeudXml ANoeud, VueChaine ANom, VueChaine ADonnees);
    static bool SetChiffrement(TNoeudXml ANoeud, VueChaine ANom, TypeHttpChiffrement AGenreChiffrement);
    static bool SetVariable(TNoeudXml ANoeud, VueChaine ANom, TypeHttpVariable AType, VueChaine AValeur);
    static bool SetString(TNoeudXml ANoeud, VueChaine ANom, VueChaine AValeur);
    static bool SetActif(TNoeudXml ANoeud, VueChaine ANom, bool AActif) { return SetActivite(ANoeud, ANom, !AActif); }
    template <class E>
    static bool SetActif(TNoeudXml ANoeud, VueChaine ANom, Ensemble<E> AValeur) {
        return SetActivite(ANoeud, ANom, AValeur.EnBits());
    }
    // Every child of that name.
    static void DetruireNoeuds(TNoeudXml APere, VueChaine ANom);

    static Cardinal GetGenre(TNoeudXml ANoeud, VueChaine ANom = {});
    // None when the child is absent or its genre is no value of E.
    template <class E>
    static std::optional<E> GetGenreEnum(TNoeudXml ANoeud, VueChaine ANom = {}) {
        TNoeudXml noeud = GetNoeud(ANoeud, ANom);
        Cardinal genre = GetGenre(noeud);
        return noeud && genre < Decrit<E>::Nombre ? std::optional(E(genre)) : std::nullopt;
    }
    static Chaine GetLibelle(TNoeudXml ANoeud, VueChaine ANom = {});
    static Cardinal GetType(TNoeudXml ANoeud, VueChaine ANom = {});
    // The client escapes a text once more than XML asks: that is undone here.
    static Chaine GetValeur(TNoeudXml ANoeud, VueChaine ANom, TypeHttpVariable AType);
    static bool GetBoolean(TNoeudXml ANoeud, VueChaine ANom);
    static Chaine GetString(TNoeudXml ANoeud, VueChaine ANom);
    static Cardinal GetCardinal(TNoeudXml ANoeud, VueChaine ANom);
    static Integer GetInteger(TNoeudXml ANoeud, VueChaine ANom);
    static Double GetDouble(TNoeudXml ANoeud, VueChaine ANom);
    static TypeDomaine GetDomaine(TNoeudXml ANoeud, VueChaine ANom);
    static std::optional<TypeEnsembleCardinal> GetEnsembleCardinal(TNoeudXml ANoeud, VueChaine ANom);
    static THttpChaine::TypeEnsemble GetEnsemble(TNoeudXml ANoeud, VueChaine ANom, Cardinal ANombre);
    static TDateTime GetDateTime(TNoeudXml ANoeud, VueChaine ANom, bool AAvecHeure);

    // An attribute that is a number. One that is missing, malformed or negative reads as 0.
    static Cardinal GetNombre(TNoeudXml ANoeud, const char* AAttribut);
    static bool SetNombre(TNoeudXml ANoeud, const char* AAttribut, Int64 AValeur);

private:
    static bool SetActivite(TNoeudXml ANoeud, VueChaine ANom, Cardinal AActivite);
};

class TXmlUtilitaireSy : public TXmlUtilitaireProduit {
public:
    static std::optional<TypeHttpEspace> GetGenreEspace(TNoeudXml ANoeud, VueChaine ANom) {
        return GetGenreEnum<TypeHttpEspace>(ANoeud, ANom);
    }
};
using TXml = TXmlUtilitaireSy;
