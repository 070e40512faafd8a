#pragma once
// What the stored forms of letters, of SMS and of their templates share: persons, who are articles of the table of their
// kind, and the codes of older bases. Below 8.0.0 a message went to a teacher or to a student, and was about them.
#include "netbase/forms/NetTable.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/values/documents/Type_CategorieMessage.h"
#include "objects/values/documents/Type_GenreIndividuMessage.h"
#include "objects/values/documents/Type_OptionVisibiliteMessage.h"
#include "objects/values/documents/Type_ProduitMessage.h"
#include "platform/text/Texte.h"

struct TXiEntreprise;
struct TXiMaitreDeStage;
struct TXiPersonnel;
struct TXiResponsable;

// "L1, L2"
Chaine NomsDesClasses(const TBaseXi& ABase, Cardinal AEleve);

template <class T>
class NetTableMessage : public NetTable<T> {
    using Net = NetTable<T>;

protected:
    static TChampsNet Individu(NomChampCardinal<T> AChamp, NomChamp<T> AGenre) {
        return Net::IdentSelon(AChamp, AGenre,
                               {Table<TXiRessource>, Table<TXiEleve>, Table<TXiResponsable>, Table<TXiPersonnel>,
                                Table<TXiEntreprise>, Table<TXiMaitreDeStage>},
                               Facultatif);
    }
    // Of the first three kinds only.
    static TChampsNet AncienIndividu(NomChampCardinal<T> AChamp, NomChamp<T> AGenre, RegleIdent ARegle) {
        return Net::IdentSelon(AChamp, AGenre, {Table<TXiRessource>, Table<TXiEleve>, Table<TXiResponsable>}, ARegle);
    }

    // Three codes of which only the value 1 means something.
    static TChampsNet GenreAvant8_0_0() { return SiUn<Integer>("_GenreDestinataire", GIM_Etudiant, GIM_Enseignant); }
    static TChampsNet CategorieAvant8_0_0() { return SiUn<Integer>("_Categorie", CM_MotDePasse, CM_Divers); }
    static TChampsNet VisibiliteAvant9_0_0() { return SiUn<Cardinal>("_OptionsVisibilite", VisibleDesEtudiants, 0); }

    // The kind, then the ident; the second makes up the rest of the message's two persons.
    static TChampsNet DestinataireAvant8_0_0(RegleIdent ARegle) {
        return
            typename Net::Champs{GenreAvant8_0_0(), AncienIndividu("NumeroDestinataire", "_GenreDestinataire", ARegle)};
    }
    void NommerDestinataireEtCible(T& AMessage) const {
        const TBaseXi& base = this->Base();
        Cardinal numero = AMessage.NumeroDestinataire;
        bool etudiant = AMessage._GenreDestinataire == GIM_Etudiant;
        AMessage.NomDestinataire = etudiant ? base.Xi<TXiEleve>().GetArticleOuVide(numero).Nom
                                            : base.Xi<TXiRessource>().GetArticleOuVide(numero).Nom;
        AMessage.NomClasseCible = etudiant ? NomsDesClasses(base, numero) : Chaine();
        AMessage._GenreCible = AMessage._GenreDestinataire;
        AMessage.NomCible = AMessage.NomDestinataire;
        AMessage.NumeroCible = numero;
    }

    // The one preset template of those bases is known by its label. The others are a user's, which is the origin 0.
    static void CompleterModeleAvant8_0_0(T& AModele, auto AOriginePredefinie) {
        bool predefini = ComparerAvecCasse(AModele.Libelle, TexteEnumeration(AOriginePredefinie)) == 0;
        AModele._OrigineCreation = predefini ? AOriginePredefinie : 0;
        AModele.ProduitsUtilisateurs = {PQ_SYLVARO};
        AModele._OptionsVisibilite = AModele._GenreDestinataire == GIM_Etudiant ? VisibleDesEtudiants : 0;
    }

private:
    static constexpr Cardinal VisibleDesEtudiants = 1 << OVM_Etudiants;

    template <class V>
    static TChampsNet SiUn(NomChamp<T> AChamp, V AAlors, V ASinon) {
        return Net::template Converti<Integer>(AChamp, [=](Integer ACode) { return ACode == 1 ? AAlors : ASinon; });
    }
};
