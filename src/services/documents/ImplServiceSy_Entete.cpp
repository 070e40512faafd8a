#include "interfaces/documents/ServiceSy_Entete.h"
#include "services/engine/ServiceSy.h"

struct TServiceEntete : ServiceSy<IServiceEntete, TXiEntete> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ALibelle, Cardinal& ANumeroCree) override {
        TypeEnteteCP entete = ArticleVide();
        entete.Libelle = ALibelle;
        ANumeroCree = Xi().Creer(entete);
    }
    void CreerSurModele(TypeEnteteCP& AEntete, Cardinal& ANumeroCree) override { ANumeroCree = Xi().Creer(AEntete); }

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    // What it was made for stays: the principal letterhead remains the principal one.
    void ModifierSurModele(Cardinal ANumero, TypeEnteteCP& AEntete) override {
        AvantModification(ANumero);
        AEntete.Ident = Xi().GetArticle(ANumero)->Ident;
        AEntete.OrigineCreation = Xi().GetArticle(ANumero)->OrigineCreation;
        Xi().Modifier(ANumero, AEntete);
    }

    CHAMP(ModifierLibelle, Libelle)
    CHAMP(ModifierAfficherLeLogo, AfficherLeLogo)
    CHAMP(ModifierTailleR, TailleR)
    CHAMP(ModifierTailleB, TailleB)
    CHAMP(ModifierAfficherLeTexte, AfficherLeTexte)
    CHAMP(ModifierProportions, Proportions)
    CHAMP(ModifierAffichageADroite, AffichageADroite)
    CHAMP(ModifierAffichageCadre, AffichageCadre)
    CHAMP(ModifierAlignementTexte, AlignementTexte)
    CHAMP(ModifierLogo, Logo)
    void SupprimerLogo(Cardinal ANumero) override { ModifierLogo(ANumero, {}); }

    void ModifierTexte(Cardinal ANumero, Cardinal AIndex, const Chaine& ATexte) override {
        ModifierLigne(ANumero, AIndex, &TypeEnteteCP::Texte, ATexte);
    }
    void ModifierAutorisationTexte(Cardinal ANumero, Cardinal AIndex, Boolean AAutorisation) override {
        ModifierLigne(ANumero, AIndex, &TypeEnteteCP::AutorisationTexte, AAutorisation);
    }
    void ModifierPolice(Cardinal ANumero, Cardinal AIndex, const Chaine& APolice) override {
        ModifierLigne(ANumero, AIndex, &TypeEnteteCP::Police, APolice);
    }
    void ModifierHeight(Cardinal ANumero, Cardinal AIndex, Word AHeight) override {
        ModifierLigne(ANumero, AIndex, &TypeEnteteCP::Height, AHeight);
    }
    void ModifierStyle(Cardinal ANumero, Cardinal AIndex, Word AStyle) override {
        ModifierLigne(ANumero, AIndex, &TypeEnteteCP::Style, AStyle);
    }
    void ModifierCouleur(Cardinal ANumero, Cardinal AIndex, Integer ACouleur) override {
        ModifierLigne(ANumero, AIndex, &TypeEnteteCP::Couleur, ACouleur);
    }

    template <class T, std::size_t N>
    void ModifierLigne(Cardinal ANumero, Cardinal AIndex, std::array<T, N> TypeEnteteCP::*AChamp, const T& AValeur) {
        if (AIndex < 1 || AIndex > N)
            return;
        AvantModification(ANumero);
        ModifierChamps(ANumero, [&](TypeEnteteCP& AEntete) { (AEntete.*AChamp)[AIndex - 1] = AValeur; });
    }

    void Supprimer(Cardinal ANumero) override {
        VerifierArticleSupprimable(Xi(), ANumero);
        Xi().Supprimer(ANumero);
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)
    void _Supprimer(Cardinal ANumero) override { Supprimer(ANumero); }
    TABLEAU_SUPPRESSION(_SupprimerTableau, Supprimer)
};
CLASSE_SERVICE(TServiceEntete)
