#include "foundation/settings/OvRegistre.h"

#include <cerrno>

#include "platform/Erreurs.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(OvRegistre, Ouverture, u"Échec à l'ouverture de la clé de registre \"%s\". Erreur #%2:d");
TEXTE_TRADUISIBLE(OvRegistre, Creation, u"Échec de création de la clé de registre \"%s\". Erreur #%2:d");
TEXTE_TRADUISIBLE(OvRegistre, Ecriture, u"RegSetValueEx failed for path \"%s\" key \"%s\"");
TEXTE_TRADUISIBLE(OvRegistre, Destruction, u"RegDeleteKey failed for path \"%s\" key \"%s\"");
TEXTE_TRADUISIBLE(OvRegistre, LectureInt, u"Key \"%1:s\" not found in path \"%0:s\"");
TEXTE_TRADUISIBLE(OvRegistre, LectureStr, u"Impossible de lire la valeur chaîne de la clé \"%s\\%s\". Erreur #%d");
TEXTE_TRADUISIBLE(OvRegistre, LectureMultiStr,
                  u"Erreur en lisant la valeur (multi-chaînes) de la clé \"%s/%s\". Erreur #%d : %s");

namespace {

// Integers and lists can be read as texts too.
ValeurRegistre EnTexte(const ValeurRegistre& AValeur) {
    if (auto* entier = std::get_if<Integer>(&AValeur))
        return EntierEnTexte(*entier);
    if (auto* textes = std::get_if<TableauChaine>(&AValeur))
        return textes->empty() ? Chaine() : textes->front();
    return AValeur;
}

const TexteTraduisible& EchecLecture(const ValeurRegistre& AValeur) {
    if (std::holds_alternative<Integer>(AValeur))
        return RS_LectureInt;
    return std::holds_alternative<Chaine>(AValeur) ? RS_LectureStr : RS_LectureMultiStr;
}

// Of what is being caught.
int CodeSysteme() {
    try {
        throw;
    } catch (const EOSError& e) {
        return e.Code();
    } catch (const Exception&) {
        return EIO;
    }
}

}  // namespace

ValeurRegistre TRegistre::Lire(RacineRegistre ARacine, VueChaine ANomCle, const ValeurRegistre& AValeur) {
    FErrorMessage.clear();
    try {
        auto lue = LireRegistre(ARacine, FPath, ANomCle);
        if (lue && std::holds_alternative<Chaine>(AValeur))
            lue = EnTexte(*lue);
        if (lue && lue->index() == AValeur.index())
            return *lue;
        bool ouverte = lue || CleRegistreExiste(ARacine, FPath);
        Echouer(ouverte ? EchecLecture(AValeur) : RS_Ouverture, ANomCle, lue ? EINVAL : ENOENT);
    } catch (const Exception&) {
        Echouer(RS_Ouverture, ANomCle, CodeSysteme());
    }
    return AValeur;
}

void TRegistre::Ecrire(RacineRegistre ARacine, VueChaine ANomCle, const ValeurRegistre& AValeur) {
    FErrorMessage.clear();
    try {
        EcrireRegistre(ARacine, FPath, ANomCle, AValeur);
    } catch (const EWriteError&) {
        Echouer(RS_Ecriture, ANomCle, EIO);
    } catch (const Exception&) {
        Echouer(RS_Creation, ANomCle, CodeSysteme());
    }
}

void TRegistre::Detruire(RacineRegistre ARacine, VueChaine ANomCle) {
    FErrorMessage.clear();
    try {
        if (!SupprimerCleRegistre(ARacine, FPath + u'\\' + Chaine(ANomCle)))
            Echouer(CleRegistreExiste(ARacine, FPath) ? RS_Destruction : RS_Ouverture, ANomCle, ENOENT);
    } catch (const Exception&) {
        Echouer(RS_Ouverture, ANomCle, CodeSysteme());
    }
}

void TRegistre::Echouer(const TexteTraduisible& ATexte, VueChaine ANomCle, int ACode) {
    FErrorMessage = ATexte.Formater(FPath, ANomCle, ACode, MessageSysteme(ACode));
}
