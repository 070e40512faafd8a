#include "foundation/text/ChainesUtiles.h"

#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

namespace {

constexpr VueChaine Blancs = u" \t";

// An empty separator never occurs.
template <class Vue>
std::size_t Trouver(Vue ATexte, Vue ASeparateur) {
    return ASeparateur.empty() ? Vue::npos : ATexte.find(ASeparateur);
}

template <class Vue>
Vue Extraire(Vue& ATexte, Vue ASeparateur) {
    std::size_t fin = Trouver(ATexte, ASeparateur);
    Vue tete = ATexte.substr(0, fin);
    ATexte.remove_prefix(fin == Vue::npos ? ATexte.size() : fin + ASeparateur.size());
    return tete;
}

}  // namespace

bool ContientNonAscii(VueChaine ATexte) {
    return std::any_of(ATexte.begin(), ATexte.end(), [](Char c) { return c >= 128; });
}

Cardinal LireNumero(VueChaine ATexte) {
    Int64 numero = LireEntier(ATexte).value_or(0);
    return std::in_range<Cardinal>(numero) ? Cardinal(numero) : 0;
}

VueChaine ExtraireJusquASeparateur(VueChaine& ATexte, VueChaine ASeparateur) {
    return Extraire(ATexte, ASeparateur);
}
VueChaine ExtraireJusquASeparateur(VueChaine& ATexte, Char ASeparateur) {
    return Extraire(ATexte, VueChaine(&ASeparateur, 1));
}
std::string_view ExtraireJusquASeparateur(std::string_view& ATexte, char ASeparateur) {
    return Extraire(ATexte, std::string_view(&ASeparateur, 1));
}

TableauChaine DecouperChaine(VueChaine ATexte, VueChaine ASeparateur, Integer ANombre) {
    TableauChaine morceaux;
    if (ANombre == 0)
        return morceaux;
    while (--ANombre != 0 && Trouver(ATexte, ASeparateur) != VueChaine::npos)
        morceaux.emplace_back(ExtraireJusquASeparateur(ATexte, ASeparateur));
    morceaux.emplace_back(ATexte);
    return morceaux;
}

Chaine JoindreChaines(VueChaine ASeparateur, std::span<const Chaine> AMorceaux) {
    Chaine resultat;
    for (const Chaine& morceau : AMorceaux) {
        if (&morceau != AMorceaux.data())
            resultat += ASeparateur;
        resultat += morceau;
    }
    return resultat;
}

std::size_t SupprimerBlancsAGauche(Chaine& ATexte) {
    std::size_t nombre = std::min(ATexte.find_first_not_of(Blancs), ATexte.size());
    ATexte.erase(0, nombre);
    return nombre;
}

std::size_t SupprimerBlancsADroite(Chaine& ATexte) {
    std::size_t avant = ATexte.size();
    ATexte.resize(ATexte.find_last_not_of(Blancs) + 1);
    return avant - ATexte.size();
}

std::size_t SupprimerBlancs(Chaine& ATexte) {
    return SupprimerBlancsADroite(ATexte) + SupprimerBlancsAGauche(ATexte);
}

void SupprimerCaracteres(Chaine& ATexte, VueChaine ACaracteres) {
    std::erase_if(ATexte, [&](Char c) { return ACaracteres.find(c) != VueChaine::npos; });
}

void RemplacerCaracteres(Chaine& ATexte, VueChaine ACaracteres, VueChaine ARemplacement) {
    for (std::size_t i = 0; (i = ATexte.find_first_of(ACaracteres, i)) != Chaine::npos; i += ARemplacement.size())
        ATexte.replace(i, 1, ARemplacement);
}

Chaine NomFichierValide(VueChaine ATexte) {
    Chaine nom = DeAnsi(EnAnsi(ATexte));
    std::replace(nom.begin(), nom.end(), u' ', u'_');
    SupprimerCaracteres(nom, u"?*,\"~/\\<>:|");
    return nom;
}
