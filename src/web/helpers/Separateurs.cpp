#include "web/helpers/Separateurs.h"

namespace {

// Each is broken by a blank behind its first character.
constexpr VueChaine Separateurs[] = {u"?!",  u"[+]", u"[-]",  u"[$",  u"$]",   u"#?#",  u"#L#",   u"#N#",   u"#P#",
                                     u"#C#", u"#D#", u"#C2#", u"#T#", u"#Pr#", u"#Vi#", u"#URL#", u"#/URL#"};

bool CommenceParUnSeparateur(VueChaine ATexte) {
    return std::ranges::any_of(Separateurs, [&](VueChaine ASeparateur) { return ATexte.starts_with(ASeparateur); });
}

}  // namespace

Chaine SansSeparateurs(Chaine ATexte) {
    for (std::size_t i = 0; i < ATexte.size(); ++i) {
        Char c = ATexte[i];
        if (c == u'|')
            ATexte[i] = u'¦';
        else if ((c == u'?' || c == u'[' || c == u'$' || c == u'#') &&
                 CommenceParUnSeparateur(VueChaine(ATexte).substr(i)))
            ATexte.insert(i + 1, 1, u' ');
    }
    return ATexte;
}
