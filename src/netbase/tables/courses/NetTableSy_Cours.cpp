/*
 * Reads, writes and exports courses, and moves them to another time grid. Four layouts share
 * groups of fields, so a change to a group such as Placement or Fin reaches each layout that uses
 * it. ApresLecture completes what a layout didn't hold. On a grid change ConvertirGrilleHoraire
 * converts the duration, lets Replacer look for the same moment in the new grid, notes the result
 * in TDonneePourConversionGrilleHoraire and then leaves the course without a place. AvantEcriture
 * refuses courses that are local.
 */
#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetTable.h"
#include "netbase/lifecycle/SupDonneePourConversionGrilleHoraire.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_Ponderation.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "serialisation/results/NetException.h"

TEXTE_TRADUISIBLE(NetTableSy_Cours, CoursLocal, u"Cours local");

struct TNetCours : NetTable<TypeCours> {
    // The number is set by AssurerArticlesPermanents of the weightings, and is 0 if the unit
    // weighting wasn't found and couldn't be created.
    static Cardinal PonderationUnite(const TBaseXi& ABase) { return ABase.Xi<TXiPonderation>().NumeroPonderationUnite; }
    static Cardinal TypologieAucune(const TBaseXi& ABase) {
        return ABase.Xi<TXiTypologieCours>().NumeroTypologieAucune;
    }
    // TjsPose didn't exist.
    static TypeEtatCours EtatAvant10_0_0(Byte AEtat) {
        // The old byte is an index here: 0 gives EnEchec, 2 gives Pose, and 4 or more gives
        // NonPlacable.
        static constexpr TypeEtatCours Etats[] = {EnEchec, Impose, Pose, APoser};
        return AEtat < std::size(Etats) ? Etats[AEtat] : NonPlacable;
    }
    static TChampsNet Modifiant(NomChampCardinal<TypeCours> AChamp, NomChamp<TypeCours> AGenre) {
        return IdentSelon(AChamp, AGenre, {Table<TXiCopieUtilisateur>, Table<TXiRessource>}, ReglesProprietaire);
    }

    // clang-format off
    static constexpr ReglesIdent ReglesPonderation{.Lecture = Obligatoire.Sinon(PonderationUnite), .Ecriture = Obligatoire};

    // Reading is more lenient than writing here: a subject, weighting or typology that can't be
    // found is replaced on reading by the value in Sinon.
    Champs Placement{"DomaineCours", "DomainePotentiel", "CoursMobile", "Compactabilite", "Fractionnement",
        "Place", "Duree", "NombreSemaines",
        IdentDe("NumeroMatiere", Table<TXiMatiere>, {.Lecture = Obligatoire.Sinon(0), .Ecriture = Obligatoire}),
        IdentDe("NumeroPonderation", Table<TXiPonderation>, ReglesPonderation),
        IdentDe("NumeroPonderationT2", Table<TXiPonderation>, ReglesPonderation),
        IdentDe("NumeroTypologie", Table<TXiTypologieCours>, {.Lecture = Facultatif.Sinon(TypologieAucune), .Ecriture = Facultatif})};
    Champs Aspect{
        IdentDe("NumeroRegroupement", Table<TXiRegroupementCours>, {.Lecture = Facultatif.Sinon(0), .Ecriture = Facultatif}),
        SansChamp<TypeRaisonEchec>("RaisonEchec"), "Couleur"};
    Champs Memo{IdentDe("NumeroMemo", Table<TXiMemoCours>, Facultatif), "EffectifCours"};
    Champs Propriete{"Protection", IdentDe("Proprietaire", Table<TXiCopieUtilisateur>, ReglesProprietaire), Memo};
    Champs Auteurs{"GenreCreateur", Modifiant("Createur", "GenreCreateur"),
        "GenreDernierModifiant", Modifiant("DernierModifiant", "GenreDernierModifiant")};
    Champs Fin{"DateModif", "DerniereModif", IdentDe("NumeroSite", Table<TXiSite>, Facultatif),
        "StatusExportationVindalor", "RespecterPauses"};
    Champs AncienDebut{"Ident", "ParenteCours", Converti<Byte>("Etat", EtatAvant10_0_0), Placement};

    Forme Courante{*this, 104, {"Ident", "ParenteCours", "Etat", Placement, Aspect, Propriete, Auteurs, Fin, "AppelOblig"}};
    Forme Avant10_0_0{*this, Avant(10, 0, 0), 104, {AncienDebut, Aspect, Propriete, Auteurs, Fin, "AppelOblig"}};
    Forme Avant9_0_0{*this, Avant(9, 0, 0), 98, {AncienDebut, Aspect, Propriete,
        IdentDe("DernierModifiant", Table<TXiCopieUtilisateur>, ReglesProprietaire), Fin, "AppelOblig"}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 166, {AncienDebut, SansChamp<Cardinal>("IdentFamille"), Aspect,
        SansChamp<Byte>("Familles"), "Protection", AncienLogin("Proprietaire"), Memo, AncienLogin("DernierModifiant"),
        Fin, Vaut("AppelOblig", false)}};

    Sql Export{*this, "SYV_COURS",
        {{"IDENT", "Ident", NonNul}, {"PARENTECOURS", "ParenteCours", 50}, {"ETAT", "Etat", 50},
         {"DOMAINECOURS", "DomaineCours"}, {"DOMAINEPOTENTIEL", "DomainePotentiel"}, {"COURSMOBILE", "CoursMobile"},
         {"COMPACTABILITE", "Compactabilite", 255}, {"FRACTIONNEMENT", "Fractionnement", 50},
         {"PLACE", "Place"}, {"DUREE", "Duree"}, {"NOMBRESEMAINES", "NombreSemaines"},
         {"IDENTMATIERE", "NumeroMatiere", NonNul, CleEtrangere("FK_COURSMATIERE")},
         {"IDENTPONDERATION", "NumeroPonderation", NonNul, CleEtrangere("FK_COURSPONDERATION")},
         {"IDENTPONDERATIONT2", "NumeroPonderationT2", NonNul, CleEtrangere("FK_COURSPONDERATIONT2")},
         {"IDENTTYPOLOGIE", "NumeroTypologie", NonNul, CleEtrangere("FK_COURSTYPOLOGIE")},
         {"IDENTREGROUPEMENT", "NumeroRegroupement", CleEtrangere("FK_COURSREGROUPEMENT")},
         {"RAISONECHEC", Stockee{"RaisonEchec"}, 50}, {"COULEUR", "Couleur", EnCouleur}, {"PROTECTION", "Protection", 50},
         {"IDENTPROPRIETAIRE", "Proprietaire", CleEtrangere("FK_COURSPROPRIETAIRE")},
         {"IDENTMEMO", "NumeroMemo", CleEtrangere("FK_COURSMEMO")}, {"EFFECTIFCOURS", "EffectifCours"},
         {"GENRECREATEUR", "GenreCreateur", 50}, {"IDENTDERNIERMODIFIANT", "DernierModifiant"},
         {"GENREDERNIERMODIFIANT", "GenreDernierModifiant", 50}, {"IDENTCREATEUR", "Createur"},
         {"DATEMODIF", "DateModif"}, {"DERNIEREMODIF", "DerniereModif"},
         {"IDENTSITE", "NumeroSite", CleEtrangere("FK_COURSSITE")},
         {"STATUSEXPORTATIONVINDALOR", "StatusExportationVindalor", 50},
         {"RESPECTERPAUSES", "RespecterPauses"}, {"APPELOBLIG", "AppelOblig"}},
        {ClePrimaire("PK_SYV_COURS"), DernieresCles({"FK_COURSPROPRIETAIRE"})}};
    // clang-format on

    void ApresLecture(TypeCours& ACours, LectureArticle&) override {
        ACours.Persistance = epBase;
        ACours.NumeroCoursCopie = 0;
        // Neither of the layouts before 9.0.0 has the creator or the kinds, so both people are
        // taken as users and the owner as the creator.
        if (LitAuPlus(Avant9_0_0)) {
            ACours.GenreCreateur = ACours.GenreDernierModifiant = dmUtilisateur;
            ACours.Createur = ACours.Proprietaire;
        }
    }

    // Every course is read unplaced: whoever has opened the base places them again from what is noted here.
    void ConvertirGrilleHoraire(TypeCours& ACours, const TConversionGrille& AGrille) override {
        auto* conversion = Base().Objet<TDonneePourConversionGrilleHoraire>();
        if (!conversion)
            ErreurAccesNul();
        // Replacer may change Etat to EnEchec, yet the note keeps the state the course had before.
        TypeEtatCours etat = ACours.Etat;
        // Replacer compares the duration with the length of a target day, so it must be converted
        // by then.
        ACours.Duree = AGrille.EnDuree(ACours.Duree);
        Replacer(ACours, AGrille);
        // The note is taken between Replacer and the reset of Place, since it holds the new place
        // that the course itself then loses.
        conversion->SetInfosDeReplacement(ACours.Ident, {ACours.Place, etat, ACours.DomaineCours});
        ACours.Place = AGrille.Cible.NbPlacesGrille();
    }

    static void Replacer(TypeCours& ACours, const TConversionGrille& AGrille) {
        // Any other state counts as placed, Impose included.
        bool pose = ACours.Etat != EnEchec && ACours.Etat != APoser && ACours.Etat != NonPlacable;
        // A Place equal to the number of places of its grid means no place, so the value has to
        // follow the grid.
        if (ACours.Place == AGrille.Source.NbPlacesGrille()) {
            if (!pose || ACours.ParenteCours == CoursPere)
                ACours.Place = AGrille.Cible.NbPlacesGrille();
        } else if (pose && !PlacerAuMemeMoment(ACours, AGrille)) {
            // A mobile course that isn't a CoursPere also gives up its DomaineCours; a fixed one
            // or a CoursPere keeps it.
            if (ACours.CoursMobile && ACours.ParenteCours != CoursPere)
                ACours.DomaineCours = {};
            ACours.Place = AGrille.Cible.NbPlacesGrille();
            ACours.Etat = EnEchec;
        }
    }

    // False when that day is now a day off, or too short.
    static bool PlacerAuMemeMoment(TypeCours& ACours, const TConversionGrille& AGrille) {
        const TypeGrilleTemps& cible = AGrille.Cible;
        TypeJourSy jour = AGrille.Source.JourDeLaPlace(ACours.Place);
        // The remainder is the position within the day: with 20 source places a day, place 47 is
        // position 7 of its day.
        Integer debut = AGrille.EnPlaces(ACours.Place % AGrille.Source.PlacesParJour);
        // Int64 keeps the sum from overflowing. With 20 places a day a course starting at 18 fits
        // with a duration of 2 but not of 3, as it may not run into the next day.
        if (!cible.JoursOuvres.EstUnJourOuvre(jour) || Int64(debut) + ACours.Duree > cible.PlacesParJour)
            return false;
        // Days off take no room in the grid, so the day is counted among working days: position 6
        // on the third one, index 2, gives 6 + 20 * 2 = 46.
        ACours.Place = debut + cible.PlacesParJour * cible.JoursOuvres.IJourSyEnIJourDansLaGrille(jour);
        return true;
    }

    void AvantEcriture(const TypeCours& ACours) override {
        if (ACours.Persistance == epLocale)
            throw EExceptionSerialisationArticle(Creer<TErreur>(RS_CoursLocal));
    }
};
CLASSE_NET_TABLE(TNetCours, TXiCours, "COURS")
