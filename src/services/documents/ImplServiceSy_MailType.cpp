/*
 * Stores mail templates, whose text lies in the table itself, so there is no file to keep in step.
 * Creer and Modifier both go through Remplir, the first on an empty article and the second on the
 * stored one, so a field added to Remplir takes effect in both. The single field methods each
 * change one text and leave the rest.
 */
#include "interfaces/documents/ServiceSy_MailType.h"
#include "services/engine/ServiceSy.h"

struct TServiceMailType : ServiceSy<IServiceMailType, TXiMailType> {
    using ServiceSy::ServiceSy;

    Ref<IResultat> Creer(TypeOrigineCreationMailType AOrigine, TypeCategorieModeleMail ACategorie,
                         const Chaine& ALibelle, const Chaine& AObjet, const Chaine& ATexte,
                         TypeOptionsVisibiliteMessage AOptions, Cardinal& ANumeroCree) override {
        TypeMailTypeCP mail = ArticleVide();
        Remplir(mail, AOrigine, ACategorie, ALibelle, AObjet, ATexte, AOptions);
        ANumeroCree = Xi().Creer(mail);
        return nullptr;
    }

    Ref<IResultat> Modifier(Cardinal ANumero, TypeOrigineCreationMailType AOrigine, TypeCategorieModeleMail ACategorie,
                            const Chaine& ALibelle, const Chaine& AObjet, const Chaine& ATexte,
                            TypeOptionsVisibiliteMessage AOptions) override {
        ModifierChamps(ANumero, [&](TypeMailTypeCP& AMail) {
            // Overwrites every field that Remplir knows, so the caller also has to pass the values
            // that should stay; other fields keep what is stored.
            Remplir(AMail, AOrigine, ACategorie, ALibelle, AObjet, ATexte, AOptions);
        });
        return nullptr;
    }

    static void Remplir(TypeMailTypeCP& AMail, TypeOrigineCreationMailType AOrigine, TypeCategorieModeleMail ACategorie,
                        const Chaine& ALibelle, const Chaine& AObjet, const Chaine& ATexte,
                        TypeOptionsVisibiliteMessage AOptions) {
        // Enumerations are stored as their numbers, and the set of options as a single number.
        AMail._OrigineCreation = Integer(OrigineCreationMailTypeEnCardinal(AOrigine));
        AMail._Categorie = Integer(CategorieModeleMailEnCardinal(ACategorie));
        AMail.Libelle = ALibelle;
        AMail.Objet = AObjet;
        AMail.Texte = ATexte;
        AMail.ProduitsUtilisateurs = {PQ_SYLVARO};
        AMail._OptionsVisibilite = TMethodesEnsembleOptionVisibiliteMessage::EnsembleEnCardinal(AOptions);
    }

    CHAMP(ModifierLibelle, Libelle)
    CHAMP(ModifierObjet, Objet)
    CHAMP(ModifierTexte, Texte)

    Ref<IResultat> Supprimer(Cardinal ANumero) override {
        // Raises if the article may not go, and the deletion below isn't reached.
        VerifierArticleSupprimable(Xi(), ANumero);
        Xi().Supprimer(ANumero);
        return nullptr;
    }
};
CLASSE_SERVICE(TServiceMailType)
