#include "messaging/mail/EntiteHtml.h"

#include "foundation/text/ChainesUtiles.h"

namespace {

// A code, and the names of the characters from there on.
constexpr std::pair<Cardinal, VueChaine> Suites[] = {
    {160,
     u"nbsp iexcl cent pound curren yen brvbar sect uml copy ordf laquo not shy reg macr deg plusmn sup2 sup3 acute "
     u"micro para middot cedil sup1 ordm raquo frac14 frac12 frac34 iquest Agrave Aacute Acirc Atilde Auml Aring AElig "
     u"Ccedil Egrave Eacute Ecirc Euml Igrave Iacute Icirc Iuml ETH Ntilde Ograve Oacute Ocirc Otilde Ouml times "
     u"Oslash Ugrave Uacute Ucirc Uuml Yacute THORN szlig agrave aacute acirc atilde auml aring aelig ccedil egrave "
     u"eacute ecirc euml igrave iacute icirc iuml eth ntilde ograve oacute ocirc otilde ouml divide oslash ugrave "
     u"uacute ucirc uuml yacute thorn yuml"},
    {338, u"OElig oelig"},
    {352, u"Scaron scaron"},
    {376, u"Yuml"},
    {402, u"fnof"},
    {710, u"circ"},
    {732, u"tilde"},
    {913, u"Alpha Beta Gamma Delta Epsilon Zeta Eta Theta Iota Kappa Lambda Mu Nu Xi Omicron Pi Rho"},
    {931, u"Sigma Tau Upsilon Phi Chi Psi Omega"},
    {945,
     u"alpha beta gamma delta epsilon zeta eta theta iota kappa lambda mu nu xi omicron pi rho sigmaf sigma tau "
     u"upsilon phi chi psi omega"},
    {977, u"thetasym upsih"},
    {982, u"piv"},
    {8194, u"ensp emsp"},
    {8201, u"thinsp"},
    {8204, u"zwnj zwj lrm rlm"},
    {8211, u"ndash mdash"},
    {8216, u"lsquo rsquo sbquo"},
    {8220, u"ldquo rdquo bdquo"},
    {8224, u"dagger Dagger bull"},
    {8230, u"hellip"},
    {8240, u"permil"},
    {8242, u"prime Prime"},
    {8249, u"lsaquo rsaquo"},
    {8254, u"oline"},
    {8260, u"frasl"},
    {8364, u"euro"},
    {8465, u"image"},
    {8472, u"weierp"},
    {8476, u"real"},
    {8482, u"trade"},
    {8501, u"alefsym"},
    {8592, u"larr uarr rarr darr harr"},
    {8629, u"crarr"},
    {8656, u"lArr uArr rArr dArr hArr"},
    {8704, u"forall"},
    {8706, u"part exist"},
    {8709, u"empty"},
    {8711, u"nabla isin notin"},
    {8715, u"ni"},
    {8719, u"prod"},
    {8721, u"sum minus"},
    {8727, u"lowast"},
    {8730, u"radic"},
    {8733, u"prop infin"},
    {8736, u"ang"},
    {8743, u"and or cap cup int"},
    {8756, u"there4"},
    {8764, u"sim"},
    {8773, u"cong"},
    {8776, u"asymp"},
    {8800, u"ne equiv"},
    {8804, u"le ge"},
    {8834, u"sub sup nsub"},
    {8838, u"sube supe"},
    {8853, u"oplus"},
    {8855, u"otimes"},
    {8869, u"perp"},
    {8901, u"sdot"},
    {8968, u"lceil rceil lfloor rfloor"},
    {9001, u"lang rang"},
    {9674, u"loz"},
    {9824, u"spades"},
    {9827, u"clubs"},
    {9829, u"hearts diams"},
};

}  // namespace

TEntitesHtml::TEntitesHtml() {
    for (auto [code, noms] : Suites) {
        for (const Chaine& nom : DecouperChaine(noms, u" "))
            SetVal(code++, u'&' + nom + u';');
    }
}

const TEntitesHtml& GetEntitesHtml() {
    static const TEntitesHtml entites;
    return entites;
}
