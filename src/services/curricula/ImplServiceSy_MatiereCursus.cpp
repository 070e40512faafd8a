#include "interfaces/curricula/ServiceSy_MatiereCursus.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/curricula/TableSy_ApportCursus.h"
#include "objects/tables/curricula/TableSy_Cursus.h"
#include "objects/tables/curricula/TableSy_LibelleMatiereCursus.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/curricula/TableSy_MatiereCursus.h"
#include "objects/tables/curricula/TableSy_Module.h"
#include "objects/tables/curricula/TableSy_PersonnalisationCursus.h"
#include "objects/tables/curricula/TableSy_RelationCursusModule.h"
#include "platform/text/Texte.h"
#include "rules/curricula/Requetes_Cursus.h"
#include "services/engine/ServiceSy.h"

struct TServiceMatiereCursus : ServiceSy<IServiceMatiereCursus, TXiMatiereCursus> {
    using ServiceSy::ServiceSy;

    void CreerLibelle(const Chaine& ALibelle, Double AECTS, Cardinal& ANumeroCree) override {
        if (ALibelle.empty())
            Refuser<TResultatBaseCreationImpossible>();
        TypeLibelleMatiereCursus libelle{.Libelle = ALibelle, .ECTS = AECTS};
        ANumeroCree = Libelles().Creer(libelle);
    }

    void CreerPourLElementDuGenre(Cardinal AMatiere, TypeGenreApport AGenre, Cardinal AElement,
                                  TypeNatureApport ANature, Double AECTS, Cardinal ALibelle,
                                  Cardinal& ANumeroCree) override {
        Base().Xi<TXiMatiere>().VerifierExistence(AMatiere);
        Elements(AGenre).VerifierExistence(AElement);
        ExigerDroit(DroitModifierCursus());
        if (TRequetesCursus(Base()).MatiereDansLesCursus(AMatiere, CursusConcernes(AGenre, AElement)))
            Refuser<TResultatBaseMatiereExisteDansCursus>();
        if (ALibelle)
            VerifierLibelleDeLElement(ALibelle, AGenre, AElement);
        TypeMatiereCursus entree{.NumeroMatiere = AMatiere,
                                 .GenreApport = AGenre,
                                 .NumeroElement = AElement,
                                 .Nature = ANature,
                                 .NumeroLibelle = ALibelle,
                                 .ECTS = AECTS};
        ANumeroCree = Xi().Creer(entree);
    }

    Ref<IResultat> AjouterMatieresPourElementsDuGenre(std::span<const Cardinal> AMatieres, TypeGenreApport AGenre,
                                                      std::span<const Cardinal> AElements, TypeNatureApport ANature,
                                                      const Chaine& ALibelle, Double AECTS,
                                                      TypeOptionOperationTableau AOption) override {
        ExigerDroit(DroitModifierCursus());
        if (AMatieres.empty())
            return nullptr;
        TBilanTableau bilan(Elements(AGenre), Creation, AOption);
        for (Cardinal element : AElements) {
            Cardinal libelle = 0, libelleCree = 0, entree = 0;
            if (ANature == NA_AuChoix)
                libelle = LibellePour(AGenre, element, ALibelle, libelleCree);
            try {
                for (Cardinal matiere : AMatieres) {
                    bilan.Ajouter(element, [&] {
                        CreerPourLElementDuGenre(matiere, AGenre, element, ANature, AECTS, libelle, entree);
                    });
                }
            } catch (...) {
                SupprimerLibelleInutilise(libelleCree);
                throw;
            }
            SupprimerLibelleInutilise(libelleCree);
        }
        return bilan.Resultat();
    }

    Ref<IResultat> ModifierMatieresDesLibelles(std::span<const Cardinal> AAjoutees, std::span<const Cardinal> AEnlevees,
                                               TypeGenreApport /*AGenre*/, std::span<const Cardinal> ALibelles,
                                               TypeOptionOperationTableau AOption) override {
        ExigerDroit(DroitModifierCursus());
        if (AAjoutees.empty() && AEnlevees.empty())
            return nullptr;
        TBilanTableau bilan(Base().Xi<TXiMatiere>(), Modification, AOption);
        for (Cardinal libelle : ALibelles) {
            const auto [genre, element] = ElementDuLibelle(libelle);
            for (Cardinal matiere : AAjoutees) {
                Cardinal entree = 0;
                bilan.Ajouter(matiere, [&] {
                    CreerPourLElementDuGenre(matiere, genre, element, NA_AuChoix, 0, libelle, entree);
                });
            }
            for (Cardinal matiere : AEnlevees)
                bilan.Ajouter(matiere, [&] { SupprimerApportDeLElementDuGenreEtMatiere(element, genre, matiere); });
        }
        return bilan.Resultat();
    }

    // Optional subjects that share a label share its copy.
    void DupliquerLesMatieresDeLElementDuGenre(Cardinal ASource, TypeGenreApport AGenre, Cardinal ACopie) override {
        EnTransaction([&] {
            std::map<Cardinal, Cardinal> copies = {{0, 0}};
            for (Cardinal numero : Xi().MatieresDeLElement(ASource, AGenre)) {
                TypeMatiereCursus entree = Xi().GetArticleOuErreur(numero);
                entree.NumeroElement = ACopie;
                if (entree.Nature != NA_AuChoix)
                    entree.NumeroLibelle = 0;
                if (!copies.contains(entree.NumeroLibelle)) {
                    TypeLibelleMatiereCursus libelle = Libelles().GetArticleOuErreur(entree.NumeroLibelle);
                    copies[entree.NumeroLibelle] = Libelles().Creer(libelle);
                }
                entree.NumeroLibelle = copies[entree.NumeroLibelle];
                CopierApports(numero, Xi().Creer(entree));
            }
        });
    }

    void ModifierQuotite(Cardinal ANumero, Cardinal AType, Integer ADuree, Cardinal& ANumeroCree) override {
        ExigerDroit(DroitModifierCursus());
        Cardinal existant = Apports().ApportDeLaMatiereCursus(ANumero, AType);
        TypeApportCursus apport{.NumeroMatiereCursus = ANumero, .NumeroType = AType};
        ANumeroCree = 0;
        if (existant && !ADuree) {
            EnleverApportCursus(existant);
        } else if (existant) {
            apport = Apports().GetArticleOuErreur(existant);
            apport.QuotiteMatiere = ADuree;
            Apports().Modifier(existant, apport);
            ANumeroCree = existant;
        } else if (ADuree) {
            apport.QuotiteMatiere = ADuree;
            ANumeroCree = Apports().Creer(apport);
        }
    }
    Ref<IResultat> ModifierQuotitesPourTableau(std::span<const Cardinal> ANumeros, Cardinal AType, Integer ADuree,
                                               TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, ANumeros, AOption, [&](Cardinal ANumero) {
            Cardinal apport = 0;
            ModifierQuotite(ANumero, AType, ADuree, apport);
        });
    }

    void AvantModification(Cardinal ANumero) {
        ExigerDroit(DroitModifierCursus());
        VerifierArticleModifiable(Xi(), ANumero);
    }
    void ModifierNatureEtECTS(Cardinal ANumero, TypeNatureApport ANature, Double AECTS) override {
        AvantModification(ANumero);
        ModifierChamps(ANumero, [&](TypeMatiereCursus& A) {
            A.Nature = ANature;
            A.ECTS = AECTS;
        });
    }
    Ref<IResultat> ModifierNaturePourTableau(std::span<const Cardinal> ANumeros, TypeNatureApport ANature,
                                             TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, ANumeros, AOption, [&](Cardinal ANumero) {
            AvantModification(ANumero);
            ModifierChamps(ANumero, [&](TypeMatiereCursus& A) { A.Nature = ANature; });
        });
    }
    Ref<IResultat> ModifierECTSPourTableau(std::span<const Cardinal> ANumeros, Double AECTS,
                                           TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, ANumeros, AOption, [&](Cardinal ANumero) {
            AvantModification(ANumero);
            ModifierChamps(ANumero, [&](TypeMatiereCursus& A) { A.ECTS = AECTS; });
        });
    }

    Ref<IResultat> ModifierTableauLibelles(std::span<const Cardinal> ALibelles, const Chaine& ATexte,
                                           TypeGenreApport /*AGenre*/, TypeOptionOperationTableau AOption) override {
        return SurTableau(Libelles(), Modification, ALibelles, AOption,
                          [&](Cardinal ALibelle) { RenommerLibelle(ALibelle, ATexte); });
    }
    Ref<IResultat> ModifierECTSPourTableauLibelles(std::span<const Cardinal> ALibelles, Double AECTS,
                                                   TypeOptionOperationTableau AOption) override {
        return SurTableau(Libelles(), Modification, ALibelles, AOption, [&](Cardinal ALibelle) {
            ExigerDroit(DroitModifierCursus());
            TypeLibelleMatiereCursus libelle = Libelles().GetArticleOuErreur(ALibelle);
            libelle.ECTS = AECTS;
            Libelles().Modifier(ALibelle, libelle);
        });
    }

    void Supprimer(Cardinal ANumero) override {
        VerifierArticleSupprimable(Xi(), ANumero);
        ExigerDroit(DroitModifierCursus());
        EnTransaction([&] {
            Cardinal libelle = Xi().GetArticleOuErreur(ANumero).NumeroLibelle;
            EnleverTableauApportsCursus(Apports().ApportsDeLaMatiereCursus(ANumero), OOT_AnnulerSiErreur);
            Xi().Supprimer(ANumero);
            SupprimerLibelleInutilise(libelle);
        });
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)

    // A label that stays counts as one failure for each of its subjects.
    void SupprimerMatieresPourTableau(std::span<const Cardinal> ANumeros, std::span<const Cardinal> ALibelles,
                                      Integer& ANombreEchecs, TypeOptionOperationTableau AOption) override {
        ExigerDroit(DroitModifierCursus());
        ANombreEchecs = Integer(Echecs(SupprimerTableau(ANumeros, AOption)).size());
        TableauCardinal restants =
            Libelles().Selectionner({ALibelles.begin(), ALibelles.end()}, [](auto&) { return true; });
        Ref<IResultat> bilan = SurTableau(Libelles(), Suppression, restants, AOption,
                                          [&](Cardinal ALibelle) { SupprimerLibelle(ALibelle); });
        for (Cardinal libelle : Echecs(bilan))
            ANombreEchecs += Integer(Xi().MatieresDuLibelle(libelle).size());
    }

    void SupprimerApportsDeLElementDuGenre(TypeGenreApport AGenre, Cardinal AElement,
                                           TypeOptionOperationTableau AOption) override {
        Elements(AGenre).VerifierExistence(AElement);
        SupprimerTableau(Xi().MatieresDeLElement(AElement, AGenre), AOption);
    }
    void SupprimerApportDeLElementDuGenreEtMatiere(Cardinal AElement, TypeGenreApport AGenre,
                                                   Cardinal AMatiere) override {
        Elements(AGenre).VerifierExistence(AElement);
        Supprimer(Xi().MatiereCursusDeLElement(AGenre, AElement, AMatiere));
    }
    Ref<IResultat> SupprimerApportsDeLElementDuGenreEtTableauMatieres(std::span<const Cardinal> AMatieres,
                                                                      Cardinal AElement, TypeGenreApport AGenre,
                                                                      TypeOptionOperationTableau AOption) override {
        return SurTableau(Base().Xi<TXiMatiere>(), Suppression, AMatieres, AOption, [&](Cardinal AMatiere) {
            SupprimerApportDeLElementDuGenreEtMatiere(AElement, AGenre, AMatiere);
        });
    }

    void EnleverApportCursus(Cardinal AApport) override {
        ExigerDroit(DroitModifierCursus());
        VerifierArticleSupprimable(Apports(), AApport);
        EnTransaction([&] {
            auto& personnalisations = Base().Xi<TXiPersonnalisationCursus>();
            SupprimerTous(personnalisations, personnalisations.PersonnalisationsDeLApport(AApport));
            Apports().Supprimer(AApport);
        });
    }
    Ref<IResultat> EnleverTableauApportsCursus(std::span<const Cardinal> AApports,
                                               TypeOptionOperationTableau AOption) override {
        return SurTableau(Apports(), Suppression, AApports, AOption,
                          [&](Cardinal AApport) { EnleverApportCursus(AApport); });
    }

private:
    TXiLibelleMatiereCursus& Libelles() const { return Base().Xi<TXiLibelleMatiereCursus>(); }
    TXiApportCursus& Apports() const { return Base().Xi<TXiApportCursus>(); }
    const TXiClientServeur_& Elements(TypeGenreApport AGenre) const {
        if (AGenre == ApportModule)
            return Base().Xi<TXiModule>();
        return Base().Xi<TXiCursus>();
    }

    // Those that contain the element's subjects.
    TableauCardinal CursusConcernes(TypeGenreApport AGenre, Cardinal AElement) const {
        return AGenre == ApportModule ? Base().Xi<TXiRelationCursusModule>().CursusDuModule(AElement)
                                      : TableauCardinal{AElement};
    }

    static TableauCardinal Echecs(const Ref<IResultat>& ABilan) {
        return ABilan ? ABilan.Exiger<IResultatOperationTableau>()->GetEchecs() : TableauCardinal();
    }

    void VerifierLibelleLibre(const Chaine& ATexte, TypeGenreApport AGenre, Cardinal AElement) const {
        if (TRequetesCursus(Base()).LibelleDansLesCursus(ATexte, CursusConcernes(AGenre, AElement)))
            Refuser<TResultatBaseLibelleMatiereExisteDansCursus>();
    }
    // Its subjects know whether a label is a curriculum's or a module's, whatever a caller says.
    struct TypeElement {
        TypeGenreApport Genre;
        Cardinal Numero;
    };
    TypeElement ElementDuLibelle(Cardinal ALibelle) const {
        const TypeMatiereCursus& porteuse =
            Xi().GetArticleOuVide(Xi().ParLibelle.Chercher({.NumeroLibelle = ALibelle}));
        return {porteuse.GenreApport, porteuse.NumeroElement};
    }
    // A label belongs to the element of its subjects, or to nobody yet.
    void VerifierLibelleDeLElement(Cardinal ALibelle, TypeGenreApport AGenre, Cardinal AElement) const {
        const auto [genre, element] = ElementDuLibelle(ALibelle);
        if (!element)
            return VerifierLibelleLibre(Libelles().GetArticleOuErreur(ALibelle).Libelle, AGenre, AElement);
        if (genre != AGenre || element != AElement)
            Refuser<TResultatBaseLibelleMatiereExisteDansCursus>();
    }
    Cardinal LibellePour(TypeGenreApport AGenre, Cardinal AElement, const Chaine& ATexte, Cardinal& ACree) {
        if (Cardinal existant = TRequetesCursus(Base()).LibelleAuChoixDeLElement(AElement, AGenre, ATexte))
            return existant;
        VerifierLibelleLibre(ATexte, AGenre, AElement);
        CreerLibelle(ATexte, 0, ACree);
        return ACree;
    }
    void RenommerLibelle(Cardinal ALibelle, const Chaine& ATexte) {
        ExigerDroit(DroitModifierCursus());
        TypeLibelleMatiereCursus libelle = Libelles().GetArticleOuErreur(ALibelle);
        if (ComparerSansCasse(libelle.Libelle, ATexte) == 0)
            return;
        const auto [genre, element] = ElementDuLibelle(ALibelle);
        if (genre == ApportModule && TRequetesCursus(Base()).LibelleDansLeModule(ATexte, element))
            Refuser<TResultatBaseLibelleMatiereExisteDansCursus>();
        VerifierLibelleLibre(ATexte, genre, element);
        libelle.Libelle = ATexte;
        Libelles().Modifier(ALibelle, libelle);
    }

    // With all its subjects, of which the last one takes it along.
    void SupprimerLibelle(Cardinal ALibelle) {
        VerifierArticleSupprimable(Libelles(), ALibelle);
        EnTransaction([&] {
            SupprimerTableau(Xi().MatieresDuLibelle(ALibelle), OOT_AnnulerSiErreur);
            SupprimerLibelleInutilise(ALibelle);
        });
    }
    void SupprimerLibelleInutilise(Cardinal ALibelle) {
        if (Libelles().Existe(ALibelle) && Xi().MatieresDuLibelle(ALibelle).empty())
            Libelles().Supprimer(ALibelle);
    }

    void CopierApports(Cardinal ASource, Cardinal ACopie) {
        for (Cardinal numero : Apports().ApportsDeLaMatiereCursus(ASource)) {
            TypeApportCursus apport = Apports().GetArticleOuErreur(numero);
            apport.NumeroMatiereCursus = ACopie;
            Apports().Creer(apport);
        }
    }
};
CLASSE_SERVICE(TServiceMatiereCursus)
