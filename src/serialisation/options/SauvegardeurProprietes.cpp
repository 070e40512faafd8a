/*
 * Keeps named values in trees addressed by dotted paths, each level being a vector sorted by name.
 * Path cuts off the first name; Ranger, Chercher, ProprieteExiste and Supprimer deal with that
 * level and call themselves on the subtree with the rest. Entree finds a name by binary search,
 * and Inserer adds one at the place that keeps the order. Pointers to entries are therefore good
 * only until their level gains or loses one. TypeValeurProp holds the values and compares them,
 * and MettreAJour combines reading and Update to take in known values only.
 */
#include "serialisation/options/SauvegardeurProprietes.h"

#include <cmath>

#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(SauvegardeurProprietes, Type, u"Type mismatch : %d attendu %d trouvé");
TEXTE_TRADUISIBLE(SauvegardeurProprietes, Inexistante, u"Propriété non trouvée : %s");
TEXTE_TRADUISIBLE(SauvegardeurProprietes, HorsLimites, u"Index propriété hors limites (%d)");
TEXTE_TRADUISIBLE(SauvegardeurProprietes, Separateur, u"Séparateur \"%s\" mal placé dans \"%s\"");
TEXTE_TRADUISIBLE(SauvegardeurProprietes, LirePath,
                  u"Path invalide : sous-propriété de type %d et non %d (tvProprietes)");
TEXTE_TRADUISIBLE(SauvegardeurProprietes, EcrirePath,
                  u"Path invalide : sous-propriete de type %d et non %d (tvProprietes)");
TEXTE_TRADUISIBLE(SauvegardeurProprietes, Doublon, u"La propriété \"%s\" existe déjà");

namespace {

constexpr Char Separateur = u'.';
constexpr std::size_t ProfondeurMax = 250;  // of a path: names may come from outside, and an XML file must hold them

// Splits "a.b.c" into "a" and "b.c"; an empty Reste marks the last step. Both are views of the
// caller's text, which must outlive them. A leading dot raises, and so does "a..b" one level down,
// where ".b" is left. A final dot is ignored: "a." reads as "a". The empty path passes, as an
// empty name.
struct Path {
    VueChaine Premier, Reste;

    explicit Path(VueChaine APathProp) {
        std::size_t point = std::min(APathProp.find(Separateur), APathProp.size());
        if ((point == 0 && !APathProp.empty()) ||
            std::size_t(std::count(APathProp.begin(), APathProp.end(), Separateur)) > ProfondeurMax)
            throw EExceptionProprietePathInvalide(RS_Separateur.Formater(Separateur, APathProp));
        Premier = APathProp.substr(0, point);
        Reste = APathProp.substr(std::min(point + 1, APathProp.size()));
    }
};

bool EstArbre(const TypeValeurProp& AValeur) {
    return AValeur.TypeProp() == tvProprietes;
}

void ExigerArbre(const TypeValeurProp& AValeur, const TexteTraduisible& AMessage) {
    if (!EstArbre(AValeur))
        throw EExceptionProprietePathInvalide(AMessage.Formater(Integer(AValeur.TypeProp()), Integer(tvProprietes)));
}

// APrefixe carries the path so far with its final dot, such as "xi.". The pointers lead into the
// tree itself, not to copies. An empty subtree gives no leaf.
void AjouterFeuilles(const TProprietes& AProps, const Chaine& APrefixe, std::vector<TypeCoupleEnumere>& AFeuilles) {
    for (Integer i = 0; i < AProps.NbProprietes(); ++i) {
        const auto& [nom, valeur] = AProps.GetPropNumero(i);
        if (EstArbre(valeur))
            AjouterFeuilles(valeur.En<TProprietes>(), APrefixe + nom + Separateur, AFeuilles);
        else
            AFeuilles.push_back({APrefixe + nom, &valeur});
    }
}

// Lists are kept as trees whose entries are named after their rank.
template <class Element>
TProprietes Arbre(const std::vector<Element>& AListe) {
    // Entries are named "_0", "_1" and so on. Their order in the tree is that of names, where
    // "_10" may come before "_2", so LireListe asks for them by name and not by position.
    TProprietes arbre;
    for (std::size_t i = 0; i < AListe.size(); ++i)
        arbre.Ajouter(u'_' + CardinalEnTexte(i), AListe[i]);
    return arbre;
}

template <class Element>
void LireListe(const TProprietes& AArbre, std::vector<Element>& AListe) {
    // The number of entries gives the length, so the names must run from "_0" without a gap. A
    // missing one raises EExceptionProprieteInexistante, when the list has already been resized
    // and partly filled.
    AListe.resize(std::size_t(AArbre.NbProprietes()));
    for (std::size_t i = 0; i < AListe.size(); ++i)
        AArbre.GetAvecException(u'_' + CardinalEnTexte(i)).Lire(AListe[i]);
}

}  // namespace

TProprietes::TProprietes() = default;
TProprietes::TProprietes(const TProprietes& AAutre) = default;
TProprietes::TProprietes(TProprietes&& AAutre) noexcept = default;
TProprietes::~TProprietes() = default;
// The argument is a copy, or was moved from, before anything changes here, so a tree can be
// assigned from itself or from one of its own subtrees. The counter advances instead of being
// taken over, since it tells of changes to this tree.
TProprietes& TProprietes::operator=(TProprietes AAutre) noexcept {
    FProps.swap(AAutre.FProps);
    ++FNbChangements;
    return *this;
}

void TProprietes::Ajouter(VueChaine APathProp, TypeValeurProp AVal) {
    Ranger(APathProp, std::move(AVal), false);
}
void TProprietes::Affecter(VueChaine APathProp, TypeValeurProp AVal) {
    Ranger(APathProp, std::move(AVal), true);
}

// AModifiable matters at the last name only, so Ajouter can pass through trees that exist already:
// with "a.b" present, it accepts "a.c" and refuses "a.b".
void TProprietes::Ranger(VueChaine APathProp, TypeValeurProp&& AValeur, bool AModifiable) {
    Path path(APathProp);
    TypeProprieteNommee* entree = Entree(path.Premier);
    if (path.Reste.empty()) {
        if (entree && !AModifiable)
            throw EListError(RS_Doublon.Formater(path.Premier));
        ++FNbChangements;
        if (entree)
            entree->Valeur = std::move(AValeur);
        else
            Inserer(path.Premier, std::move(AValeur));
        return;
    }
    // A missing step becomes an empty tree. What stands there already must be a tree: a plain
    // value is never replaced to make way for a longer path, it raises.
    if (!entree)
        entree = &Inserer(path.Premier, TProprietes());
    ExigerArbre(entree->Valeur, RS_EcrirePath);
    entree->Valeur.En<TProprietes>().Ranger(path.Reste, std::move(AValeur), AModifiable);
}

bool TProprietes::ProprieteExiste(VueChaine APathProp) const {
    Path path(APathProp);
    const TypeProprieteNommee* entree = Entree(path.Premier);
    if (!entree || path.Reste.empty())
        return entree;
    // A path that leads through a plain value answers false here, where Chercher raises.
    return EstArbre(entree->Valeur) && entree->Valeur.En<TProprietes>().ProprieteExiste(path.Reste);
}

const TypeValeurProp* TProprietes::Chercher(VueChaine APathProp) const {
    Path path(APathProp);
    const TypeProprieteNommee* entree = Entree(path.Premier);
    if (!entree)
        return nullptr;
    if (path.Reste.empty())
        return &entree->Valeur;
    ExigerArbre(entree->Valeur, RS_LirePath);
    return entree->Valeur.En<TProprietes>().Chercher(path.Reste);
}

const TypeValeurProp& TProprietes::GetAvecException(VueChaine APathProp) const {
    const TypeValeurProp* valeur = Chercher(APathProp);
    if (!valeur)
        throw EExceptionProprieteInexistante(RS_Inexistante.Formater(APathProp));
    return *valeur;
}

bool TProprietes::Supprimer(VueChaine APathProp, bool ASupprimerPropsVide) {
    Path path(APathProp);
    TypeProprieteNommee* entree = Entree(path.Premier);
    if (!entree)
        return false;
    bool supprimer = path.Reste.empty();
    if (!supprimer) {
        if (!EstArbre(entree->Valeur))
            return false;
        TProprietes& arbre = entree->Valeur.En<TProprietes>();
        if (!arbre.Supprimer(path.Reste, ASupprimerPropsVide))
            return false;
        // Decided on the way back up, so emptied trees go one after the other: removing "a.b.c"
        // takes "b" along if it held nothing else, then "a" likewise. Without the flag they stay,
        // empty.
        supprimer = ASupprimerPropsVide && arbre.NbProprietes() == 0;
    }
    if (supprimer) {
        // The entry lies inside the vector, so the difference of the addresses is its index.
        FProps.erase(FProps.begin() + (entree - FProps.data()));
        ++FNbChangements;
    }
    return true;
}

// The content is moved out first and its entry removed after, which avoids copying the subtree. A
// value that is no tree raises in En and stays in place. The const_cast only undoes what Chercher
// added, as this object isn't const.
std::optional<TProprietes> TProprietes::DetacherSousPropriete(VueChaine APathProp) {
    const TypeValeurProp* valeur = Chercher(APathProp);
    if (!valeur)
        return std::nullopt;
    TProprietes arbre = std::move(const_cast<TypeValeurProp*>(valeur)->En<TProprietes>());
    Supprimer(APathProp);
    return arbre;
}

void TProprietes::Vider() {
    // Adds 1 only if there was something to remove.
    FNbChangements += !FProps.empty();
    FProps.clear();
}

Integer TProprietes::NbProprietes() const {
    return Integer(FProps.size());
}

const TypeProprieteNommee& TProprietes::GetPropNumero(Integer ANumero) const {
    if (ANumero < 0 || ANumero >= NbProprietes())
        throw EExceptionProprieteInexistante(RS_HorsLimites.Formater(ANumero));
    return FProps[std::size_t(ANumero)];
}

std::vector<TypeCoupleEnumere> TProprietes::Feuilles() const {
    std::vector<TypeCoupleEnumere> feuilles;
    AjouterFeuilles(*this, {}, feuilles);
    return feuilles;
}

// Walks over this tree's leaves, not the source's: with a=1 and b=2 here and b=3 and c=4 there,
// the result is a=1 and b=3, and a purged source keeps only c. Existence is tested first because
// GetAvecException raises on what is absent.
void TProprietes::Update(TProprietes& ASource, bool APurgerSource) {
    for (const TypeCoupleEnumere& feuille : Feuilles()) {
        if (!ASource.ProprieteExiste(feuille.PathProp))
            continue;
        Affecter(feuille.PathProp, ASource.GetAvecException(feuille.PathProp));
        if (APurgerSource)
            ASource.Supprimer(feuille.PathProp, true);
    }
}

// The vector must have been sorted with this very comparison, and Entree must use it too. With
// another one, names could be missed and then inserted twice.
std::size_t TProprietes::Place(VueChaine ANom) const {
    auto place =
        std::lower_bound(FProps.begin(), FProps.end(), ANom, [](const TypeProprieteNommee& AProp, VueChaine ACherche) {
            return ComparerSansCasse(AProp.Nom, ACherche) < 0;
        });
    return std::size_t(place - FProps.begin());
}

const TypeProprieteNommee* TProprietes::Entree(VueChaine ANom) const {
    std::size_t place = Place(ANom);
    bool trouvee = place < FProps.size() && ComparerSansCasse(FProps[place].Nom, ANom) == 0;
    return trouvee ? &FProps[place] : nullptr;
}
TypeProprieteNommee* TProprietes::Entree(VueChaine ANom) {
    return const_cast<TypeProprieteNommee*>(std::as_const(*this).Entree(ANom));
}

// The name must not be present: callers ask Entree first, as nothing here would stop a duplicate.
// The reference is good until the next insertion or removal.
TypeProprieteNommee& TProprietes::Inserer(VueChaine ANom, TypeValeurProp&& AValeur) {
    auto place = FProps.begin() + std::ptrdiff_t(Place(ANom));
    ++FNbChangements;
    return *FProps.insert(place, {Chaine(ANom), std::move(AValeur)});
}

TypeValeurProp::TypeValeurProp(const std::vector<Integer>& AListe) : FContenu(Arbre(AListe)) {}
TypeValeurProp::TypeValeurProp(const TableauChaine& AListe) : FContenu(Arbre(AListe)) {}

void TypeValeurProp::Lire(std::vector<Integer>& AListe) const {
    LireListe(En<TProprietes>(), AListe);
}
void TypeValeurProp::Lire(TableauChaine& AListe) const {
    LireListe(En<TProprietes>(), AListe);
}

bool TypeValeurProp::operator==(const TypeValeurProp& AAutre) const {
    if (TypeProp() != AAutre.TypeProp())
        return false;
    return std::visit(
        [&]<class T>(const T& AGauche) {
            const T& droite = AAutre.En<T>();
            if constexpr (std::is_same_v<T, TProprietes>) {
                return &AGauche == &droite;
            } else if constexpr (std::is_same_v<T, Chaine>) {
                return ComparerAvecCasse(AGauche, droite) == 0;
            } else if constexpr (std::is_same_v<T, Extended>) {
                // The margin grows with the smaller magnitude but never falls below 1E-16: it is
                // 1E-13 around 1000, and stays 1E-16 below 1, so that comparing with zero still
                // works. A NaN equals nothing, not even itself.
                constexpr Extended Tolerance = 1E-16L;
                Extended plusPetit = std::min(std::fabs(AGauche), std::fabs(droite));
                return std::fabs(AGauche - droite) <= std::max(plusPetit * Tolerance, Tolerance);
            } else {
                return AGauche == droite;
            }
        },
        FContenu);
}

void TypeValeurProp::ErreurType(TypeTypeProp AAttendu) const {
    throw EExceptionProprieteTypeMismatch(RS_Type.Formater(Integer(AAttendu), Integer(TypeProp())));
}

// The tree for unknown values, when given, serves as the reading buffer, so it loses what it held
// before. Update then removes from it what APropsRef took, which leaves the unknown ones.
Integer TSauvegardeur::MettreAJour(TProprietes& APropsRef, TProprietes* APropsInconnues) {
    TProprietes provisoires;
    TProprietes& lues = APropsInconnues ? *APropsInconnues : provisoires;
    Integer ignorees = Lire(lues);
    // The pointer converts to the purge flag: a temporary tree needs no purging, as it is dropped
    // on return.
    APropsRef.Update(lues, APropsInconnues);
    return ignorees;
}
