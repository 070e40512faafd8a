#include "foundation/settings/ObjRegistre.h"

#include "platform/files/Fichiers.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

namespace {

constexpr Integer BasesMemorisees = 20;
constexpr VueChaine Utilisateurs = u"UTILISATEURS";

Chaine CleProduit;

TRegistre Session() {
    return TRegistre(CleProduit + u"Session");
}

Chaine NomFichierUtilisateur(VueChaine AChemin, Byte AGenre, Cardinal ANumero, VueChaine AExtension) {
    return Formater(u"%s\\%s\\%.2x_%.8x.%s", RepertoireBase(AChemin), Utilisateurs, AGenre, ANumero, AExtension);
}

}  // namespace

void InitialiserRegistre(const TypeVersion& AVersion, Integer ANombreBasesMax) {
    CleProduit = Formater(u"Software\\Orvane\\%s\\%s\\", AVersion.NomApplication, AVersion.Couper(2).EnChaine(u"."));
    constexpr VueChaine nom = u"NombreBasesMemorisees";
    EcrireValeurSession(nom, EntierEnTexte(LireInteger(LireValeurSession(nom)).value_or(ANombreBasesMax / 2)));
}

const Chaine& CleRegistreProduit() {
    return CleProduit;
}

Chaine LireValeurSession(VueChaine ANom) {
    if (CleProduit.empty())
        return {};
    Chaine valeur = Session().LireMachineClef(ANom, Chaine());
    return valeur.empty() ? Session().LireUserClef(ANom, Chaine()) : valeur;
}

void EcrireValeurSession(VueChaine ANom, const Chaine& AValeur) {
    if (!CleProduit.empty())
        Session().EcrireMachineClef(ANom, AValeur);
}

Chaine LireBaseMemorisee(Integer AIndice) {
    return LireValeurSession(Formater(u"Base %d", AIndice));
}

void MemoriserBase(VueChaine AChemin) {
    // Each base takes the place of the next one, down to where this one stood.
    Chaine descendue(AChemin);
    for (Integer i = 1; i <= BasesMemorisees; ++i) {
        Chaine remplacee = LireBaseMemorisee(i);
        EcrireValeurSession(Formater(u"Base %d", i), descendue);
        if (remplacee.empty() || ComparerSansCasse(remplacee, AChemin) == 0)
            break;
        descendue = remplacee;
    }
}

Chaine NomFichierDerniereBase(VueChaine AExtension, VueChaine ANomParDefaut, bool AViderSiMasque) {
    Chaine extension = (AExtension.starts_with(u'.') ? u"" : u".") + Chaine(AExtension);
    Chaine masque = u'*' + extension;
    Chaine chemin = LireBaseMemorisee(1);
    if (chemin.empty())
        chemin = u'\\' + Chaine(ANomParDefaut) + masque;
    else if (ComparerSansCasse(ExtensionDe(chemin), extension) != 0 && !FichierExiste(chemin))
        chemin = Chaine(DossierDe(chemin)) + masque;
    if (!DossierExiste(DossierDe(chemin)))
        chemin = masque;
    return AViderSiMasque && chemin.ends_with(masque) ? Chaine() : chemin;
}

Chaine RepertoireBase(VueChaine AChemin) {
    return Chaine(SansBlancs(SansExtension(AChemin)));
}
Chaine MasqueFichiersUtilisateurs(VueChaine AChemin) {
    return Formater(u"%s\\%s\\*.*", RepertoireBase(AChemin), Utilisateurs);
}
Chaine NomFichierPreferencesUtilisateur(VueChaine AChemin, Byte AGenre, Cardinal ANumero) {
    return NomFichierUtilisateur(AChemin, AGenre, ANumero, u"util");
}
Chaine NomFichierImpressionUtilisateur(VueChaine AChemin, Byte AGenre, Cardinal ANumero) {
    return NomFichierUtilisateur(AChemin, AGenre, ANumero, u"imp");
}
