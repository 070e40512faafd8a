#pragma once
// The journals of notable events, for the people who run the server: a base that can't be written, a backup made, a
// security event. They never raise to their callers.
#include "foundation/objects/Description.h"
#include "foundation/objects/DictionnaireExtensions.h"
#include "platform/text/Format.h"

// The priorities that the system's own journal tells apart; it takes any other for an anomaly.
TEXTE_TRADUISIBLE(JournalEvenements, PrioriteAnomalie, u"Anomalie");
TEXTE_TRADUISIBLE(JournalEvenements, PrioriteAvertissement, u"Avertissement");
TEXTE_TRADUISIBLE(JournalEvenements, PrioriteInformations, u"Informations");
TEXTE_TRADUISIBLE(JournalEvenements, PrioriteSuccesSecurite, u"SuccesSecurite");
TEXTE_TRADUISIBLE(JournalEvenements, PrioriteEchecSecurite, u"EchecSecurite");

ENUMERATION(TypeGenreJournalEvenement, GJE_HTML, GJE_Windows)  // the file, and the system's own journal

struct IJournalEvenements : virtual IInterface {
    static constexpr TGUID Id = "BE4C30A3-9420-45EA-9283-8518D5A630CE"_guid;

    // An event is kept when its category is known and active at ANiveau.
    virtual void Ecrire(VueChaine ACategorie, VueChaine APriorite, VueChaine AInfos, VueChaine ADetail,
                        Cardinal ANiveau) = 0;
    virtual void AjouterCategorie(VueChaine AIdent, VueChaine ANom, VueChaine ADescription, bool AObligatoire,
                                  Cardinal ANiveauActivationMax, Cardinal ANiveauActivation) = 0;
    virtual void Afficher() = 0;
    virtual void SetNiveauActivation(VueChaine ACategorie, Cardinal ANiveau) = 0;
};

struct IJournalEvenementsFichier : virtual IJournalEvenements {
    static constexpr TGUID Id = "EA277627-289A-4434-93DA-8AB7513BAA7A"_guid;

    virtual Chaine GetNomFichier() const = 0;
    // How many earlier files are kept beside it.
    virtual Integer GetNbMaxSauvegardes() const = 0;
    virtual void SetNbMaxSauvegardes(Integer ANombre) = 0;
};

// All of them together.
struct IJournauxEvenements : virtual IInterface {
    static constexpr TGUID Id = "1BDF5D05-4FA1-4F53-8A36-8E61D8EABA88"_guid;

    virtual void CreerJournaux() = 0;
    virtual void Ecrire(VueChaine ACategorie, VueChaine APriorite, VueChaine AInfos, VueChaine ADetail,
                        Cardinal ANiveau) = 0;
    virtual void AjouterCategorie(VueChaine AIdent, VueChaine ANom, VueChaine ADescription, bool AObligatoire,
                                  Cardinal ANiveauActivationMax, Cardinal ANiveauActivation) = 0;
    virtual void SetNiveauActivation(VueChaine ACategorie, Cardinal ANiveau) = 0;
    virtual void SetActif(TypeGenreJournalEvenement AGenre, bool AActif) = 0;
    virtual Ref<IJournalEvenements> GetJournal(TypeGenreJournalEvenement AGenre) = 0;
    // Empty for a journal that is no file.
    virtual Chaine GetNomFichier(TypeGenreJournalEvenement AGenre) = 0;
    virtual void Afficher(TypeGenreJournalEvenement AGenre) = 0;
};
ACCESSEUR_EXTENSION(JournauxEvenements)
