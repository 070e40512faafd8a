/*
 * Manages SMS templates and the links that sent SMS and absences hold to them. Creer and Modifier
 * share Remplir, which sets the fields that both receive. Modifier, ModifierGenreDestinataire and
 * ModifierCategorie first call AvantModification, which raises for a template that may not be
 * changed, while ModifierTexte goes without it. Supprimer checks, clears the links through the
 * other services and deletes the article, all in one transaction.
 */
#include "interfaces/documents/ServiceSy_SMSEnvoye.h"
#include "interfaces/documents/ServiceSy_SMSType.h"
#include "interfaces/students/ServiceSy_AbsenceEleve.h"
#include "objects/tables/documents/TableSy_SMSEnvoye.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "services/engine/ServiceSy.h"

struct TServiceSMSType : ServiceSy<IServiceSMSType, TXiSMSType> {
    using ServiceSy::ServiceSy;

    Ref<IResultat> Creer(TypeOrigineCreationSMSType AOrigine, TypeGenreIndividuMessage AGenreDestinataire,
                         TypeCategorieMessage ACategorie, const Chaine& ALibelle, const Chaine& ATexte,
                         TypeOptionsVisibiliteMessage AOptions, Cardinal& ANumeroCree) override {
        TypeSMSTypeCP modele = ArticleVide();
        Remplir(modele, AOrigine, AGenreDestinataire, ACategorie, ALibelle, ATexte, AOptions);
        // ProposeParDefaut isn't among the arguments and Remplir leaves it alone, so a new
        // template has the value of an empty article.
        ANumeroCree = Xi().Creer(modele);
        return nullptr;
    }
    Ref<IResultat> Modifier(Cardinal ANumero, TypeOrigineCreationSMSType AOrigine,
                            TypeGenreIndividuMessage AGenreDestinataire, TypeCategorieMessage ACategorie,
                            const Chaine& ALibelle, const Chaine& ATexte, Boolean AProposeParDefaut,
                            TypeOptionsVisibiliteMessage AOptions) override {
        // Comes before ModifierChamps, so that a refused change leaves the article as it was.
        AvantModification(ANumero);
        ModifierChamps(ANumero, [&](TypeSMSTypeCP& AModele) {
            Remplir(AModele, AOrigine, AGenreDestinataire, ACategorie, ALibelle, ATexte, AOptions);
            // Set outside Remplir because Creer has no such value to pass.
            AModele.ProposeParDefaut = AProposeParDefaut;
        });
        return nullptr;
    }
    static void Remplir(TypeSMSTypeCP& AModele, TypeOrigineCreationSMSType AOrigine,
                        TypeGenreIndividuMessage AGenreDestinataire, TypeCategorieMessage ACategorie,
                        const Chaine& ALibelle, const Chaine& ATexte, TypeOptionsVisibiliteMessage AOptions) {
        AModele._OrigineCreation = Integer(OrigineCreationSMSTypeEnCardinal(AOrigine));
        AModele._GenreDestinataire = Integer(GenreIndividuMessageEnCardinal(AGenreDestinataire));
        AModele._Categorie = Integer(CategorieMessageEnCardinal(ACategorie));
        AModele.Libelle = ALibelle;
        AModele.Texte = ATexte;
        AModele.ProduitsUtilisateurs = {PQ_SYLVARO};
        AModele._OptionsVisibilite = TMethodesEnsembleOptionVisibiliteMessage::EnsembleEnCardinal(AOptions);
    }

    // ModifierTexte has to stay without this check, or the text of a preset template could no
    // longer be changed.
    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    CHAMP(ModifierLibelle, Libelle)
    CHAMP(ModifierProposeParDefaut, ProposeParDefaut)
    TABLEAU(ModifierProposeParDefautTableau, ModifierProposeParDefaut, RefusSeuls)
    Ref<IResultat> ModifierGenreDestinataire(Cardinal ANumero, TypeGenreIndividuMessage AGenre) override {
        AvantModification(ANumero);
        ModifierChamps(ANumero, [&](TypeSMSTypeCP& AModele) {
            AModele._GenreDestinataire = Integer(GenreIndividuMessageEnCardinal(AGenre));
        });
        return nullptr;
    }
    Ref<IResultat> ModifierCategorie(Cardinal ANumero, TypeCategorieMessage ACategorie) override {
        AvantModification(ANumero);
        ModifierChamps(ANumero, [&](TypeSMSTypeCP& AModele) {
            AModele._Categorie = Integer(CategorieMessageEnCardinal(ACategorie));
        });
        return nullptr;
    }
    // The text of a preset one is open to all.
    Ref<IResultat> ModifierTexte(Cardinal ANumero, const Chaine& ATexte) override {
        ModifierChamps(ANumero, [&](TypeSMSTypeCP& AModele) { AModele.Texte = ATexte; });
        return nullptr;
    }

    Ref<IResultat> Supprimer(Cardinal ANumero) override {
        EnTransaction([&] {
            // The check precedes Oublier, so a refusal comes before any link is touched. The links
            // are cleared while the template still exists, and if the deletion then fails, the
            // transaction gives back those cleared in the tables.
            VerifierArticleSupprimable(Xi(), ANumero);
            Oublier(ANumero);
            Xi().Supprimer(ANumero);
        });
        return nullptr;
    }

    // By the SMS made from it, and the absences about which it was sent.
    void Oublier(Cardinal ANumero) {
        // A sent SMS holds its own copy of the text and of the template's label, so it loses only
        // the number, which becomes 0. When none was made from the template, the service isn't
        // even fetched.
        if (TableauCardinal envoyes = Base().Xi<TXiSMSEnvoye>().SMSDuModele(ANumero); !envoyes.empty())
            GetService<IServiceSMSEnvoye>(Proxies())->ModifierSMSTypeTableau(envoyes, 0, OOT_ContinuerSiErreur);
        const TXiAbsenceEleve& table = Base().Xi<TXiAbsenceEleve>();
        // An absence has one field for the student's SMS and one for that of the person
        // responsible. One found by both searches is therefore reset in two separate calls.
        if (TableauCardinal absences = table.AbsencesDuSMSTypeEleve(ANumero); !absences.empty())
            Absences()->ModifierSMSTypeEleveTableau(absences, 0, OOT_ContinuerSiErreur);
        if (TableauCardinal absences = table.AbsencesDuSMSTypeResponsable(ANumero); !absences.empty())
            Absences()->ModifierSMSTypeResponsableTableau(absences, 0, OOT_ContinuerSiErreur);
    }

    Ref<IServiceAbsenceEleve> Absences() const { return GetService<IServiceAbsenceEleve>(Proxies()); }
};
CLASSE_SERVICE(TServiceSMSType)
