#include "netbase/engine/NetBase.h"
#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetTable.h"
#include "netbase/tables/resources/AnciennesRessources.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"
#include "serialisation/types/DictionnaireConvertisseurs.h"

struct TXiCursus;

// One record has the fields of every genre, and each genre uses its own.
struct TNetRessource : NetTable<TypeRessource> {
    static TChampsNet Professeurs(Elements AElements) { return Pour("Genre", {Professeur}, AElements); }
    static TChampsNet Salles(Elements AElements) { return Pour("Genre", {Salle}, AElements); }
    static TChampsNet Publics(Elements AElements) { return Pour("Genre", {Groupe, Classe, TD, Option}, AElements); }

    static Cardinal CalendrierParDefaut(const TBaseXi& ABase) {
        return ABase.Xi<TXiCalendrier>().CalendrierParDefaut();
    }
    static Cardinal SiteParDefaut(const TBaseXi& ABase) { return ABase.Xi<TXiSite>().SiteParDefaut(SitePourSalle); }
    static Cardinal StatutParDefaut(const TBaseXi& ABase) {
        constexpr Double RapportDuStatutPEG = 4887;
        return ABase.Xi<TXiStatutProfesseur>().StatutDeRapportLePlusProche(RapportDuStatutPEG);
    }

    // clang-format off
    Champs Limites{"EstPublie", Pour("Genre", {TD}, {"HorsEnseignement"}), "MaxHeuresJour", "MaxHeuresHebdo", "DomaineModifie"};
    Champs Quotites{"QuotiteService", "QuotiteT1", "QuotiteT1MaxHebdo", "QuotiteT1MaxCycle", "QuotiteT2", "QuotiteT3",
        "NombreMoisDeTravail", "QuotiteMensuelle"};
    Champs Statut{IdentDe("NumeroCivilite", Table<TXiCivilite>, ReglesProprietaire),
        IdentDe("NumeroStatut", Table<TXiStatutProfesseur>, {.Lecture = Facultatif.Sinon(StatutParDefaut), .Ecriture = Facultatif})};
    Champs Jours{"JoursParAnMaximum", "JoursParSemaineMaximum", "DemiJoursParSemaineMaximum"};
    Champs Calendrier{IdentDe("NumeroCalendrier", Table<TXiCalendrier>, {.Lecture = Obligatoire.Sinon(CalendrierParDefaut), .Ecriture = Facultatif})};
    Champs Site{IdentDe("NumeroSite", Table<TXiSite>, Obligatoire.Sinon(SiteParDefaut))};

    // From 8.0.0 on.
    Champs Noms{"Identifiant", "IdentifiantCAS", "Nom", "Code", SansChamp<Integer>("TauxOccupation"), "EffectifSaisi"};
    Champs AvantAdresse{Limites, IdentDe("Proprietaire", Table<TXiCopieUtilisateur>, ReglesProprietaire), En4Octets("Genre"),
        Professeurs({Quotites, En4Octets("ModeCalculHS"), Statut, "MotDePasse", "Prenom", "Email", "NomJF"})};
    Champs ApresAdresse{
        Professeurs({"Telephone.Fixe", Indicatif("Telephone.Portable.Indicatif"), "Telephone.Portable.Numero", "InfoNaissance"}),
        Publics({Calendrier, "LiensSelonEleves"}), Salles({"NombreSalles", En4Octets("Protection"), Site})};
    Champs Debut{"Ident", "IdentifiantConnexion", Noms, AvantAdresse, Professeurs({Adresse("Adresse")}), ApresAdresse};
    Champs Fin{Professeurs({Jours, "AvecReceptionSMS", "AvecReceptionEMAIL"}), Salles({"AccessibleALAReservation"})};
    Champs Debut8{"Ident", Noms, SansChamp<Cardinal>("EffectifCalcule"), AvantAdresse};
    Champs Fin8{ApresAdresse, SansChamp<Chaine>("EmailResponsable"), Professeurs({Jours, "AvecReceptionSMS"}),
        Salles({"AccessibleALAReservation"})};

    // Before.
    Champs Debut7{"Ident", Ansi("Identifiant", 80), Ansi("Nom", 30), Ansi("Code", 16), SansChamp<Cardinal>("IdentPartition"),
        SansChamp<Integer>("TauxOccupation"), "EffectifSaisi", SansChamp<Cardinal>("EffectifCalcule"),
        SansChamp<Cardinal>("Famille"), Limites, AncienLogin("Proprietaire"), "Genre",
        Professeurs({Quotites, "ModeCalculHS", Statut, Ansi("MotDePasse", 30), Ansi("Prenom", 30), Ansi("Email", 50),
            Ansi("NomJF", 30), AdresseAvant8_0_0("Adresse"), Ansi("Telephone.Fixe", 20)})};
    Champs Fin7{Professeurs({Ansi("Telephone.Portable.Numero", 20), "InfoNaissance"}),
        Publics({Calendrier}), SansChamp<Cardinal>("IdentCursus"), Publics({"LiensSelonEleves"}),
        Salles({"NombreSalles", "Protection", Site}), SansChamp<TypeChaineCourte50Ansi>("EmailResponsable"), Professeurs({Jours})};

    Forme Courante{*this, 210, {Debut, Fin, Publics({"Couleur"}), IdentDe("CoutHoraireDefaut", Table<TXiCoutHoraire>, ReglesProprietaire)}};
    Forme Avant10_0_0{*this, Avant(10, 0, 0), 206, {Debut, SansChamp<Chaine>("EmailResponsable"), Fin}};
    Forme Avant9_0_0{*this, Avant(9, 0, 0), 205, {Debut8, Professeurs({Adresse("Adresse")}), Fin8}};
    Forme Avant8_0_5{*this, Avant(8, 0, 5), 201, {Debut8, Professeurs({AdresseAvant8_0_5("Adresse")}), Fin8}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 678, {Debut7, Professeurs({IndicatifAnsi("Telephone.Portable.Indicatif")}), Fin7,
        Professeurs({"AvecReceptionSMS"})}};
    Forme Avant7_0_2{*this, Avant(7, 0, 2), 656, {Debut7, Professeurs({Vaut("Telephone.Portable.Indicatif", u"+33")}), Fin7}};

    Sql Export{*this, "SYV_RESSOURCE",
        {{"IDENT", "Ident", NonNul}, {"IDENTIFIANTCONNEXION", "IdentifiantConnexion", 80}, {"IDENTIFIANT", "Identifiant", 80},
         {"IDENTIFIANTCAS", "IdentifiantCAS", 80}, {"NOM", "Nom", 30}, {"CODE", "Code", 16},
         {"TAUXOCCUPATION", Stockee{"TauxOccupation"}}, {"EFFECTIFSAISI", "EffectifSaisi"}, {"ESTPUBLIE", "EstPublie"},
         {"HORSENSEIGNEMENT", "HorsEnseignement"}, {"MAXHEURESJOUR", "MaxHeuresJour"}, {"MAXHEURESHEBDO", "MaxHeuresHebdo"},
         {"DOMAINEMODIFIE", "DomaineModifie"}, {"IDENTPROPRIETAIRE", "Proprietaire", CleEtrangere("FK_RESSOURCEPROPRIETAIRE")},
         {"GENRE", "Genre", 50}, {"QUOTITESERVICE", "QuotiteService"}, {"QUOTITET1", "QuotiteT1"},
         {"QUOTITET1MAXHEBDO", "QuotiteT1MaxHebdo"}, {"QUOTITET1MAXCYCLE", "QuotiteT1MaxCycle"}, {"QUOTITET2", "QuotiteT2"},
         {"QUOTITET3", "QuotiteT3"}, {"NOMBREMOISDETRAVAIL", "NombreMoisDeTravail"}, {"QUOTITEMENSUELLE", "QuotiteMensuelle"},
         {"MODECALCULHS", "ModeCalculHS", 50}, {"IDENTCIVILITE", "NumeroCivilite", CleEtrangere("FK_RESSOURCECIVILITE")},
         {"IDENTSTATUT", "NumeroStatut", CleEtrangere("FK_RESSOURCESTATUT")},
         {"PRENOM", "Prenom", 30}, {"EMAIL", "Email", 60}, {"NOMJF", "NomJF", 30},
         {"ADRESSE1", "Adresse.Adresse1", 60}, {"ADRESSE2", "Adresse.Adresse2", 60}, {"ADRESSE3", "Adresse.Adresse3", 60},
         {"ADRESSE4", "Adresse.Adresse4", 60}, {"CODEPOSTAL", "Adresse.CodePostal", 5},
         {"IDENTLIEU", "Adresse.Ville", CleEtrangere("FK_RESSOURCELIEU")},
         {"IDENTPAYS", "Adresse.NumeroPays", CleEtrangere("FK_RESSOURCEPAYS")},
         {"IDENTPROVINCE", "Adresse.NumeroProvince", CleEtrangere("FK_RESSOURCEPROVINCE")},
         {"TELEPHONEFIXE", "Telephone.Fixe", 20}, {"TELEPHONEPORTABLEINDICATIF", "Telephone.Portable.Indicatif", 20},
         {"TELEPHONEPORTABLENUMERO", "Telephone.Portable.Numero", 20}, {"INFONAISSANCEDATE", "InfoNaissance.Date"},
         {"IDENTCALENDRIER", "NumeroCalendrier", CleEtrangere("FK_RESSOURCECALENDRIER")},
         {"LIENSSELONELEVES", "LiensSelonEleves"}, {"NOMBRESALLES", "NombreSalles", EnCardinal}, {"PROTECTION", "Protection", 50},
         {"IDENTSITE", "NumeroSite", CleEtrangere("FK_RESSOURCESITE")}, {"JOURSPARANMAXIMUM", "JoursParAnMaximum"},
         {"JOURSPARSEMAINEMAXIMUM", "JoursParSemaineMaximum"}, {"DEMIJOURSPARSEMAINEMAXIMUM", "DemiJoursParSemaineMaximum"},
         {"AVECRECEPTIONSMS", "AvecReceptionSMS"}, {"AVECRECEPTIONEMAIL", "AvecReceptionEMAIL"},
         {"ACCESSIBLEALARESERVATION", "AccessibleALAReservation"}, {"COULEUR", "Couleur", EnCouleur},
         {"IDENTCOUTDEFAUT", "CoutHoraireDefaut", CleEtrangere("FK_RESSOURCECOUTHORAIRE")}},
        {ClePrimaire("PK_SYV_RESSOURCE"), IndexNonUnique("IX_SYV_RESSOURCE", {"GENRE", "NOM", "PRENOM", "CODE"}),
         DernieresCles({"FK_RESSOURCEPROPRIETAIRE", "FK_RESSOURCECOUTHORAIRE"})}};
    // clang-format on

    const TXiRessource* Ressources = nullptr;
    Ref<TInfosConversionAvant8> InfosConversion;
    void ApresLiaison() override {
        Ressources = &Xi<TXiRessource>();
        TDictionnaireConvertisseurs* convertisseurs = NetBase().GetConvertisseurs();
        if (!convertisseurs || !LitAuPlus(Avant8_0_0))
            return;
        InfosConversion = Creer<TInfosConversionAvant8>(Base());
        convertisseurs->AjouterTranslateur(IConversionPartitions::NomConvertisseur, InfosConversion);
    }

    // A modification too starts again from the defaults of the genre.
    void AvantLecture(TypeRessource& ARessource, LectureArticle& ALecture) override {
        Ressources->InitialiserRessource(ARessource, ALecture.Valeur<TypeGenreRessource>("Genre"));
    }

    void ApresLecture(TypeRessource& ARessource, LectureArticle& ALecture) override {
        if (ARessource.Genre != Professeur)
            ARessource.Prenom = ALecture.Texte("Prenom");
        else if (LitAuPlus(Avant9_0_0))
            ARessource.IdentifiantConnexion = Ressources->IdentifiantConnexionDisponible(ARessource.Nom);
    }

    void ConvertirGrilleHoraire(TypeRessource& ARessource, const TConversionGrille& AGrille) override {
        ARessource.MaxHeuresJour = std::min(AGrille.EnPlaces(ARessource.MaxHeuresJour), AGrille.Cible.PlacesParJour);
        ARessource.MaxHeuresHebdo =
            std::min(AGrille.EnPlaces(ARessource.MaxHeuresHebdo), AGrille.Cible.NbPlacesGrille());
        if (ARessource.Genre != Professeur)
            return;
        Integer jours = AGrille.Cible.JoursOuvres.Count();
        ARessource.JoursParSemaineMaximum = std::min(ARessource.JoursParSemaineMaximum, jours);
        ARessource.DemiJoursParSemaineMaximum = std::min(ARessource.DemiJoursParSemaineMaximum, 2 * jours);
    }

    void ApresRangement(Cardinal ANumero, const TypeRessource& ARessource, LectureArticle& ALecture) override {
        if (LitAuPlus(Avant8_0_0) && TypeListeGenreRessource{Classe, TD, Option}.Contient(ARessource.Genre)) {
            Cardinal cursus = NumeroDe("IdentCursus", Table<TXiCursus>, Facultatif.Sinon(0), ALecture);
            ConvertirPourCursusAvant8(Base(), cursus, ANumero, ARessource.NumeroCalendrier);
        }
        if (Cardinal partition = InfosConversion ? ALecture.Valeur<Cardinal>("IdentPartition") : 0)
            InfosConversion->AjouterLien(ARessource.Ident, partition);
        if (LitAuPlus(Avant10_0_0))
            CreerLogisticiensDepuisEmails(Base(), ALecture.Texte("EmailResponsable"), ANumero);
    }
};
CLASSE_NET_TABLE(TNetRessource, TXiRessource, "RESSOURCE")
