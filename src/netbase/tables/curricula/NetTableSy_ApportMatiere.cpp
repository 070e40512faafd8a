// The contributions of subjects and their ticks by period, which only bases older than 8.0.0 hold. They are read so that
// such a base loads, and their faults are reported; no table of the planning takes them.
#include <map>

#include "netbase/engine/ErreursNetBase.h"
#include "netbase/forms/NetTable.h"

TEXTE_TRADUISIBLE(NetTableSy_ApportMatiere, ApportDeClasse, u"Plus d'apport de classe dans RelationApportMatiere");
TEXTE_TRADUISIBLE(NetTableSy_ApportMatiere, ExportApportMatiere, u"Export TNetRelationApportMatiere");

// The forms and registrations below only name these classes, so declarations are enough.
struct TXiApportMatiere;
struct TXiCalendrier;
struct TXiCursus;
struct TXiMatiere;
struct TXiModule;
struct TXiRelationApportPeriode;
struct TXiRessource;
struct TXiTypologieCours;

// The order is part of the stored form: IdentSelon picks its table by this value. Thus 0 leads to
// TXiCursus, 1 has no table and 2 leads to TXiModule.
ENUMERATION(TypeGenreApportAvant8_0_0, _ApportCursus, ApportClasse, _ApportModule)

struct TypeApportMatiereAvant8_0_0 {
    Cardinal Ident = 0;
    Integer QuotiteMatiere = 0;
    Cardinal NumeroMatiere = 0;
    TypeGenreApportAvant8_0_0 GenreApport = {};
    // Belongs to the table that GenreApport selects, so it can't be read without it.
    Cardinal NumeroElement = 0;
    Cardinal NumeroType = 0;
};
DECRIRE(TypeApportMatiereAvant8_0_0, Ident, QuotiteMatiere, NumeroMatiere, GenreApport, NumeroElement, NumeroType)

struct TypeRelationApportPeriodeAvant8_0_0 {
    Cardinal Ident = 0;
    Cardinal NoRessource = 0;
    // The rank that Numeros gives to the contribution, not the ident stored in the base.
    Cardinal NoApportMatiere = 0;
    Cardinal NoCalendrier = 0;
    Cardinal IndicePeriode = 0;
    Boolean EstCoche = false;
};
DECRIRE(TypeRelationApportPeriodeAvant8_0_0, Ident, NoRessource, NoApportMatiere, NoCalendrier, IndicePeriode, EstCoche)

struct TNetApportMatiereAvant8_0_0 : NetTable<TypeApportMatiereAvant8_0_0> {
    // clang-format off
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 21, {"Ident", "QuotiteMatiere",
        IdentDe("NumeroMatiere", Table<TXiMatiere>, Obligatoire), "GenreApport",
        IdentSelon("NumeroElement", "GenreApport", {Table<TXiCursus>, nullptr, Table<TXiModule>}, Obligatoire),
        IdentDe("NumeroType", Table<TXiTypologieCours>, Obligatoire.Sinon(0))}};
    // clang-format on

    std::map<Cardinal, Cardinal> Numeros;  // of those read so far, by ident

    // Runs once per article read and fills Numeros, on which the reading of the ticks by period
    // depends.
    void ApresLecture(TypeApportMatiereAvant8_0_0& AApport, LectureArticle& ALecture) override {
        // A class has no table in the form above, so such a contribution is reported instead of
        // being resolved.
        if (AApport.GenreApport == ApportClasse)
            AjouterResultatAErreurFmt(CreerErreur(RS_ApportDeClasse), ALecture.Erreur, RS_ExportApportMatiere);
        // Ranks start at 1 and follow the order of reading. With idents 40, 12, 40 the map holds
        // 40 as 1 and 12 as 2: try_emplace leaves the repeated ident its first rank. An ident of 0
        // gets none.
        if (AApport.Ident)
            Numeros.try_emplace(AApport.Ident, Cardinal(Numeros.size() + 1));
    }
};
CLASSE_NET_TABLE(TNetApportMatiereAvant8_0_0, TXiApportMatiere, "APPORTMATIERE")

struct TNetRelationApportPeriode : NetTable<TypeRelationApportPeriodeAvant8_0_0> {
    // clang-format off
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 21, {"Ident", IdentDe("NoRessource", Table<TXiRessource>, Obligatoire),
        SansChamp<Cardinal>("IdentApportMatiere"), IdentDe("NoCalendrier", Table<TXiCalendrier>, Obligatoire.Sinon(0)),
        "IndicePeriode", "EstCoche"}};
    // clang-format on

    void ApresLecture(TypeRelationApportPeriodeAvant8_0_0& ARelation, LectureArticle& ALecture) override {
        // The contributions must have been read before the ticks, or each lookup would fail. The
        // cast to a reference throws if the neighbour is of another class.
        const auto& apports = dynamic_cast<TNetApportMatiereAvant8_0_0&>(*Voisine(u"APPORTMATIERE")).Numeros;
        auto ident = ALecture.Valeur<Cardinal>("IdentApportMatiere");
        // An ident that isn't in the map leaves NoApportMatiere as it was and adds an error to the
        // article.
        if (auto apport = apports.find(ident); apport != apports.end())
            ARelation.NoApportMatiere = apport->second;
        else
            AjouterErreurLecture(ErreurIdentInconnu(u"TXiApportMatiere", ident), nullptr, ALecture.Erreur);
        // A period only has a meaning within a calendar, so it goes back to 0 when there is none.
        if (!ARelation.NoCalendrier)
            ARelation.IndicePeriode = 0;
    }
};
CLASSE_NET_TABLE(TNetRelationApportPeriode, TXiRelationApportPeriode, "RELATIONAPPORTPERIODE", 5, 0, 0, 0)
