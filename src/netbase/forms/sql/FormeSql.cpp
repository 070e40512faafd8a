/*
 * Turns column declarations into a described SQL table, then fills that table's row from stored
 * records. The declarations are first bound to the record's layout, which gives each column the
 * rank of its value, its type and its completed options; this binding is kept and shared by
 * Decrire and Remplir. Decrire creates the columns in that order, then the constraints that refer
 * to them, and Remplir walks the same order by index, so a row can only be filled after its table
 * is described. CreerColonne and RemplirColonne do the work for a single column and depend on the
 * same choice of kind.
 */
#include "netbase/forms/sql/FormeSql.h"

#include "netbase/forms/fields/ChampsUtilisateur.h"
#include "objects/values/bookings/Type_Administre.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

struct TXiCopieGroupeUtilisateur;
struct TXiCopieUtilisateur;

namespace {

// The two instances share one value between two columns. For a value of genre Grp the group column
// gets the ident and the user column gets 0, which a reference writes as NULL.
template <bool AGroupe>
void RemplirAdministre(const ValeurNet& AValeur, TStructureChamp& AColonne) {
    bool groupe = AValeur.Comme<TypeGenreAdministre>() == Grp;
    AColonne.SetValeur(groupe == AGroupe ? IdentAdministre(AValeur) : 0);
}

// An explicit kind wins over a width, and a width over the type. An enumeration thus becomes
// SC_Chaine with a width of 20 and SC_Integer without one.
SorteColonne SorteDe(const DescriptionType& AType, const OptionsColonne& AOptions) {
    if (AOptions.Sorte != SC_SelonLeType)
        return AOptions.Sorte;
    if (AOptions.Largeur)
        return SC_Chaine;
    // Types are matched by the address of their description, so only these exact types count, not
    // others of the same size or kind.
    static constexpr std::pair<const DescriptionType*, SorteColonne> Sortes[] = {
        {TypeDe<Cardinal>(), SC_Cardinal},   {TypeDe<Double>(), SC_Double},
        {TypeDe<TDateTime>(), SC_Date},      {TypeDe<Boolean>(), SC_Boolean},
        {TypeDe<TypeDomaine>(), SC_Domaine}, {TypeDe<TypeEnsembleInteger>(), SC_EnsembleInteger},
    };
    for (auto [type, sorte] : Sortes) {
        if (type == &AType)
            return sorte;
    }
    // Tested after the table above, so that a type listed there is never refused, whatever its
    // kind. What is left has no number to fall back on.
    if (AType.Sorte == tkUString || AType.Sorte == tkRecord)
        throw Exception(Formater(u"Une colonne de type %s demande une largeur", DeAscii(AType.Nom)));
    return SC_Integer;
}

// Of a wider one, the low 32 bits.
Cardinal Ordinal(const ValeurNet& AValeur, const DescriptionType& AType) {
    // Starting from zero clears the bytes that a narrower value doesn't fill. There is no sign
    // extension: a single byte 0xFF gives 255.
    Cardinal ordinal = 0;
    std::memcpy(&ordinal, AValeur.Place, std::min<std::size_t>(AType.Taille, sizeof ordinal));
    return ordinal;
}

Chaine Texte(const ValeurNet& AValeur, const DescriptionType& AType) {
    // Tested by address before the kinds, because only the genre is wanted as text, not the ident
    // that goes with it.
    if (&AType == TypeDe<TypeAdministre>())
        return TexteEnumeration(AValeur.Comme<TypeGenreAdministre>());
    // Only the first byte is read, which is what lets TextesDe name an enumeration held in the low
    // byte of a wider number.
    if (AType.Sorte == tkEnumeration)
        return TexteEnumeration(AType, AValeur.Comme<Byte>());
    if (AType.Sorte == tkSet)
        return TexteEnsemble(*AType.Element, Ordinal(AValeur, AType));
    return AValeur.EnTexte();
}

// Unused places in Noms are null and are skipped. GetChamp raises for an unknown name, so the
// columns must be in the table before a constraint is resolved. The pointers stay owned by the
// table.
std::vector<const TStructureChamp*> ColonnesDe(const ContrainteSql& AContrainte, const TStructureTable& ATable) {
    std::vector<const TStructureChamp*> colonnes;
    for (const char* nom : AContrainte.Noms) {
        if (nom)
            colonnes.push_back(&ATable.GetChamp(DeAscii(nom)));
    }
    return colonnes;
}

// Each named key is rotated to the end while the others keep their order. With keys A, B, C, D and
// the names A, C, the first step gives B, C, D, A and the second B, D, A, C. The first null ends
// the names.
void MettreEnDernier(std::vector<TStructureContrainteFK>& ACles, const ContrainteSql& AOrdre) {
    for (const char* nom : AOrdre.Noms) {
        if (!nom)
            return;
        auto cle = std::ranges::find(ACles, DeAscii(nom), &TStructureContrainteFK::Nom);
        if (cle == ACles.end())
            throw Exception(Formater(u"Aucune clé étrangère ne s'appelle %s", DeAscii(nom)));
        std::rotate(cle, cle + 1, ACles.end());
    }
}

// By its place in the article, or by its name when it has none there.
std::size_t RangDeValeur(const DescriptionType& ARecord, const TFormeNet& AForme, const std::string& ANom) {
    ChampTrouve champ = ChercherChamp(ARecord, ANom);
    for (std::size_t rang = 0; champ.Existe && rang < AForme.Lignes().size(); ++rang) {
        const TChampNet& ligne = *AForme.Lignes()[rang].Champ;
        // The offset decides, not the name. Lines that take no place are passed over, since they
        // have no stored value to give.
        if (ligne.Decalage == champ.Decalage && ligne.Format.Stockage != FormatNet::Absent)
            return rang;
    }
    // Also reached when the record has the field but no stored line lies at its offset.
    return AForme.Rang(ANom);
}

}  // namespace

// The extern declarations in the header give these two constants external linkage; constexpr alone
// would keep them private to this source.
constexpr OptionsColonne SiUtilisateur{
    .Sorte = SC_Reference, .Remplir = RemplirAdministre<false>, .Table = Table<TXiCopieUtilisateur>};
constexpr OptionsColonne SiGroupe{
    .Sorte = SC_Reference, .Remplir = RemplirAdministre<true>, .Table = Table<TXiCopieGroupeUtilisateur>};

// Options are merged one by one: the first argument whose value differs from the default wins.
// NonNul followed by 50 gives both NullInterdit and a width of 50. A zero, false or null in an
// earlier argument therefore can't cancel a later one.
ColonneSql::ColonneSql(const char* ANom, const char* AValeur, const OptionColonne& A1, const OptionColonne& A2,
                       const OptionColonne& A3)
    : Nom(ANom), Valeur(AValeur) {
    auto prendre = [&]<class V>(V OptionsColonne::*AOption) {
        Options.*AOption = A1.*AOption != V() ? A1.*AOption : A2.*AOption != V() ? A2.*AOption : A3.*AOption;
    };
    prendre(&OptionsColonne::Largeur);
    prendre(&OptionsColonne::NullInterdit);
    prendre(&OptionsColonne::Sorte);
    prendre(&OptionsColonne::Type);
    prendre(&OptionsColonne::Vrai);
    prendre(&OptionsColonne::Faux);
    prendre(&OptionsColonne::Remplir);
    prendre(&OptionsColonne::CleEtrangere);
    prendre(&OptionsColonne::Table);
}

std::unique_ptr<TStructureChamp> CreerColonne(Chaine ANom, const DescriptionType& AType,
                                              const OptionsColonne& AOptions) {
    // The name is moved into the column, so this may run only once per call; each case of the
    // switch returns straight away.
    auto creer = [&]<class T>(auto... AArguments) {
        auto colonne = std::make_unique<T>(std::move(ANom), AArguments...);
        colonne->NullInterdit = AOptions.NullInterdit;
        return colonne;
    };
    switch (SorteDe(AType, AOptions)) {
        case SC_Chaine:
            return creer.operator()<TStructureChampChaine>(AOptions.Largeur);
        case SC_Cardinal:
            return creer.operator()<TStructureChampCardinal>();
        case SC_Reference:
            return creer.operator()<TStructureChampReference>();
        case SC_Couleur:
            return creer.operator()<TStructureChampCouleur>();
        case SC_Double:
            return creer.operator()<TStructureChampDouble>();
        case SC_Date:
            return creer.operator()<TStructureChampDate>();
        case SC_Boolean:
            // The width is used only along with a text for true. Otherwise the column keeps its
            // own default texts and size.
            if (AOptions.Vrai)
                return creer.operator()<TStructureChampBoolean>(AOptions.Vrai, AOptions.Faux, AOptions.Largeur);
            return creer.operator()<TStructureChampBoolean>();
        case SC_Domaine:
            return creer.operator()<TStructureChampDomaine>();
        case SC_EnsembleInteger:
            return creer.operator()<TStructureChampEnsembleInteger>();
        default:
            return creer.operator()<TStructureChampInteger>();
    }
}

void RemplirColonne(TStructureChamp& AColonne, const ValeurNet& AValeur, const DescriptionType& AType,
                    const OptionsColonne& AOptions) {
    // A filler of its own replaces the whole conversion, so neither the type nor the kind is
    // looked at. It may also set nothing, and the column then keeps the value it had.
    if (AOptions.Remplir)
        return AOptions.Remplir(AValeur, AColonne);
    // A replacement type changes how the same bytes are read: a Cardinal with TextesDe and a width
    // gives the name of the enumeration value in its low byte.
    const DescriptionType& type = AOptions.Type ? *AOptions.Type : AType;
    switch (SorteDe(type, AOptions)) {
        case SC_Chaine:
            // The cast picks the text overload. The temporary string lives until the call ends,
            // and the column copies it.
            return AColonne.SetValeur(VueChaine(Texte(AValeur, type)));
        case SC_Cardinal:
        case SC_Reference:
            return AColonne.SetValeur(Ordinal(AValeur, type));
        case SC_Double:
        case SC_Date:
            return AColonne.SetValeur(AValeur.Comme<Double>());
        case SC_Boolean:
            return AColonne.SetValeur(AValeur.Comme<Boolean>());
        case SC_Domaine:
            return AColonne.SetValeur(TypeDomaine::DepuisBits(AValeur.Comme<UInt64>()));
        case SC_EnsembleInteger:
            return AColonne.SetValeur(TypeEnsembleInteger(AValeur.EnEntiers()));
        default:
            // The cast selects the Integer overload, as a Cardinal would reach one that an integer
            // column ignores. It also restores the sign of a 32-bit value: 0xFFFFFFFB becomes -5.
            return AColonne.SetValeur(Integer(Ordinal(AValeur, type)));
    }
}

// A declaration bound to the layout. A declaration with "[*]" yields one of these for each
// element, with its own name and rank.
struct TFormeSql::ColonneLiee {
    Chaine Nom;
    std::size_t Rang;  // of its value in the layout
    const DescriptionType* Type;
    OptionsColonne Options;
};

// The constraints are copied, so the span need only last for this call, but the names are kept as
// pointers and must outlive the form.
TFormeSql::TFormeSql(const char* ANom, std::span<const ContrainteSql> AContraintes)
    : FNom(ANom), FContraintes(AContraintes.begin(), AContraintes.end()) {}

// Defined here because destroying the vector of ColonneLiee needs the complete type, which the
// header only declares.
TFormeSql::~TFormeSql() = default;

// Columns must be added before the first Decrire or Remplir, since the binding made then isn't
// worked out again.
void TFormeSql::Ajouter(const ColonneSql& AColonne) {
    FDeclarations.push_back(AColonne);
}

const std::vector<TFormeSql::ColonneLiee>& TFormeSql::Colonnes(const DescriptionType& ARecord,
                                                               const TFormeNet& AForme) const {
    // Once bound, the columns are returned whatever the arguments, so one form serves a single
    // record type and layout.
    if (!FColonnes.empty())
        return FColonnes;
    std::vector<ColonneLiee> colonnes;
    for (const ColonneSql& declaration : FDeclarations) {
        std::vector<std::string> valeurs = NomsElements(ARecord, declaration.Valeur);
        for (std::size_t i = 0; i < valeurs.size(); ++i) {
            std::size_t rang = RangDeValeur(ARecord, AForme, valeurs[i]);
            const TChampNet& champ = *AForme.Lignes()[rang].Champ;
            OptionsColonne options = declaration.Options;
            std::vector<CleTable> tables = champ.Tables();
            // A field that leads to tables becomes a reference by itself, unless the declaration
            // asks for a width or a kind.
            if (!tables.empty() && !options.Largeur && options.Sorte == SC_SelonLeType)
                options.Sorte = SC_Reference;
            // With a single table the target of a foreign key is clear. With several, the
            // declaration has to name it.
            if (tables.size() == 1 && !options.Table)
                options.Table = tables.front();
            // Numbers start at 1 and appear only when there are several values: three elements of
            // X give X1, X2 and X3, and a single one plain X.
            Chaine suffixe = valeurs.size() > 1 ? CardinalEnTexte(i + 1) : Chaine();
            colonnes.push_back({DeAscii(declaration.Nom) + suffixe, rang, &champ.TypeStocke, options});
        }
    }
    // Stored only when complete: if a name can't be resolved and raises, the cache stays empty and
    // the next call starts afresh.
    return FColonnes = std::move(colonnes);
}

void TFormeSql::Decrire(const DescriptionType& ARecord, const TFormeNet& AForme, const TStructuresDecrites& ADecrites,
                        TStructureTable& ATable) const {
    ATable.NomTable = DeAscii(FNom);
    // Keys are gathered here rather than added at once, so that an OrdreEtrangeres entry can still
    // reorder them.
    std::vector<TStructureContrainteFK> cles;
    for (const ColonneLiee& colonne : Colonnes(ARecord, AForme)) {
        const TStructureChamp& champ = ATable.AjouterChamp(CreerColonne(colonne.Nom, *colonne.Type, colonne.Options));
        if (!colonne.Options.CleEtrangere)
            continue;
        // The target must have been described earlier, because the key keeps pointers to that
        // table and to its IDENT column. Tables are thus described in order of dependency.
        auto cible = ADecrites.find(colonne.Options.Table);
        if (cible == ADecrites.end())
            throw Exception(Formater(u"%s.%s désigne une table qui n'est pas décrite", ATable.NomTable, colonne.Nom));
        cles.push_back(
            {DeAscii(colonne.Options.CleEtrangere), &cible->second->GetChamp(u"IDENT"), cible->second, &champ});
    }
    // Runs after all the columns exist, since the constraints find them by name. An index or
    // primary key is added on the spot, while foreign keys wait for the loop below.
    for (const ContrainteSql& contrainte : FContraintes) {
        bool unique = contrainte.Genre == ContrainteSql::IndexSansDoublon;
        if (contrainte.Genre == ContrainteSql::OrdreEtrangeres)
            MettreEnDernier(cles, contrainte);
        else if (contrainte.Genre == ContrainteSql::Primaire)
            ATable.SetContraintePK({DeAscii(contrainte.Nom), ColonnesDe(contrainte, ATable)});
        else
            ATable.AjouterIndex({DeAscii(contrainte.Nom), unique, ColonnesDe(contrainte, ATable)});
    }
    for (TStructureContrainteFK& cle : cles)
        ATable.AjouterContrainteFK(std::move(cle));
}

void TFormeSql::Remplir(const DescriptionType& ARecord, const TFormeNet& AForme,
                        const TEnregistrementNet& AEnregistrement, TStructureTable& ALigne) const {
    // The index follows the order in which Decrire added the columns. A column put into the table
    // ahead of them would shift each value by one place.
    Integer index = 0;
    for (const ColonneLiee& colonne : Colonnes(ARecord, AForme))
        RemplirColonne(ALigne.GetChampDepuisIndex(index++), AEnregistrement[colonne.Rang], *colonne.Type,
                       colonne.Options);
}
