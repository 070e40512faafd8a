#pragma once
// The elements by which the web client and the server name the articles of one table: <Cours N="40" G="3" L="…" P="5"/>.
//
// "N" is the article's ident, which the session codes on the way out and decodes on the way in. A negative one is the
// client's provisional name for an article that it creates, and designates none. As everywhere, an empty name means the
// node given itself.
#include "objects/engine/IndexXi.h"
#include "objects/engine/XiClientServeur.h"
#include "web/xml/XmlUtilitaireProduit.h"

// What the client has done to an article ("E"). A change that lies in a child only reads as none.
ENUMERATION(TypeXmlEtatNoeud, XmlEtatNoeud_Aucun, XmlEtatNoeud_Creation, XmlEtatNoeud_Modification,
            XmlEtatNoeud_Suppression, XmlEtatNoeud_FilsModification)
using ListeXmlEtatNoeud = Ensemble<TypeXmlEtatNoeud>;

inline constexpr Integer SansPosition = -1;

// The searched doublon costs a walk through the parent's children: a long list of distinct articles asks for AvecDoublon.
struct TypeOptionsNoeud {
    Integer Genre = SansGenre;
    VueChaine Libelle;         // in place of the article's own
    bool AvecIndex = false;    // with its rank, where the table has an order
    bool AvecDoublon = false;  // even if the parent has it already
};

class TXmlUtilitaireXi {
public:
    using TypeLibelleur = Chaine (*)(const TXiClientServeur_& AXi, Cardinal ANumero);

    explicit TXmlUtilitaireXi(const TXiClientServeur_& AXi, TypeLibelleur ALibelleur = nullptr,
                              const TIndexXi* AIndex = nullptr)
        : FXi(AXi), FLibelleur(ALibelleur), FIndex(AIndex) {}

    const TXiClientServeur_& Xi() const { return FXi; }
    Chaine StrLibelle(Cardinal ANumero) const { return FLibelleur ? FLibelleur(FXi, ANumero) : Chaine(); }

    //     FXmlDonnee.Ressource.CreerNoeud(liste, u"Salle", salle, {.Genre = Salle, .AvecDoublon = true})
    TNoeudXml CreerNoeud(TNoeudXml APere, VueChaine ANom, Cardinal ANumero,
                         const TypeOptionsNoeud& AOptions = {}) const;
    // From the attributes themselves; those that are negative or empty are left out.
    static TNoeudXml CreerCategorie(TNoeudXml APere, VueChaine ANom, Integer AGenre, Int64 AIdent,
                                    VueChaine ALibelle = {}, Integer APosition = SansPosition);

    // The article as a text, for the data of a node: "[$#L#label#N#40/3/5/#?#infos$]". The second form appends it.
    Chaine ArticleToString(Cardinal ANumero, VueChaine ALibelle = {}, Integer AGenre = SansGenre,
                           Integer APosition = SansPosition, VueChaine AChaineInfos = {}) const;
    void AjouterArticle(Chaine& ATexte, Cardinal ANumero, VueChaine ALibelle = {}, Integer AGenre = SansGenre,
                        Integer APosition = SansPosition, VueChaine AChaineInfos = {}) const;

    // None when the child is absent or names an article that doesn't exist; 0 when it names none.
    std::optional<Cardinal> GetNumeroNoeud(TNoeudXml ANoeud, VueChaine ANom = {}) const;
    // 0 in all these cases.
    Cardinal GetNumero(TNoeudXml ANoeud, VueChaine ANom = {}) const { return GetNumeroNoeud(ANoeud, ANom).value_or(0); }
    // With the genre too, which is the first of E when it is none of them.
    template <class E>
    std::optional<Cardinal> GetNumeroEtGenre(E& AGenre, TNoeudXml ANoeud, VueChaine ANom = {}) const {
        AGenre = TXml::GetGenreEnum<E>(ANoeud, ANom).value_or(E());
        return GetNumeroNoeud(ANoeud, ANom);
    }
    // Of the children of that name, or of all, in their order; no states stands for any. Numbers are those that exist.
    static TableauCardinal GetListeIdents(TNoeudXml ANoeud, VueChaine ANom, ListeXmlEtatNoeud AEtats = {});
    TableauCardinal GetListeNumeroNoeud(TNoeudXml ANoeud, VueChaine ANom, ListeXmlEtatNoeud AEtats = {}) const;

    // 0 or empty when the child or its attribute is missing.
    static Cardinal GetIdent(TNoeudXml ANoeud, VueChaine ANom = {});
    static Cardinal GetIndice(TNoeudXml ANoeud, VueChaine ANom = {});
    static Cardinal GetPosition(TNoeudXml ANoeud, VueChaine ANom = {});
    static TypeXmlEtatNoeud GetEtat(TNoeudXml ANoeud, VueChaine ANom = {});
    static Chaine GetLibelle(TNoeudXml ANoeud, VueChaine ANom = {});  // with CR LF line ends

    // The first such child; empty when there is none.
    static TNoeudXml GetNoeudParIdent(TNoeudXml ANoeud, VueChaine ANom, Cardinal AIdent);
    static TNoeudXml GetCategorieParGenre(TNoeudXml ANoeud, VueChaine ANom, Cardinal AGenre);
    static TNoeudXml GetCategorieParLibelle(TNoeudXml ANoeud, VueChaine ANom, VueChaine ALibelle);
    TNoeudXml GetNoeudParNumero(TNoeudXml ANoeud, VueChaine ANom, Cardinal ANumero) const;
    bool ExisteNumero(TNoeudXml ANoeud, VueChaine ANom, Cardinal ANumero) const {
        return bool(GetNoeudParNumero(ANoeud, ANom, ANumero));
    }

    // False when the child is absent.
    static bool SetIdent(Cardinal AIdent, TNoeudXml ANoeud, VueChaine ANom = {});
    bool SetNumeroNoeud(Cardinal ANumero, TNoeudXml ANoeud, VueChaine ANom = {}) const;
    static bool SetPosition(TNoeudXml ANoeud, VueChaine ANom, Cardinal APosition);
    // Where the source has a provisional number, every node of the target that has it too names the created article.
    bool RemplacerNumerosVirtuelsDeNumeroDeNoeud(TNoeudXml ANoeudCible, Cardinal ANumeroArticleCree,
                                                 TNoeudXml ANoeudSource, VueChaine ANomNoeudSource) const;

private:
    const TXiClientServeur_& FXi;
    const TypeLibelleur FLibelleur;
    const TIndexXi* const FIndex;
};
