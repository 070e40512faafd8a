#include "netbase/file/SupFormatters.h"

#include "netbase/file/FSFichierCommandes.h"
#include "netbase/file/FichierNetBase.h"
#include "platform/text/Texte.h"

TListeNetFormatterClassSy::TListeNetFormatterClassSy()
    : TListeNetFormatterClass(
          ClasseFormatter<TSupFormatterSyvMonoFichier>,
          {ClasseFormatter<TSupFormatterSMPMultiFichier>, ClasseFormatter<TSupFormatterSyvMonoFichier>,
           ClasseFormatter<TNetDataBaseFormatterSy7>}) {}

Chaine TNetDataBaseFormatterSy7::TraduireNomNetDonnee(VueChaine ANom, const TypeVersion& AVersion) const {
    if (AVersion < TypeVersion{{8, 0, 0}}) {
        if (ComparerSansCasse(ANom, u"COURRIERENVOYE") == 0)
            return u"LETTREENVOYEE";
        if (ComparerSansCasse(ANom, u"SMS") == 0)
            return u"SMSENVOYE";
    }
    return Chaine(ANom);
}

const TFormatSerialisation& TNetDataBaseFormatterSy7::GetClasseFormatCommandes() const {
    return TFSFichierCommandesAvantArticleNetXiSerialise;
}

bool TSupFormatterSMPMultiFichier::AccepteFichier(Word, VueChaine) {
    std::optional<std::array<Word, 4>> numeros = LireNumeros();
    if (!numeros)
        return false;
    auto [version, sousVersion, release, sousRelease] = *numeros;
    return version <= 7 && sousVersion <= 1 && release < 100 && sousRelease < 100;
}

std::optional<TypeVersion> TSupFormatterSMPMultiFichier::LireVersionFichier() {
    std::optional<std::array<Word, 4>> numeros = LireNumeros();
    if (!numeros)
        return {};
    auto [version, sousVersion, release, sousRelease] = *numeros;
    TypeVersion lue{{Byte(version), Byte(sousVersion), Byte(release), 0}};
    if (lue >= TypeVersion{{3, 1, 1}})
        lue.Numeros[3] = Byte(sousRelease);
    return lue;
}

Ref<IResultat> TSupFormatterSMPMultiFichier::LireEnteteFichier() {
    return Fichier().LireParametres(*this);
}

// The first three and the last of the twelve words of the header.
std::optional<std::array<Word, 4>> TSupFormatterSMPMultiFichier::LireNumeros() {
    std::array<Word, 12> mots;
    if (GetStream().Reste() < Int64(sizeof mots))
        return {};
    for (Word& mot : mots)
        ReadWord(mot);
    return {{mots[0], mots[1], mots[2], mots[11]}};
}
