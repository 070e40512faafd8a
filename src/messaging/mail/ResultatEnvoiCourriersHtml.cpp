#include "messaging/mail/ResultatEnvoiCourriersHtml.h"

#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(EnvoiCourriersHtml, Aucun, u"Aucun courrier électronique n'a été envoyé");
TEXTE_TRADUISIBLE(EnvoiCourriersHtml, LeSeul, u"Le courrier électronique a été envoyé avec succès.");
TEXTE_TRADUISIBLE(EnvoiCourriersHtml, Tous, u"Les %d courriers électroniques ont été envoyés avec succès.");
TEXTE_TRADUISIBLE(EnvoiCourriersHtml, PasLeSeul, u"Le courrier électronique n'a pas pu être envoyé.");
TEXTE_TRADUISIBLE(EnvoiCourriersHtml, AucunSur, u"Aucun courrier électronique sur %d n'a pu être envoyé.");
TEXTE_TRADUISIBLE(EnvoiCourriersHtml, UnSur, u"Un courrier électronique sur %d a été envoyé avec succès.");
TEXTE_TRADUISIBLE(EnvoiCourriersHtml, PlusieursSur,
                  u"%0:d courriers électroniques sur %1:d ont été envoyés avec succès.");
TEXTE_TRADUISIBLE(EnvoiCourriersHtml, UnEchecSur, u"Un courrier électronique sur %d n'a pas pu être envoyé.");
TEXTE_TRADUISIBLE(EnvoiCourriersHtml, EchecsSur, u"%0:d courriers électroniques sur %1:d n'ont pas pu être envoyés.");
TEXTE_TRADUISIBLE(EnvoiCourriersHtml, Concerne, u"Le destinataire concerné est %s.");
TEXTE_TRADUISIBLE(EnvoiCourriersHtml, Concernes, u"Les destinataires concernés sont :");
TEXTE_TRADUISIBLE(EnvoiCourriersHtml, Ecartee,
                  u"L'adresse \"%s\" a été ignorée : elle contient un caractère de contrôle.");

REALISER_CLASSE_ABSTRAITE(TResultatEnvoiCourriersHtml)

void TResultatEnvoiCourriersHtml::AjouterEchec(const Chaine& AMessage, const TableauChaine& ADestinataires) {
    ++FNombreEchecs;
    AjouterResultat(Creer<TErreur>(AMessage));
    // A union would compare all that are there, for each of a whole university.
    for (const Chaine& adresse : ADestinataires)
        FDestinatairesEnEchec.Add(adresse);
}

Chaine TResultatEnvoiCourriersHtml::Libelle() const {
    Chaine texte = Bilan();
    if (FDestinatairesEnEchec.Count() == 1) {
        texte += u"\r\n" + RS_Concerne.Formater(FDestinatairesEnEchec[0]);
    } else if (FDestinatairesEnEchec.Count() > 1) {
        texte += u"\r\n" + RS_Concernes.Texte();
        for (const Chaine& adresse : FDestinatairesEnEchec)
            texte += u"\r\n\t" + adresse;
    }
    for (const Chaine& adresse : FAdressesEcartees)
        texte += u"\r\n" + RS_Ecartee.Formater(adresse);
    return texte;
}

Chaine TResultatEnvoiCourriersHtml::Bilan() const {
    Integer total = FNombreEnvoyes + FNombreEchecs;
    if (!total)
        return RS_Aucun;
    if (!FNombreEchecs)
        return total == 1 ? RS_LeSeul.Texte() : RS_Tous.Formater(total);
    if (!FNombreEnvoyes)
        return total == 1 ? RS_PasLeSeul.Texte() : RS_AucunSur.Formater(total);
    return (FNombreEnvoyes == 1 ? RS_UnSur.Formater(total) : RS_PlusieursSur.Formater(FNombreEnvoyes, total)) +
           u"\r\n" + (FNombreEchecs == 1 ? RS_UnEchecSur.Formater(total) : RS_EchecsSur.Formater(FNombreEchecs, total));
}
