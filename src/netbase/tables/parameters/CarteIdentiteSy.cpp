#include "netbase/tables/parameters/CarteIdentiteSy.h"

#include "foundation/text/FluxTexte.h"
#include "netbase/forms/fields/ChampsIdent.h"
#include "objects/engine/BaseXi.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "platform/time/Horloge.h"
#include "serialisation/formatters/FormateurXml.h"

struct TXiAbsenceEleve;
struct TXiCursus;
struct TXiDemandeReservation;
struct TXiDocumentJoint;
struct TXiEleve;
struct TXiModule;
struct TXiProgramme;
struct TXiResponsable;

void TCarteIdentiteSy::SerialiserValeur(IFormatter& AFormatter, const TFormatSerialisation&) {
    auto element = [&](VueChaine ANom, auto AEcrire, const auto& AValeur) {
        AFormatter.BeginWriteBlock(ANom);
        (AFormatter.*AEcrire)(AValeur);
        AFormatter.EndWriteBlock();
    };
    AFormatter.BeginWriteBlock(u"CARTEIDENTITE");
    element(u"VERSION", &IFormatter::WriteString, u"SY10");
    for (auto [nom, nombre] : FNombres)
        element(nom, &IFormatter::WriteCardinal, nombre);
    element(u"DATECONSTRUCTION", &IFormatter::WriteTDateTime, FDateConstruction);
    element(u"DATEECRITURE", &IFormatter::WriteTDateTime, FDateEcriture);
    element(u"NOMBASEORIGINAL", &IFormatter::WriteString, FNomBaseOriginal);
    AFormatter.EndWriteBlock();
}

void TCarteIdentiteBaseSy::Remplir(const TBaseXi& ABase, Chaine ANom) {
    auto articles = [&](CleTable ATable) { return TableDe(ABase, ATable).NbArticles(); };
    auto ressources = [&](TypeGenreRessource AGenre) {
        return ABase.Xi<TXiRessource>().NombreRessourcesDuGenre(AGenre);
    };
    const TXiCours& cours = ABase.Xi<TXiCours>();
    FNombres = {
        {u"NBMATIERES", articles(Table<TXiMatiere>)},
        {u"NBPROFS", ressources(Professeur)},
        {u"NBCLASSES", ressources(::Classe)},
        {u"NBTDS", ressources(TD)},
        {u"NBOPTIONS", ressources(Option)},
        {u"NBGROUPES", ressources(Groupe)},
        {u"NBSALLES", ressources(Salle)},
        {u"NBSITES", articles(Table<TXiSite>)},
        {u"NBELEVES", articles(Table<TXiEleve>)},
        {u"NBRESPONSABLES", articles(Table<TXiResponsable>)},
        {u"NBCOURS", cours.NombreCoursDeParente(CoursFils) + cours.NombreCoursDeParente(CoursSimple)},
        {u"NBMODULES", articles(Table<TXiModule>)},
        {u"NBCURSUS", articles(Table<TXiCursus>)},
        {u"NBDEMANDES", articles(Table<TXiDemandeReservation>)},
        {u"NBPROGRAMMES", articles(Table<TXiProgramme>)},
        {u"NBABSENCESELEVES", articles(Table<TXiAbsenceEleve>)},
        {u"NBDOCJOINT", articles(Table<TXiDocumentJoint>)},
    };
    FDateConstruction = 0;
    FDateEcriture = Maintenant();
    FNomBaseOriginal = std::move(ANom);
}

Chaine TCarteIdentiteBaseSy::Texte(const TBaseXi& ABase, Encodage AEncodageParDefaut, Chaine ANom) {
    Remplir(ABase, std::move(ANom));
    TFluxMemoireTexte flux;
    TFSElements.Serialiser(*this, *CreerUnique<TFormateurXml>(flux));
    Chaine texte;
    flux.LireContenu(texte, AEncodageParDefaut);
    return texte;
}
