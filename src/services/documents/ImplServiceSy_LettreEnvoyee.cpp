#include "interfaces/documents/ServiceSy_LettreEnvoyee.h"
#include "objects/tables/documents/TableSy_LettreEnvoyee.h"
#include "services/documents/Messages.h"
#include "services/documents/ServiceAvecFichier.h"

struct TServiceLettreEnvoyee
    : Implemente<ServiceAvecFichier<IServiceLettreEnvoyee, TXiLettreEnvoyee, 3>, IServiceLettreEnvoyeeServeur> {
    using Implemente::Implemente;

    void RecenserService() override {
        ServiceAvecFichier::RecenserService();
        Recenser(IServiceLettreEnvoyeeServeur::Declaration, ClientSy, {{u"RecupererStreamFichier", 12}});
    }

    Ref<IResultat> Creer(const Chaine& ANomFichier, const Ref<TFluxSerialisable>& AStream,
                         TypeGenreIndividuMessage AGenreDestinataire, const Chaine& ANomDestinataire,
                         Cardinal ANumeroDestinataire, TypeGenreIndividuMessage AGenreCible, const Chaine& ANomCible,
                         const Chaine& ANomClasseCible, Cardinal ANumeroCible, TypeCategorieMessage ACategorie,
                         TDateTime ADateEnvoi, const Chaine& ALibelleLettreType, Cardinal ANumeroLettreType,
                         Cardinal ANumeroEntete, TypeMediaLettreEnvoyee AMedia, Cardinal& ANumeroCree) override {
        TypeLettreEnvoyeeCP lettre = ArticleVide();
        lettre._GenreDestinataire = Integer(GenreIndividuMessageEnCardinal(AGenreDestinataire));
        lettre.NomDestinataire = ANomDestinataire;
        lettre.NumeroDestinataire = ANumeroDestinataire;
        lettre._GenreCible = Integer(GenreIndividuMessageEnCardinal(AGenreCible));
        lettre.NomCible = ANomCible;
        lettre.NomClasseCible = ANomClasseCible;
        lettre.NumeroCible = ANumeroCible;
        lettre._Categorie = Integer(CategorieMessageEnCardinal(ACategorie));
        lettre.DateEnvoi = ADateEnvoi;
        lettre.LibelleLettreType = ALibelleLettreType;
        lettre.NumeroLettreType = ANumeroLettreType;
        lettre.ProduitEnvoyeur = PQ_SYLVARO;
        lettre.NumeroEntete = ANumeroEntete;
        lettre.Media = AMedia;
        ANumeroCree = CreerAvecFichier(lettre, Xi().NomFichierLettre(ANomFichier), AStream);
        return nullptr;
    }

    CHAMP(ModifierLettreType, NumeroLettreType)
    TABLEAU(ModifierLettreTypeTableau, ModifierLettreType, RefusSeuls)
    CHAMP(ModifierDateEnvoi, DateEnvoi)
    CHAMP(ModifierMedia, Media)
    TABLEAU(ModifierMediaTableau, ModifierMedia)

    void GererSuppressionCibleOuDestinataire(TypeGenreIndividuMessage AGenre, Cardinal ANumero) override {
        EnTransaction([&] { OublierIndividu(Xi(), AGenre, ANumero); });
    }

    Ref<IResultat> ChangeModeSuppressionFichierExterne(Boolean AOn, Boolean& AOnPrecedent) override {
        AOnPrecedent = std::exchange(FSuppressionFichierExterne, AOn);
        return nullptr;
    }

    Ref<IResultat> Supprimer(Cardinal ANumero) override {
        SupprimerAvecFichier(ANumero, !FSuppressionFichierExterne);
        return nullptr;
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer, RefusSeuls)
    Ref<IResultat> SupprimerToutes(TypeOptionOperationTableau AOption) override {
        return SupprimerTableau(Xi().TousLesNumeros(), AOption);
    }
    Ref<IResultat> SupprimerToutesAvant(TDateTime ADateLimite, TypeOptionOperationTableau AOption) override {
        auto avant = [&](const TypeLettreEnvoyeeCP& ALettre) { return ALettre.DateEnvoi < ADateLimite; };
        return SupprimerTableau(Xi().Selectionner(Xi().TousLesNumeros(), avant), AOption);
    }

    Ref<IResultat> RecupererStreamFichier(Cardinal ANumero, Ref<TFluxSerialisable>& AStream) override {
        AStream = LireFichier(ANumero);
        return nullptr;
    }

    bool FSuppressionFichierExterne = true;
};
CLASSE_SERVICE(TServiceLettreEnvoyee)
