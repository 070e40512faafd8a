#include "interfaces/resources/ServiceSy_Ressource.h"
#include "interfaces/students/ServiceSy_AbsenceEleve.h"
#include "interfaces/students/ServiceSy_Eleve.h"
#include "interfaces/students/ServiceSy_RelationEleveResponsable.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/establishment/TableSy_Lieu.h"
#include "objects/tables/establishment/TableSy_Pays.h"
#include "objects/tables/establishment/TableSy_Province.h"
#include "objects/tables/resources/TableSy_LiensPartie.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_ModaliteAdmission.h"
#include "objects/tables/students/TableSy_Photo.h"
#include "objects/tables/students/TableSy_RelationEleveResponsable.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"
#include "platform/text/Texte.h"
#include "rules/TexteExact.h"
#include "rules/resources/Requetes_LiensPartie.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/students/Requetes_Eleves.h"
#include "services/documents/Messages.h"
#include "services/documents/ServiceAvecFichier.h"
#include "services/engine/AccordReception.h"
#include "services/engine/MotsDePasse.h"
#include "services/resources/FamillesDesElements.h"
#include "services/resources/ImplServiceSy_Ressource.h"
#include "services/students/SejoursEleve.h"

struct TServiceEleve : ServiceSy<IServiceEleve, TXiEleve> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ANom, const Chaine& APrenom, TDateTime ADate, Boolean ASexe,
               Cardinal& ANumeroCree) override {
        ExigerDroit(DroitCreerEleve());
        TypeEleve eleve = ArticleVide();
        eleve.Nom = ANom;
        eleve.Prenom = APrenom;
        eleve.InfoNaissance.Date = ADate;
        eleve.InfoNaissance.Sexe = ASexe;
        eleve.IdentifiantConnexion = Xi().IdentifiantConnexionLibre(ANom);
        eleve.MotDePasse = TMotsDePasse::Tirer(Base());
        ANumeroCree = Xi().Creer(eleve);
    }

    void AvantModification(Cardinal ANumero) {
        ExigerDroit(DroitModifierEleve());
        VerifierArticleModifiable(Xi(), ANumero);
    }

    CHAMP(ModifierCivilite, NumeroCivilite)
    TABLEAU(ModifierCiviliteTableau, ModifierCivilite)
    CHAMP(ModifierNom, Nom)
    CHAMP(ModifierNomJF, NomJF)
    CHAMP(ModifierPrenom, Prenom)
    CHAMP(ModifierDate, InfoNaissance.Date)
    CHAMP(ModifierLieu, InfoNaissance.NumeroLieu, TXiLieu)
    TABLEAU(ModifierLieuTableau, ModifierLieu)
    CHAMP(ModifierPays, InfoNaissance.Nationalite, TXiPays)
    TABLEAU(ModifierPaysTableau, ModifierPays)
    CHAMP(ModifierSexe, InfoNaissance.Sexe)
    TABLEAU(ModifierSexeTableau, ModifierSexe)
    CHAMP(ModifierCursus, InfoAnnee.Cursus)
    CHAMP(ModifierRedoublant, InfoAnnee.Redoublant)
    TABLEAU(ModifierRedoublantTableau, ModifierRedoublant)
    CHAMP(ModifierModaliteAdmission, InfoAnnee.NumeroModaliteAdmission, TXiModaliteAdmission)
    TABLEAU(ModifierModaliteAdmissionTableau, ModifierModaliteAdmission)
    CHAMP(ModifierEmail, Email)
    CHAMP(ModifierAdresse1, Adresse.Adresse1)
    CHAMP(ModifierAdresse2, Adresse.Adresse2)
    CHAMP(ModifierAdresse3, Adresse.Adresse3)
    CHAMP(ModifierAdresse4, Adresse.Adresse4)
    CHAMP(ModifierCodePostal, Adresse.CodePostal)
    CHAMP(ModifierVille, Adresse.Ville, TXiLieu)
    TABLEAU(ModifierVilleTableau, ModifierVille)
    CHAMP(ModifierPaysAdresse, Adresse.NumeroPays, TXiPays)
    CHAMP(ModifierProvinceAdresse, Adresse.NumeroProvince, TXiProvince)
    CHAMP(ModifierTelephoneFixe, Telephone.Fixe)
    CHAMP(ModifierTelephonePortable, Telephone.Portable.Numero)
    CHAMP(ModifierTelephonePortableIndicatif, Telephone.Portable.Indicatif)
    TABLEAU(ModifierTelephonePortableIndicatifTableau, ModifierTelephonePortableIndicatif)
    CHAMP(ModifierProprio, Proprietaire)
    TABLEAU(ModifierProprioTableau, ModifierProprio)
    CHAMP(ModifierDestinataireEnvoiInfo, DestinataireEnvoiInfo)
    TABLEAU(ModifierDestinataireEnvoiInfoEleveTabeauPourTableau, ModifierDestinataireEnvoiInfo)
    CHAMP(ModifierPublication, EstPublie)
    TABLEAU(ModifierPublicationTableau, ModifierPublication)

    Ref<IResultat> ModifierReceptionSMS(Cardinal ANumero, Boolean AAvecReceptionSMS) override {
        AvantModification(ANumero);
        return ModifierAccord<TResultatBaseSMSimpossibleSansNoTelephone>(
            Xi(), ANumero, &TypeEleve::AvecReceptionSMS, AAvecReceptionSMS,
            Xi().GetArticle(ANumero)->Telephone.Portable.Numero);
    }
    TABLEAU(ModifierReceptionSMSTableau, ModifierReceptionSMS)

    // How they are known elsewhere. One that somebody has is refused, or nothing happens.
    Ref<IResultat> ModifierNumeroNational(Cardinal ANumero, const Chaine& ANumeroNational) override {
        AvantModification(ANumero);
        if (Xi().GetArticle(ANumero)->NumeroNational == ANumeroNational)
            return nullptr;
        if (!ANumeroNational.empty() && Xi().ParNumeroNational.Chercher({.NumeroNational = ANumeroNational}))
            return ::Creer<TResultatBaseModificationElementImpossible>();
        ModifierChamps(ANumero, [&](TypeEleve& AEleve) { AEleve.NumeroNational = ANumeroNational; });
        return nullptr;
    }
    void ModifierIdentifiant(Cardinal ANumero, const Chaine& AIdentifiant) override {
        AvantModification(ANumero);
        if (!ChercherTexteExact(Xi(), Xi().ParIdentifiant, {.Identifiant = AIdentifiant}, &TypeEleve::Identifiant))
            ModifierChamps(ANumero, [&](TypeEleve& AEleve) { AEleve.Identifiant = AIdentifiant; });
    }
    void ModifierIdentifiantCAS(Cardinal ANumero, const Chaine& AIdentifiant) override {
        AvantModification(ANumero);
        if (!ChercherTexteExact(Xi(), Xi().ParIdentifiantCAS, {.IdentifiantCAS = AIdentifiant},
                                &TypeEleve::IdentifiantCAS))
            ModifierChamps(ANumero, [&](TypeEleve& AEleve) { AEleve.IdentifiantCAS = AIdentifiant; });
    }
    void ModifierIdentifiantConnexion(Cardinal ANumero, const Chaine& AIdentifiant) override {
        AvantModification(ANumero);
        Chaine identifiant = Remplacer(AIdentifiant, u" ", u"");
        Cardinal titulaire = Xi().EleveDeIdentifiantConnexion(identifiant);
        if (titulaire && titulaire != ANumero)
            Refuser<TResultatBaseModificationImpossible>();
        if (!titulaire)
            ModifierChamps(ANumero, [&](TypeEleve& AEleve) { AEleve.IdentifiantConnexion = identifiant; });
    }
    Ref<IResultat> EffacerIdentifiantTableau(std::span<const Cardinal> ANumeros,
                                             TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, ANumeros, AOption, [&](Cardinal ANumero) { ModifierIdentifiant(ANumero, {}); });
    }
    Ref<IResultat> EffacerIdentifiantCASTableau(std::span<const Cardinal> ANumeros,
                                                TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, ANumeros, AOption,
                          [&](Cardinal ANumero) { ModifierIdentifiantCAS(ANumero, {}); });
    }
    Ref<IResultat> EffacerIdentifiantConnexionTableau(std::span<const Cardinal> ANumeros,
                                                      TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, ANumeros, AOption,
                          [&](Cardinal ANumero) { ModifierIdentifiantConnexion(ANumero, {}); });
    }

    METHODES_MOT_DE_PASSE

    // The memberships: periods, in days of the year.
    void InsererDansLaRessource(Cardinal AEleve, Cardinal ARessource, TDateTime ADateEntree,
                                Cardinal& ANumeroCree) override {
        EnTransaction([&] {
            ExigerDroitMembres(ARessource);
            Xi().VerifierExistence(AEleve);
            const TSejoursEleve sejours(Base(), AEleve, ARessource);
            const TDateTime entree = sejours.JourDEntree(ADateEntree);
            if (!sejours.EstDansLAnnee(entree) || sejours.Couvrant(entree))
                Refuser<TResultatBaseCreationImpossible>();
            ANumeroCree = Entrer(sejours, AEleve, ARessource, ADateEntree);
            LierSelonEleve<TResultatBaseCreationImpossible>(AEleve, ARessource);
        });
    }
    // Until the period that follows, which is then the same; and so is the one that ended the day before.
    Cardinal Entrer(const TSejoursEleve& ASejours, Cardinal AEleve, Cardinal ARessource, TDateTime ADateEntree) {
        const TDateTime entree = ASejours.JourDEntree(ADateEntree);
        const TSejoursEleve::Sejour* precedent = ASejours.Couvrant(entree - 1);
        const TSejoursEleve::Sejour* suivant = ASejours.Apres(entree);
        if (precedent) {
            TDateTime sortie = suivant ? Relations().GetArticle(suivant->Numero)->DateSortie : TDateTime();
            if (suivant)
                Relations().Supprimer(suivant->Numero);
            ModifierRelation(precedent->Numero, Relations().GetArticle(precedent->Numero)->DateEntree, sortie);
            return precedent->Numero;
        }
        if (suivant) {
            ModifierRelation(suivant->Numero, ADateEntree, Relations().GetArticle(suivant->Numero)->DateSortie);
            return suivant->Numero;
        }
        TypeRelationRessourceEleve relation = {.GenreRessource = Ressources().GenreRessource(ARessource),
                                               .NumeroRessource = ARessource,
                                               .NumeroEleve = AEleve,
                                               .DateEntree = TSejoursEleve::Jour(ADateEntree)};
        return Relations().Creer(relation);
    }

    Ref<IResultat> InsererTableauDansLaRessource(std::span<const Cardinal> AEleves, Cardinal ARessource,
                                                 TDateTime ADateEntree, TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, AEleves, AOption, [&](Cardinal AEleve) {
            Cardinal numero = 0;
            InsererDansLaRessource(AEleve, ARessource, ADateEntree, numero);
        });
    }
    Ref<IResultat> InsererTableauDansTableauRessource(std::span<const Cardinal> AEleves,
                                                      std::span<const Cardinal> ARessources, TDateTime ADateEntree,
                                                      TypeOptionOperationTableau AOption) override {
        return SurTableau(Ressources(), Modification, ARessources, AOption, [&](Cardinal ARessource) {
            return InsererTableauDansLaRessource(AEleves, ARessource, ADateEntree, AOption);
        });
    }

    void ModifierDateEntreeDansLaPromoEleve(Cardinal ARelation, TDateTime ADate) override {
        ModifierSejour(ARelation, ADate, Relations().GetArticleOuErreur(ARelation).DateSortie);
    }
    void ModifierDateSortieDansLaPromoEleve(Cardinal ARelation, TDateTime ADate) override {
        ModifierSejour(ARelation, Relations().GetArticleOuErreur(ARelation).DateEntree, ADate);
    }
    Ref<IResultat> ModifierDateEntreeDansTableauPromoEleve(std::span<const Cardinal> ARelations, TDateTime ADate,
                                                           TypeOptionOperationTableau AOption) override {
        return SurTableau(Relations(), Modification, ARelations, AOption,
                          [&](Cardinal ARelation) { ModifierDateEntreeDansLaPromoEleve(ARelation, ADate); });
    }
    Ref<IResultat> ModifierDateSortieDansTableauPromoEleve(std::span<const Cardinal> ARelations, TDateTime ADate,
                                                           TypeOptionOperationTableau AOption) override {
        return SurTableau(Relations(), Modification, ARelations, AOption,
                          [&](Cardinal ARelation) { ModifierDateSortieDansLaPromoEleve(ARelation, ADate); });
    }
    // It may come to touch others, which it takes in, but not to overlap them.
    void ModifierSejour(Cardinal ARelation, TDateTime ADateEntree, TDateTime ADateSortie) {
        const TypeRelationRessourceEleve relation = Relations().GetArticleOuErreur(ARelation);
        ExigerDroitMembres(relation.NumeroRessource);
        const TSejoursEleve sejours(Base(), relation.NumeroEleve, relation.NumeroRessource);
        const TDateTime entree = sejours.JourDEntree(ADateEntree), sortie = sejours.JourDeSortie(ADateSortie);
        const TDateTime ancienneEntree = sejours.JourDEntree(relation.DateEntree);
        const TDateTime ancienneSortie = sejours.JourDeSortie(relation.DateSortie);
        auto estPermis = [&](TDateTime AJour, TDateTime AAncien) {
            return AJour == AAncien || sejours.EstDansLAnnee(AJour);
        };
        if (!estPermis(entree, ancienneEntree) || !estPermis(sortie, ancienneSortie) || entree > sortie)
            Refuser<TResultatBaseModificationImpossible>();
        EnTransaction([&] {
            for (const TSejoursEleve::Sejour& autre : sejours.Tous()) {
                if (autre.Numero == ARelation || autre.Sortie < entree - 1 || autre.Entree > sortie + 1)
                    continue;
                const TypeRelationRessourceEleve voisine = *Relations().GetArticle(autre.Numero);
                if (autre.Sortie == entree - 1)
                    ADateEntree = voisine.DateEntree;
                else if (autre.Entree == sortie + 1)
                    ADateSortie = voisine.DateSortie;
                else
                    Refuser<TResultatBaseModificationImpossible>();
                Relations().Supprimer(autre.Numero);
            }
            ModifierRelation(ARelation, ADateEntree, ADateSortie);
            DelierSelonEleves(relation.NumeroRessource, {});
            // A link that can't be refuses no shorter period.
            if (entree < ancienneEntree || sortie > ancienneSortie)
                LierSelonEleve<TResultatBaseModificationImpossible>(relation.NumeroEleve, relation.NumeroRessource);
        });
    }
    void ModifierRelation(Cardinal ARelation, TDateTime ADateEntree, TDateTime ADateSortie) {
        TypeRelationRessourceEleve relation = *Relations().GetArticle(ARelation);
        relation.DateEntree = TSejoursEleve::Jour(ADateEntree);
        relation.DateSortie = TSejoursEleve::Jour(ADateSortie);
        Relations().Modifier(ARelation, relation);
    }

    Ref<IResultat> RetirerDeLaRessource(Cardinal AEleve, Cardinal ARessource, Boolean ASupprimerLiensAuto,
                                        TypeOptionOperationTableau AOption) override {
        return RetirerRelations(Relations().RelationsEleveRessource(AEleve, ARessource), ASupprimerLiensAuto, AOption);
    }
    Ref<IResultat> SupprimerTableauRelationsRessourceEleve(std::span<const Cardinal> ARelations,
                                                           TypeOptionOperationTableau AOption) override {
        return RetirerRelations(ARelations, false, AOption);
    }
    Ref<IResultat> RetirerTableauDeLaRessource(std::span<const Cardinal> AEleves, Cardinal ARessource,
                                               TypeOptionOperationTableau AOption) override {
        return SurTableau(Suppression, AEleves, AOption,
                          [&](Cardinal AEleve) { return RetirerDeLaRessource(AEleve, ARessource, false, AOption); });
    }
    // All of them, or none.
    Ref<IResultat> RetirerTableauDuTableauRessources(std::span<const Cardinal> AEleves,
                                                     std::span<const Cardinal> ARessources,
                                                     TypeOptionOperationTableau AOption) override {
        return EnTransaction([&] {
            return SurTableau(Ressources(), Suppression, ARessources, AOption, [&](Cardinal ARessource) {
                TableauCardinal membres(AEleves.begin(), AEleves.end());
                std::erase_if(membres, [&](Cardinal AEleve) {
                    return Relations().RelationsEleveRessource(AEleve, ARessource).empty();
                });
                return RetirerTableauDeLaRessource(membres, ARessource, AOption);
            });
        });
    }
    Ref<IResultat> RetirerRelations(std::span<const Cardinal> ARelations, bool ASupprimerLiensAuto,
                                    TypeOptionOperationTableau AOption) {
        return SurTableau(Relations(), Suppression, ARelations, AOption, [&](Cardinal ARelation) {
            ExigerDroitMembres(Relations().GetArticleOuErreur(ARelation).NumeroRessource, true);
            RetirerRelation(ARelation, ASupprimerLiensAuto);
        });
    }
    void RetirerRelation(Cardinal ARelation, bool ASupprimerLiensAuto) {
        EnTransaction([&] {
            const Cardinal ressource = Relations().GetArticleOuErreur(ARelation).NumeroRessource;
            TableauCardinal suivantes;
            if (ASupprimerLiensAuto)
                suivantes = PartiesLieesSelonEleves(ressource);
            Relations().Supprimer(ARelation);
            DelierSelonEleves(ressource, suivantes);
        });
    }

    Ref<IResultat> ModifierPromotionsTableau(std::span<const Cardinal> AEleves, TDateTime ADateChangement,
                                             std::span<const Cardinal> AAAjouterSurAnnee,
                                             std::span<const Cardinal> AASupprimerSurAnnee,
                                             std::span<const Cardinal> AEntrees, std::span<const Cardinal> ASorties,
                                             TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, AEleves, AOption, [&](Cardinal AEleve) {
            AvantModification(AEleve);
            SousRefus<TResultatBaseModificationImpossible>([&] {
                EnTransaction([&] {
                    Cardinal numero = 0;
                    for (Cardinal ressource : AASupprimerSurAnnee)
                        RetirerDeLaRessource(AEleve, ressource, false, OOT_AnnulerSiErreur);
                    for (Cardinal ressource : ASorties)
                        SortirALaDate(AEleve, ressource, ADateChangement);
                    for (Cardinal ressource : AAAjouterSurAnnee) {
                        RetirerDeLaRessource(AEleve, ressource, true, OOT_AnnulerSiErreur);
                        InsererDansLaRessource(AEleve, ressource, 0, numero);
                    }
                    for (Cardinal ressource : AEntrees)
                        InsererDansLaRessource(AEleve, ressource, ADateChangement, numero);
                });
            });
        });
    }
    // That day is the first one outside.
    void SortirALaDate(Cardinal AEleve, Cardinal ARessource, TDateTime ADate) {
        const TSejoursEleve sejours(Base(), AEleve, ARessource);
        const TDateTime jour = sejours.JourDEntree(ADate);
        const TSejoursEleve::Sejour* sejour = sejours.Couvrant(jour);
        if (sejour && sejour->Entree < jour)
            ModifierDateSortieDansLaPromoEleve(sejour->Numero, jour - 1);
        else if (sejour)
            RetirerRelations(std::array{sejour->Numero}, false, OOT_AnnulerSiErreur);
    }

    // What is left of the memberships between two dates.
    void SupprimerPromotionsAffecteesHorsDate(TDateTime ADateDebut, TDateTime ADateFin) override {
        EnTransaction([&] {
            for (Cardinal numero : Relations().TousLesNumeros()) {
                const TypeRelationRessourceEleve relation = *Relations().GetArticle(numero);
                const bool entreeAvant = relation.DateEntree < ADateDebut;
                const bool sortieApres = relation.DateSortie > ADateFin;
                const bool dehors =
                    (relation.DateSortie != 0 && relation.DateSortie < ADateDebut) || relation.DateEntree > ADateFin;
                if (!dehors && (relation.DateEntree == 0 || !entreeAvant) && !sortieApres)
                    continue;
                ExigerDroitMembres(relation.NumeroRessource, dehors);
                if (dehors)
                    RetirerRelation(numero, true);
                else
                    ModifierRelation(numero, entreeAvant ? TDateTime() : relation.DateEntree,
                                     sortieApres ? TDateTime() : relation.DateSortie);
            }
        });
    }

    // Deleting a student takes no other right than that. An internship keeps him, and his photo, so the file goes last.
    void Supprimer(Cardinal ANumero) override {
        ExigerDroit(DroitSupprimerEleve());
        VerifierArticleSupprimable(Xi(), ANumero);
        EnTransaction([&] {
            for (Cardinal relation : Relations().RelationsDeLEleve(ANumero))
                RetirerRelation(relation, false);
            RetirerDesFamilles(Proxies(), Base(), GF_Eleves, ANumero);
            OublierDansLesMessages(Proxies(), GIM_Etudiant, ANumero);
            if (TableauCardinal absences = Base().Xi<TXiAbsenceEleve>().AbsencesDeLEleve(ANumero); !absences.empty())
                GetService<IServiceAbsenceEleve>(Proxies())->SupprimerTableau(absences, OOT_AnnulerSiErreur);
            GetService<IServiceRelationEleveResponsable>(Proxies())->SupprimerTableau(
                Base().Xi<TXiRelationEleveResponsable>().RelationsDeLEleve(ANumero), OOT_AnnulerSiErreur);

            TXiPhoto& photos = Base().Xi<TXiPhoto>();
            TableauCardinal numeros = photos.PhotosDeLEleve(ANumero);
            TableauCardinal fichiers = photos.Valeurs(numeros, &TypePhoto::NumeroFichierExterne);
            for (Cardinal photo : numeros)
                photos.Supprimer(photo);
            Xi().Supprimer(ANumero);
            SupprimerFichiersExternes(Proxies(), Base(), fichiers);
        });
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)
    Ref<IResultat> SupprimerTous(TypeOptionOperationTableau AOption) override {
        return SupprimerTableau(Xi().TousLesNumeros(), AOption);
    }

private:
    // Whoever may delete the resource may also take its members out.
    void ExigerDroitMembres(Cardinal ARessource, bool ARetrait = false) const {
        const TypeGenreRessource genre = Ressources().GetArticleOuErreur(ARessource).Genre;
        ExigerDroit(TServiceRessource::DroitModifier(genre) || (ARetrait && TServiceRessource::DroitSupprimer(genre)));
    }

    // Links follow the students whom two resources share at the same time. These are called once their periods have changed.
    // New ones may be impossible, and then refuse the change.
    template <class Refus>
    void LierSelonEleve(Cardinal AEleve, Cardinal ARessource) {
        const TypeGenreRessource genre = Ressources().GenreRessource(ARessource);
        if (genre != Classe && genre != TD)
            return;
        const TSejoursEleve sejours(Base(), AEleve, ARessource);
        TableauCardinal aLier = Relations().ClassesEtPartiesDeLEleve(AEleve);
        std::erase_if(aLier, [&](Cardinal AAutre) {
            return AAutre == ARessource || TRequetesLiensPartie(Base()).SontLiees(ARessource, AAutre) ||
                   !SuitLesEleves(ARessource, AAutre) || !sejours.Rencontrent({Base(), AEleve, AAutre});
        });
        Integer nombre = 0;
        if (!aLier.empty())
            SousRefus<Refus>([&] {
                GetService<IServiceRessource>(Proxies())->AjouterLiensAvecTableau(aLier, ARessource, nombre,
                                                                                  OOT_AnnulerSiErreur);
            });
    }
    // Inside a class its setting says so; a class itself has no link with its parts.
    bool SuitLesEleves(Cardinal ARessource, Cardinal AAutre) const {
        const TParametresConfiguration& reglages = Base().Parametres<TParametresConfiguration>();
        const Cardinal mere = TRequetesRessources(Base()).RessourceMere(ARessource);
        if (mere != TRequetesRessources(Base()).RessourceMere(AAutre))
            return reglages.LienSelonAutresClasses && reglages.GestionParEleves;
        return mere != ARessource && mere != AAutre && Ressources().GetArticleOuVide(mere).LiensSelonEleves;
    }

    // Of the links to other classes, those without a student go. Inside the class, only those among the given ones do.
    void DelierSelonEleves(Cardinal ARessource, const TableauCardinal& ASuivantes) {
        const TRequetesLiensPartie liens(Base());
        TableauCardinal ailleurs = liens.ListeRessourcesLiees(ARessource, false, true);
        std::erase_if(ailleurs, [&](Cardinal AAutre) {
            return TRequetesEleves(Base()).ExisteEleveCommun(ARessource, AAutre, 0);
        });
        for (Cardinal autre : ailleurs)
            Delier(ARessource, autre);
        for (Cardinal autre : ASuivantes) {
            if (!liens.SontLiesSelonEleves(ARessource, autre))
                Delier(ARessource, autre);
        }
    }
    TableauCardinal PartiesLieesSelonEleves(Cardinal ARessource) const {
        const TRequetesLiensPartie liens(Base());
        TableauCardinal parties = liens.ListeRessourcesLiees(ARessource, true, false);
        std::erase_if(parties, [&](Cardinal AAutre) { return !liens.SontLiesSelonEleves(ARessource, AAutre); });
        return parties;
    }
    // The right to change either resource isn't asked: nobody asked for the link to go.
    void Delier(Cardinal ARessource, Cardinal AAutre) {
        TXiLiensPartie& liens = Base().Xi<TXiLiensPartie>();
        if (Cardinal lien = liens.LienEntreParties(ARessource, AAutre))
            liens.Supprimer(lien);
    }

    // Puts what an action raises under a refusal of that class.
    template <class Refus, class F>
    static void SousRefus(F AAction) {
        try {
            AAction();
        } catch (EResultat& erreur) {
            erreur.AjouterResultatParent(::Creer<Refus>());
            throw;
        }
    }

    TXiRessource& Ressources() const { return Base().Xi<TXiRessource>(); }
    TXiRelationRessourceEleve& Relations() const { return Base().Xi<TXiRelationRessourceEleve>(); }
};
CLASSE_SERVICE(TServiceEleve)
