/*
 * Gives articles ranks and finds them by key. TIndexCreation_ leaves it all to the table, by
 * increasing numbers, while TIndexComparaison_ keeps a list of entries sorted by key bits, then by
 * the full comparison, then by number. New numbers may wait in FEnAttente until Placer sorts them
 * in, so reads take the list from Liste(), which calls it. As a hook, the index looks up places
 * and checks for doubles before a change, and touches the list after it; each "Avant" call leaves
 * in members what its "Apres" call uses, so the two must follow each other directly.
 */
#include "objects/engine/IndexXi.h"

#include <numeric>

#include "objects/engine/Xi.h"
#include "platform/text/Texte.h"
#include "serialisation/options/OptionsLibrairies.h"

namespace {

// Given to ChercherPlace in place of an article number, these two lead before the first and behind
// the last entry of a key, as entries of the same key are ordered by number.
constexpr Cardinal AvantTous = 0;
constexpr Cardinal ApresTous = std::numeric_limits<Cardinal>::max();

// Numbers that wait, as the first and the last one of each row of neighbours: a table is read in their order.
void MettreEnAttente(Cardinal ANumero, TableauCardinal& ASuites) {
    // Numbers 4, 5, 6 and 9 become {4, 6, 9, 9}. One that comes out of order just starts a row of
    // its own.
    if (!ASuites.empty() && ASuites.back() + 1 == ANumero)
        ++ASuites.back();
    else
        ASuites.insert(ASuites.end(), {ANumero, ANumero});
}

// By keys, then by numbers. The entries of a whole table come by increasing numbers: they are dealt out by one byte of their keys
// after the other, the last one first, and only by those in which keys differ.
void TrierParCles(std::vector<TListeRangee::Entree>& AEntrees) {
    using Entree = TListeRangee::Entree;
    constexpr std::size_t nombreuses = 1024;
    auto parNumero = [](const Entree& AGauche, const Entree& ADroite) { return AGauche.Numero < ADroite.Numero; };
    // Dealing out by bytes never looks at the numbers but keeps the order of equal keys, so it is
    // right only for entries that already come by number. Others, and short lists, are sorted by
    // comparison.
    if (AEntrees.size() < nombreuses || !std::is_sorted(AEntrees.begin(), AEntrees.end(), parNumero)) {
        std::sort(AEntrees.begin(), AEntrees.end(), [](const Entree& AGauche, const Entree& ADroite) {
            return AGauche.Cle != ADroite.Cle ? AGauche.Cle < ADroite.Cle : AGauche.Numero < ADroite.Numero;
        });
        return;
    }
    // Collects the bits in which some key differs from the first. A byte that is 0 here is the
    // same in all keys, so its pass would change nothing.
    UInt64 differences = 0;
    for (const Entree& entree : AEntrees)
        differences |= entree.Cle ^ AEntrees[0].Cle;
    std::vector<Entree> suivantes(differences ? AEntrees.size() : 0);
    for (int bit = 0; bit < 64; bit += 8) {
        if (!Byte(differences >> bit))
            continue;
        // Counts are stored one place further, so that after the sums places[b] is where byte b
        // starts. For bytes 2, 0, 2 the sums begin 0, 1, 1, 3: the 0 goes to place 0 and the two
        // 2s to places 1 and 2. Byte 255 needs the 257th count.
        std::array<Cardinal, 257> places = {};
        for (const Entree& entree : AEntrees)
            ++places[Byte(entree.Cle >> bit) + 1];
        std::partial_sum(places.begin(), places.end(), places.begin());
        for (const Entree& entree : AEntrees)
            suivantes[places[Byte(entree.Cle >> bit)]++] = entree;
        // After each pass the result is back in AEntrees, however many passes there are.
        AEntrees.swap(suivantes);
    }
}

// Turns the rows back into single numbers: {4, 6, 9, 9} gives 4, 5, 6, 9. They are counted first,
// so the memory is allocated once.
TableauCardinal Numeros(const TableauCardinal& ASuites) {
    std::size_t nombre = 0;
    for (std::size_t i = 0; i < ASuites.size(); i += 2)
        nombre += ASuites[i + 1] - ASuites[i] + 1;
    TableauCardinal numeros;
    numeros.reserve(nombre);
    for (std::size_t i = 0; i < ASuites.size(); i += 2) {
        for (Cardinal numero = ASuites[i]; numero <= ASuites[i + 1]; ++numero)
            numeros.push_back(numero);
    }
    return numeros;
}

}  // namespace

Cardinal TIndexCreation_::NumeroDeRang(Cardinal ARang) const {
    return FXi.NumeroDeRang(ARang);
}

Cardinal TIndexCreation_::RangDeNumero(Cardinal ANumero) const {
    return FXi.RangDeNumero(ANumero);
}

Cardinal TIndexCreation_::NbElements() const {
    return FXi.NbArticles();
}

TableauCardinal TIndexCreation_::TousLesNumeros() const {
    return FXi.TousLesNumeros();
}

void TIndexCreation_::Suivant(Cardinal& ARang, Cardinal& ANumero) const {
    // Number 0 means that the walk has already ended.
    if (!ANumero)
        return;
    // Ranks shift when a smaller number is freed or used again.
    ARang = FXi.RangApres(ANumero);
    ANumero = FXi.NumeroDeRang(ARang);
}

// The members are only noted here; they are sorted when Placer first runs.
TIndexComparaison_::TIndexComparaison_(TXi_& AXi, std::span<const char* const> AChamps, ModeIndex AMode,
                                       const Filtre& AFiltre)
    : THookXi(AXi), FChamps(*AXi.Record().Type, AChamps), FFiltre(AFiltre), FMode(AMode), FEnAttente(Membres()) {}

// Without fields every key is 0 and settles nothing, so all comparisons end in FComparaison.
TIndexComparaison_::TIndexComparaison_(TXi_& AXi, const Comparaison& AComparaison, ModeIndex AMode,
                                       const Filtre& AFiltre)
    : THookXi(AXi),
      FChamps(*AXi.Record().Type, {}),
      FComparaison(AComparaison),
      FFiltre(AFiltre),
      FMode(AMode),
      FEnAttente(Membres()) {}

TIndexComparaison_::~TIndexComparaison_() = default;

Cardinal TIndexComparaison_::Chercher(const void* ACle, Cardinal ANombre) const {
    // Must come before ChercherPlace, which searches only the entries already placed.
    const TListeRangee& liste = Liste();
    CleCherchee cle = PreparerCle(ACle, ANombre);
    // The place lies before the first entry that isn't smaller than the key, so among equal ones
    // the smallest number is found.
    Entree trouvee = liste.Suivante(ChercherPlace(cle, AvantTous));
    return ACetteCle(trouvee, cle) ? trouvee.Numero : 0;
}

TableauCardinal TIndexComparaison_::ListeNumeros(const void* ACle, Cardinal ANombre) const {
    auto [debut, fin] = Intervalle(ACle, ANombre);
    // FListe is up to date here, because Intervalle has called Liste().
    return FListe.Numeros(debut, fin);
}

Cardinal TIndexComparaison_::NbArticlesCle(const void* ACle, Cardinal ANombre) const {
    auto [debut, fin] = Intervalle(ACle, ANombre);
    return FListe.Distance(debut, fin);
}

TIndexComparaison_::Recherche TIndexComparaison_::Rechercher(const void* ACle, Cardinal ANombre) const {
    const TListeRangee& liste = Liste();
    CleCherchee cle = PreparerCle(ACle, ANombre);
    Position place = ChercherPlace(cle, AvantTous);
    // When the key isn't there, the rank is where it would stand. With keys 10, 20, 20, 30,
    // looking for 20 gives rank 2 and true, looking for 25 gives rank 4 and false.
    return {liste.Rang(place) + 1, ACetteCle(liste.Suivante(place), cle)};
}

Cardinal TIndexComparaison_::NumeroDeRang(Cardinal ARang) const {
    const TListeRangee& liste = Liste();
    // Ranks start at 1 and places in the list at 0; rank 0 is kept out, as subtracting 1 would
    // wrap.
    return ARang ? liste.Suivante(liste.DeRang(ARang - 1)).Numero : 0;
}

Cardinal TIndexComparaison_::RangDeNumero(Cardinal ANumero) const {
    const void* article = FXi.GetArticle(ANumero);
    // Rank 0 is the answer for an article that doesn't exist or that the index leaves out.
    if (!article || !EstMembre(article))
        return 0;
    const TListeRangee& liste = Liste();
    std::optional<Cardinal> rang = liste.RangSansRecherche(ANumero);
    return (rang ? *rang : liste.Rang(ChercherArticle(ANumero, article))) + 1;
}

Cardinal TIndexComparaison_::NbElements() const {
    return Liste().Nombre();
}

TableauCardinal TIndexComparaison_::TousLesNumeros() const {
    const TListeRangee& liste = Liste();
    return liste.Numeros(liste.Debut(), liste.Fin());
}

void TIndexComparaison_::Suivant(Cardinal& ARang, Cardinal& ANumero) const {
    ++ARang;
    if (ARang > NbElements()) {
        ANumero = 0;
    } else if (NumeroDeRang(ARang - 1) == ANumero) {
        // The usual step, as nothing has moved. It also starts a walk from rank 0 and number 0,
        // since NumeroDeRang(0) is 0.
        ANumero = NumeroDeRang(ARang);
    } else {
        // It has moved, or left. A walk goes on behind it but never comes back to what it has seen.
        Cardinal rang = RangDeNumero(ANumero);
        // Say the walk stood at rank 3, so ARang is now 4. If the article has moved to rank 7, the
        // walk goes on at rank 8. If it has moved to rank 2, 3 isn't above 4 and the walk ends, as
        // it does when the article has left.
        ANumero = rang && rang + 1 > ARang ? NumeroDeRang(rang + 1) : 0;
    }
}

bool TIndexComparaison_::ClesDifferentes(const void* AGauche, const void* ADroite) const {
    return Comparer(AGauche, ADroite, 0) != 0;
}

TableauCardinal TIndexComparaison_::TrierNumerosSelonIndex(const TableauCardinal& ANumeros, bool ASansDoublons) const {
    TableauCardinal resultat;
    // Entrees drops numbers without an article in this index. Equal numbers come out as
    // neighbours, so comparing with the last one finds all doubles.
    for (const Entree& entree : Entrees(ANumeros)) {
        if (!ASansDoublons || resultat.empty() || resultat.back() != entree.Numero)
            resultat.push_back(entree.Numero);
    }
    return resultat;
}

Chaine TIndexComparaison_::Texte() const {
    return FComparaison ? u"TIndexComparaison" : u"TIndexComparaison " + FChamps.Texte();
}

bool TIndexComparaison_::AvantCreation(Cardinal ANumero, const void* ARecord) {
    FAjouter = EstMembre(ARecord);
    // Nothing can be refused then, so no place is looked for and the waiting numbers stay
    // unsorted.
    if (!FAjouter || FMode == NonUnique)
        return true;
    Placer();
    CleCherchee cle = PreparerCle(ARecord, 0);
    FCle = cle.Cle;
    // Kept with FCle for ApresCreation, which inserts there without a second search.
    FNouvelle = ChercherPlace(cle, ANumero);
    return !EstDouble(FNouvelle, cle);
}

void TIndexComparaison_::ApresCreation(Cardinal ANumero) {
    if (!FAjouter)
        return;
    FVerifie = false;
    // A unique index has its place from AvantCreation, and nothing has changed the list since.
    // Otherwise the number waits, so that a series of creations is sorted once, at the next read.
    if (FMode == Unique)
        FListe.Inserer(FNouvelle, {FCle, ANumero});
    else
        MettreEnAttente(ANumero, FEnAttente);
}

bool TIndexComparaison_::AvantModification(Cardinal ANumero, const void* AAncien, const void* ANouveau) {
    FEnlever = EstMembre(AAncien);
    FAjouter = EstMembre(ANouveau);
    // The order doesn't change, so the entry stays where it is and there is nothing to check.
    if (FEnlever && FAjouter && Comparer(AAncien, ANouveau, 0) == 0)
        FEnlever = FAjouter = false;
    // The old place must be found now: the search compares stored articles, and this one is about
    // to change. ChercherArticle also places what waits, while the old contents can still be read.
    if (FEnlever)
        FAncienne = ChercherArticle(ANumero, AAncien);
    if (!FAjouter || FMode == NonUnique)
        return true;
    Placer();
    CleCherchee cle = PreparerCle(ANouveau, 0);
    // The article's old entry is still in the list, but under another key, so it can't pass for a
    // double of the new one.
    return !EstDouble(ChercherPlace(cle, ANumero), cle);
}

void TIndexComparaison_::ApresModification(Cardinal ANumero) {
    // The old entry goes first. It would otherwise be compared by the new contents during the
    // search below, and its removal may shift the places behind it, which is why AvantModification
    // keeps none for the new entry.
    if (FEnlever)
        FListe.Supprimer(FAncienne);
    if (FAjouter) {
        CleCherchee cle = PreparerCle(FXi.GetArticle(ANumero), 0);
        FListe.Inserer(ChercherPlace(cle, ANumero), {cle.Cle, ANumero});
        FVerifie = false;
    }
}

bool TIndexComparaison_::AvantSuppression(Cardinal ANumero, const void* ARecord) {
    FEnlever = EstMembre(ARecord);
    // Found while the article can still be compared. An index never refuses a deletion.
    if (FEnlever)
        FAncienne = ChercherArticle(ANumero, ARecord);
    return true;
}

void TIndexComparaison_::ApresSuppression(Cardinal) {
    if (FEnlever)
        FListe.Supprimer(FAncienne);
}

void TIndexComparaison_::AvantVider() {
    FListe.Vider();
    FEnAttente.clear();
}

int TIndexComparaison_::Comparer(const void* AGauche, const void* ADroite, Cardinal ANombre) const {
    return FComparaison ? FComparaison(AGauche, ADroite, ANombre) : FChamps.Comparer(AGauche, ADroite, ANombre);
}

int TIndexComparaison_::Comparer(const Entree& AEntree, const CleCherchee& ACle) const {
    // Only the bits of the fields asked for count. With two unsigned 4-byte fields, an entry for 5
    // and 7 has the key 0x0000000500000007; a search for 5 in the first field alone masks the
    // lower half away and finds it equal, without reading the article.
    UInt64 gauche = AEntree.Cle & ACle.Portee.Masque, droite = ACle.Cle & ACle.Portee.Masque;
    if (gauche != droite)
        return gauche < droite ? -1 : 1;
    return ACle.Portee.Entiere ? 0 : Comparer(FXi.GetArticle(AEntree.Numero), ACle.Record, ACle.Nombre);
}

bool TIndexComparaison_::ACetteCle(const Entree& AEntree, const CleCherchee& ACle) const {
    // Number 0 stands for no entry, so it is tested before an article would be read for it.
    return AEntree.Numero && Comparer(AEntree, ACle) == 0;
}

TIndexComparaison_::CleCherchee TIndexComparaison_::PreparerCle(const void* ARecord, Cardinal ANombre) const {
    return {ARecord, ANombre, FChamps.Cle(ARecord, ANombre), FChamps.PorteeCle(ANombre)};
}

TIndexComparaison_::Position TIndexComparaison_::ChercherPlace(const CleCherchee& ACle, Cardinal ANumero) const {
    // The key tells all and no number has to be told apart, so no article is read. The bits of the
    // fields left out are 0, which puts the key at or below every entry that begins with it.
    if (ACle.Portee.Entiere && ANumero == AvantTous)
        return FListe.ChercherCle(ACle.Cle);
    return FListe.Chercher([&](const Entree& AEntree) {
        int ordre = Comparer(AEntree, ACle);
        // True for all entries before the place and false from there on, because the list has this
        // same order.
        return ordre < 0 || (ordre == 0 && AEntree.Numero < ANumero);
    });
}

TIndexComparaison_::Position TIndexComparaison_::ChercherArticle(Cardinal ANumero, const void* ARecord) const {
    // The article may still be among those that wait.
    Placer();
    Position place = ChercherPlace(PreparerCle(ARecord, 0), ANumero);
    // A comparison that contradicts itself costs time, never an entry without an article.
    return FListe.Suivante(place).Numero == ANumero ? place : FListe.ChercherNumero(ANumero);
}

bool TIndexComparaison_::EstDouble(Position APlace, const CleCherchee& ACle) const {
    // Both neighbours must be looked at: for article 5, an equal one numbered 3 stands just before
    // the place, and one numbered 8 just behind it.
    return ACetteCle(FListe.Precedente(APlace), ACle) || ACetteCle(FListe.Suivante(APlace), ACle);
}

std::pair<TIndexComparaison_::Position, TIndexComparaison_::Position> TIndexComparaison_::Intervalle(
    const void* ACle, Cardinal ANombre) const {
    const TListeRangee& liste = Liste();
    CleCherchee cle = PreparerCle(ACle, ANombre);
    Position debut = ChercherPlace(cle, AvantTous);
    // Setting all the other bits gives the highest key that begins with the one looked for:
    // 0x0000000500000000 reaches up to 0x00000005FFFFFFFF when the upper half is masked.
    if (cle.Portee.Entiere)
        return {debut, liste.ChercherApresCle(debut, cle.Cle | ~cle.Portee.Masque)};
    // Saves the second search, which reads articles, when the first has found nothing.
    if (!ACetteCle(liste.Suivante(debut), cle))
        return {debut, debut};
    return {debut, ChercherPlace(cle, ApresTous)};
}

// As they wait to be placed.
TableauCardinal TIndexComparaison_::Membres() const {
    TableauCardinal suites;
    for (Cardinal numero : FXi.TousLesNumeros()) {
        if (EstMembre(FXi.GetArticle(numero)))
            MettreEnAttente(numero, suites);
    }
    return suites;
}

std::vector<TListeRangee::Entree> TIndexComparaison_::Entrees(const TableauCardinal& ANumeros) const {
    std::vector<Entree> entrees;
    entrees.reserve(ANumeros.size());
    for (Cardinal numero : ANumeros) {
        const void* article = FXi.GetArticle(numero);
        // TrierNumerosSelonIndex passes on whatever numbers it is given, so missing articles and
        // those outside the index are left out.
        if (article && EstMembre(article))
            entrees.push_back({FChamps.Cle(article), numero});
    }
    // By keys and numbers first, which reads no article; then those whose keys are equal and don't tell all.
    TrierParCles(entrees);
    // Goes from one run of equal keys to the next, and not at all when the whole key tells
    // everything. With a comparison in place of fields all keys are 0, so the single run is the
    // whole list.
    for (auto debut = entrees.begin(); debut != entrees.end() && !FChamps.PorteeCle(0).Entiere;) {
        auto fin = std::find_if(debut, entrees.end(), [debut](const Entree& E) { return E.Cle != debut->Cle; });
        auto avant = [this](const Entree& AGauche, const Entree& ADroite) {
            return Comparer(FXi.GetArticle(AGauche.Numero), FXi.GetArticle(ADroite.Numero), 0) < 0;
        };
        // A stable sort keeps the order of the numbers, and its bounds whatever the comparison answers.
        if (!std::is_sorted(debut, fin, avant))
            std::stable_sort(debut, fin, avant);
        debut = fin;
    }
    return entrees;
}

// Runs from const methods too: a mere read can sort the waiting numbers into the list.
void TIndexComparaison_::Placer() const {
    if (FEnAttente.empty())
        return;
    std::vector<Entree> entrees = Entrees(Numeros(FEnAttente));
    // After the sort, so that an exception there leaves the numbers waiting. The swap also gives
    // back the memory, which clear() would keep.
    TableauCardinal().swap(FEnAttente);
    // Into an empty list the sorted entries go one behind the other, without a search. Otherwise
    // each is searched for its place among those already there.
    if (!FListe.Nombre()) {
        for (const Entree& entree : entrees)
            FListe.Inserer(FListe.Fin(), entree);
        return;
    }
    for (const Entree& entree : entrees) {
        CleCherchee cle{FXi.GetArticle(entree.Numero), 0, entree.Cle, FChamps.PorteeCle(0)};
        FListe.Inserer(ChercherPlace(cle, entree.Numero), entree);
    }
}

const TListeRangee& TIndexComparaison_::Liste() const {
    Placer();
    // Each insertion clears FVerifie, so an unchanged list is checked only once. Removals can't
    // upset the order.
    if (!FVerifie && OptionsLibrairies.xi.verifindexes)
        VerifierTri();
    return FListe;
}

void TIndexComparaison_::VerifierTri() const {
    const void* precedent = nullptr;
    Cardinal numeroPrecedent = 0;
    for (Cardinal numero : FListe.Numeros(FListe.Debut(), FListe.Fin())) {
        const void* article = FXi.GetArticle(numero);
        // The first article has nothing before it and counts as in order.
        int ordre = precedent ? Comparer(precedent, article, 0) : -1;
        if (ordre > 0)
            throw Exception(u"Erreur de tri !");
        if (ordre == 0 && FMode == Unique)
            throw Exception(u"Erreur de tri (doublon) !");
        // Equal articles must come by increasing numbers, as ChercherPlace relies on this to find
        // one among them.
        if (ordre == 0 && numero <= numeroPrecedent)
            throw Exception(u"Erreur de tri (numéros articles sur tri non unique)");
        precedent = article;
        numeroPrecedent = numero;
    }
    // Reached only when the whole list is in order; after an exception the next read checks again.
    FVerifie = true;
}
