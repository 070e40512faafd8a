// How resources come into being, with all that belongs to them: one by one, as a copy, or by the dozen.
#include "interfaces/curricula/ServiceSy_RessourceCursus.h"
#include "interfaces/resources/ServiceSy_Famille.h"
#include "interfaces/resources/ServiceSy_Partition.h"
#include "interfaces/resources/ServiceSy_Professeur.h"
#include "interfaces/resources/ServiceSy_Salle.h"
#include "interfaces/resources/ServiceSy_TD.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/parameters/ParametresSy_IndispoParDefaut.h"
#include "objects/tables/curricula/TableSy_RessourceCursus.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "objects/tables/resources/TableSy_LibelleClasse.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_RelationFamille.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"
#include "platform/text/Nombres.h"
#include "rules/curricula/SupDocumentJoint.h"
#include "rules/resources/Requetes_Classes.h"
#include "rules/resources/Requetes_Ressources.h"
#include "services/engine/MotsDePasse.h"
#include "services/resources/ImplServiceSy_Ressource.h"

namespace {

constexpr Integer TailleNom = 30;
constexpr Integer TailleCode = 16;
constexpr Integer EssaisDeCopie = 100;

Chaine Couper(const Chaine& ATexte, Integer ATaille) {
    return ATexte.substr(0, std::size_t(std::max(ATaille, 0)));
}

// What a pattern makes of a number: "TD ##" gives "TD 07".
struct Motif {
    Chaine Texte;

    std::size_t Place() const { return Texte.find(u"##"); }
    bool ANumero() const { return Place() != Chaine::npos; }
    Chaine Avec(Integer ANumero) const { return Chaine(Texte).replace(Place(), 2, EnTexte(ANumero)); }
    static Chaine EnTexte(Integer ANumero) { return Formater(u"%.2d", ANumero); }
};

Chaine NomDePartie(const Motif& AMotif, Integer ANumero) {
    if (!AMotif.ANumero()) {
        Chaine numero = Motif::EnTexte(ANumero);
        return numero + Couper(AMotif.Texte, TailleNom - Integer(numero.size()));
    }
    Chaine nom = AMotif.Avec(ANumero);
    if (ANumero >= 100 && nom.size() > TailleNom)
        Refuser<TResultatBaseCreationImpossible>();
    return nom;
}

}  // namespace

void TServiceRessource::CreerRessource(TypeGenreRessource AGenre, const Chaine& ACode, const Chaine& ANom,
                                       const Chaine& APrenom, Cardinal ANumeroPartition, Boolean ACreerRelationsTDs,
                                       Integer AEffectif, Integer AApportAnnuel, Cardinal& ANumeroCree) {
    ANumeroCree = 0;
    const bool estPartie = Parties.Contient(AGenre);
    if (ANom.empty())
        Refuser<TResultatBaseCreationImpossible>();
    ExigerDroit(DroitCreer(AGenre));
    if (estPartie && !ANumeroPartition)
        Refuser<TResultatBaseCreationImpossible>();
    VerifierArticleOuZero<TXiPartition>(ANumeroPartition);

    TypeRessource ressource;
    Xi().InitialiserRessource(ressource, AGenre);
    ressource.Code = ACode;
    ressource.Nom = ANom;
    ressource.Prenom = APrenom;
    if (ExisteSemblable(ressource, estPartie ? ANumeroPartition : 0, 0))
        Refuser<TResultatBaseCreationImpossible>();
    if (AGenre == Classe || AGenre == Salle)
        ressource.EffectifSaisi = AEffectif;
    if (ClassesEtParties.Contient(AGenre))
        ressource.NumeroCalendrier = CalendrierDe(AGenre, ANumeroPartition);
    if (AGenre == Professeur) {
        if (!Base().Parametres<TParametresConfiguration>().ActivationCFA)
            ressource.QuotiteService = AApportAnnuel;
        ressource.IdentifiantConnexion = Xi().IdentifiantConnexionDisponible(ANom);
        ressource.MotDePasse = TMotsDePasse::Tirer(Base());
    }

    Cardinal numero = 0;
    EnTransaction([&] {
        Cardinal annexe = 0;
        numero = Xi().Creer(ressource);
        if (estPartie) {
            TypeRelationRessourcePartition relation{.NumeroRessource = numero, .NumeroPartition = ANumeroPartition};
            Base().Xi<TXiRelationRessourcePartition>().Creer(relation);
        }
        if (AGenre == Professeur)
            GetService<IServiceProfesseur>(Proxies())->AjouterQuotites(numero, annexe);
        else if (AGenre == Salle)
            GetService<IServiceSalle>(Proxies())->AjouterLibelleSalle(numero, {}, true, annexe);
        else if (ClassesEtParties.Contient(AGenre))
            AjouterLibelleClasse(numero, {}, true, annexe);
        InitialiserDisponibilitesParDefaut(numero);
        if (AGenre == Classe)
            GetService<IServicePartition>(Proxies())->Creer({}, numero, annexe);
        CreerRelationRessources(numero, numero, annexe);
        if (estPartie)
            RattacherALaClasse(numero, ANumeroPartition, ACreerRelationsTDs);
    });
    ANumeroCree = numero;
}

// A part follows that of its class.
Cardinal TServiceRessource::CalendrierDe(TypeGenreRessource AGenre, Cardinal APartition) const {
    if (!Parties.Contient(AGenre))
        return Base().Xi<TXiCalendrier>().CalendrierParDefaut();
    Cardinal classe = Base().Xi<TXiPartition>().GetArticleOuErreur(APartition).NumeroClasse;
    return Xi().GetArticleOuVide(classe).NumeroCalendrier;
}

void TServiceRessource::InitialiserDisponibilitesParDefaut(Cardinal ANumero) {
    const auto& parDefaut = Base().Parametres<TParametresIndispoParDefaut>();
    const TypeGenreRessource genre = GenreDe(ANumero);
    auto ajouter = [&](TypeGenreDisponibilite AGenre, const TypeEnsembleInteger& APlaces) {
        if (APlaces.Count())
            Disponibilites().Ajouter(ANumero, AGenre, PlagesDesPlaces(APlaces), DomaineAnnee);
    };
    ajouter(GRDisponibilite, parDefaut.IndisponibilitesParDefaut(genre));
    ajouter(GRVoeu, parDefaut.VoeuxParDefaut(genre));
}

// Students may be in TDs of several partitions, so each TD is linked with those of the others.
void TServiceRessource::RattacherALaClasse(Cardinal APartie, Cardinal APartition, bool ACreerRelationsTDs) {
    Cardinal classe = Base().Xi<TXiPartition>().GetArticleOuErreur(APartition).NumeroClasse;
    Cardinal relation = 0;
    CreerRelationRessources(classe, APartie, relation);
    if (ACreerRelationsTDs && GenreDe(APartie) == TD) {
        TableauCardinal autres;
        for (Cardinal partie : TRequetesClasses(Base()).ListePartiesDeLaClasse(classe)) {
            if (GenreDe(partie) == TD && PartitionDe(partie) != APartition)
                autres.push_back(partie);
        }
        Integer nbLiens = 0;
        AjouterLiensAvecTableau(autres, APartie, nbLiens, OOT_AnnulerSiErreur);
    }
    RecolorerPartitionsDeClasse(classe);
}

void TServiceRessource::AjouterLibelleClasse(Cardinal ANumero, const Chaine& ALibelle, Boolean APourCreation,
                                             Cardinal& ANumeroCree) {
    TypeGenreRessource genre = ExigerGenre(ANumero, ClassesEtParties);
    ExigerDroit(APourCreation ? DroitCreer(genre) : DroitModifier(genre));
    TXiLibelleClasse& libelles = Base().Xi<TXiLibelleClasse>();
    ANumeroCree = libelles.LibelleDeLaClasse(ANumero);
    TypeLibelleClasse libelle = libelles.GetArticleOuVide(ANumeroCree);
    libelle.NumeroClasse = ANumero;
    libelle.NomComplet = ALibelle;
    if (ANumeroCree)
        libelles.Modifier(ANumeroCree, libelle);
    else
        ANumeroCree = libelles.Creer(libelle);
}

void TServiceRessource::EffacerLibelleClasse(Cardinal ANumero) {
    ExigerDroit(DroitModifier(ExigerGenre(ANumero, ClassesEtParties)));
    TXiLibelleClasse& libelles = Base().Xi<TXiLibelleClasse>();
    if (Cardinal libelle = libelles.LibelleDeLaClasse(ANumero))
        libelles.Supprimer(libelle);
}

// The copy of a class takes another name. That of a part keeps its own, in another partition.
void TServiceRessource::Dupliquer(Cardinal ANumero, Cardinal ANumeroPartition, Cardinal& ANumeroCree) {
    ANumeroCree = 0;
    TypeGenreRessource genre = ExigerGenre(ANumero, ClassesEtParties);
    ExigerDroit(DroitCreer(genre));
    const TypeRessource source = *Xi().GetArticle(ANumero);
    TypeRessource copie = source;
    if (genre == Classe) {
        TNomCopie noms(source.Nom, TailleNom, EssaisDeCopie, true);
        do {
            if (noms.NombreMaximalEssaiAtteint())
                Refuser<TResultatBaseCreationImpossible>();
            copie.Nom = noms.ProchainNomDestination();
        } while (ExisteSemblable(copie, 0, 0));
    }

    Cardinal numero = 0;
    EnTransaction([&] {
        Cardinal annexe = 0;
        CreerRessource(genre, source.Code, copie.Nom, source.Prenom, ANumeroPartition, true, 0, 0, numero);
        Disponibilites().Supprimer(numero);  // those that every new class gets
        Disponibilites().Copier(ANumero, numero);
        ModifierChamps(numero, [&](TypeRessource& A) {
            A.MaxHeuresJour = source.MaxHeuresJour;
            A.MaxHeuresHebdo = source.MaxHeuresHebdo;
            A.EffectifSaisi = source.EffectifSaisi;
            A.HorsEnseignement = source.HorsEnseignement;
            A.NumeroCalendrier = source.NumeroCalendrier;
            A.LiensSelonEleves = source.LiensSelonEleves;
            A.Couleur = source.Couleur;
        });
        const TXiLibelleClasse& libelles = Base().Xi<TXiLibelleClasse>();
        AjouterLibelleClasse(numero, libelles.GetArticleOuVide(libelles.LibelleDeLaClasse(ANumero)).NomComplet, true,
                             annexe);
        for (Cardinal sousFamille : Base().Xi<TXiRelationFamille>().SousFamillesDeLElement(ANumero, GF_Classes))
            GetService<IServiceFamille>(Proxies())->AjouterSousFamilleAElement(sousFamille, GF_Classes, numero, annexe);
        if (Base().Xi<TXiRessourceCursus>().NombreCursusDeLaRessource(ANumero))
            GetService<IServiceRessourceCursus>(Proxies())->AffecterLesCursusDeLaRessource(ANumero, numero,
                                                                                           OOT_ContinuerSiErreur);
        if (genre == Classe) {
            for (Cardinal partition : Base().Xi<TXiPartition>().PartitionsDeLaClasse(ANumero))
                GetService<IServicePartition>(Proxies())->DupliquerPourLaClasse(partition, numero, annexe);
            RecolorerPartitionsDeClasse(numero);
        }
    });
    ANumeroCree = numero;
}

Ref<IResultat> TServiceRessource::CreationAutomatiqueTDOptions(
    Boolean AAvecCodePromo, Boolean AAvecNomPromo, Boolean AAvecNomPartition, Boolean AHorsDecomptesHoraires,
    const Chaine& AModeLeCode, const Chaine& AModeLeNom, Integer ANombreACreer,
    std::span<const Cardinal> ATableauPartitions, Boolean ACreerTD, Integer ATailleMaxDiplEtPart,
    TypeOptionOperationTableau AOption, TableauCardinal& ATableauResultat) {
    // Each partition as many times as it gets a part.
    TableauCardinal aCreer;
    for (Cardinal partition : ATableauPartitions)
        aCreer.insert(aCreer.end(), std::size_t(std::max(ANombreACreer, 0)), partition);

    TypeEnsembleCardinal crees;
    Cardinal precedente = 0;
    Integer numero = 0;
    auto creerUne = [&](Cardinal APartition) {
        if (std::exchange(precedente, APartition) != APartition)
            numero = 0;
        const TypePartition partition = Base().Xi<TXiPartition>().GetArticleOuErreur(APartition);
        const TypeRessource classe = Xi().GetArticleOuErreur(partition.NumeroClasse);
        Motif nom{AModeLeNom}, code{AModeLeCode};
        if (ACreerTD && AAvecNomPartition)
            nom.Texte = Couper(partition.Nom, ATailleMaxDiplEtPart) + u' ' + nom.Texte;
        if (AAvecNomPromo)
            nom.Texte = Couper(classe.Nom, ATailleMaxDiplEtPart) + u' ' + nom.Texte;
        if (AAvecCodePromo)
            code.Texte = Couper(classe.Code, TailleCode - 1 - Integer(code.Texte.size())) + u' ' + code.Texte;

        Chaine nomPartie;
        do {
            nomPartie = NomDePartie(nom, ++numero);
        } while (TRequetesClasses(Base()).ExistePartieNommee(nomPartie, APartition));
        Cardinal cree = 0;
        EnTransaction([&] {
            CreerRessource(ACreerTD ? TD : Option, code.ANumero() ? code.Avec(numero) : code.Texte, nomPartie, {},
                           APartition, true, 0, 0, cree);
            if (ACreerTD && AHorsDecomptesHoraires)
                GetService<IServiceTD>(Proxies())->ModifierHorsEnseignement(cree, true);
        });
        crees.Add(cree);
    };
    Ref<IResultat> resultat = SurTableau(Base().Xi<TXiPartition>(), Modification, aCreer, AOption, creerUne);
    ATableauResultat = TableauCardinal(crees.begin(), crees.end());
    return resultat;
}
