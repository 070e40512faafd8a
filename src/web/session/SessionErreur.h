#pragma once
// The answers that need no session: the refusals, which come as from session 0, and the common page.
#include "foundation/objects/Description.h"

ENUMERATION(TypeHttpErreurRequete, HttpErreurRequete_Aucune, HttpErreurRequete_Publication,
            HttpErreurRequete_ModeExclusif, HttpErreurRequete_FichierAltere, HttpErreurRequete_AccesRefuse,
            HttpErreurRequete_ToutesLesSessionsOccupees, HttpErreurRequete_AccesProxy, HttpErreurRequete_BlackList,
            HttpErreurRequete_Identification, HttpErreurRequete_Authentification, HttpErreurRequete_PageExpiree_1,
            HttpErreurRequete_PageExpiree_2, HttpErreurRequete_PageExpiree_3, HttpErreurRequete_PageExpiree_4,
            HttpErreurRequete_PageExpiree_5, HttpErreurRequete_PageExpiree_6, HttpErreurRequete_PageExpiree_7,
            HttpErreurRequete_PageExpiree_8, HttpErreurRequete_PageExpiree_9, HttpErreurRequete_PageExpiree_10,
            HttpErreurRequete_CryptageVindalorcas, HttpErreurRequete_ChiffrementRessourceIncorrect)

class TXmlUtilitaireDonnee;

struct Objet_SessionErreur {
    static Chaine RenvoyerErreur(TypeHttpErreurRequete AGenreErreur);
    // One in the caller's own words, which has no genre.
    static Chaine RenvoyerErreur(VueChaine ATitre, VueChaine AMessage);
};

class Objet_SessionPageCommune {
public:
    const Chaine& RenvoyerPageCommune(VueChaine AParametreXML);
    void ForcerCalculDuBuffer() { Buffer.clear(); }

private:
    Chaine Buffer;
};

// Every answer looks like "session__order&&text", of which the last two are coded. This is what stands before the text.
Chaine DebutReponse(Cardinal ANumeroSession, VueChaine ANumeroOrdre);

// With the option "Debug", keeps the last document of each name where "/requetes/" shows it.
void SauverPourDebug(const TXmlUtilitaireDonnee& ADocument);
