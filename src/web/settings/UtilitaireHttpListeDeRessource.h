#pragma once
// The web client's searches among people, diplomas, rooms and subjects, and the resources whose courses make up a timetable.
#include "objects/values/web/Type_PublicationSurInternet.h"
#include "web/functions/ConteneurHttp.h"
#include "web/functions/ParametresHttpRequete.h"

// What else the timetable of a class or of a part shows.
struct TypeLiensRessources {
    bool AvecRessourcesLiees = false;  // of a part, those that are linked to it
    bool AvecClasses = false;          // of a part, its class
    bool AvecTDEtOptions = false;      // of a class, its parts
};

class TUtilitaireHttpListeDeRessource : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    // The list for the request's "GenreRecherche" and "PourRessource", then "Recherche".
    void RemplirRecherche(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) const;
    // Adds "ListeRessources": those of the request's "GenreRessource" whose text starts with its "NomRessource" or, with
    // the flag, the user alone. Nothing when that user, or the owner of a searched login, is unknown.
    void RemplirListeRessources(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse, bool APourRessource,
                                GenreTypeRechercheInternet ARecherche) const;

    // The person of the space who has that login, or 0.
    Cardinal PersonneDeIdentifiant(TypeHttpEspace AEspace, const Chaine& AIdentifiant) const;

    // What a search looks at; and what tells apart those for whom that is the same.
    Chaine TexteRecherche(Cardinal ANumero, TypeHttpRessourceInternet AGenre, GenreTypeRechercheInternet ARecherche,
                          bool AAvecPrenom) const;
    Chaine LibelleAffiche(Cardinal ANumero, TypeHttpRessourceInternet AGenre,
                          GenreTypeRechercheInternet ARecherche) const;
    // Whether the text starts with the searched one, in any case; "*" finds all that isn't empty.
    static bool CorrespondARecherche(VueChaine ATexte, VueChaine ACherche);

    // The searched one comes first.
    TableauCardinal RessourcesAffichees(Cardinal ANumero, TypeHttpRessourceInternet AGenre,
                                        TypeLiensRessources ALiens) const;
    TypeEnsembleCardinal CalendriersDesRessources(Cardinal ANumero, TypeHttpRessourceInternet AGenre,
                                                  TypeLiensRessources ALiens) const;

private:
    struct TypeDemande;

    // Some tabs have a list of their own, whatever is asked for: the demand then takes its kind.
    bool PeutChercherParIdentifiant(const TypeDemande& ADemande) const;
    TableauCardinal Candidats(TypeDemande& ADemande) const;
    TableauCardinal Chercher(const TypeDemande& ADemande) const;
    TableauCardinal CandidatsDuGenre(const TypeDemande& ADemande) const;
    static bool EstVisible(const TypeDemande& ADemande, Cardinal ANumero);
    std::vector<Chaine> Libelles(const TypeDemande& ADemande, const TableauCardinal& ANumeros) const;
    void AjouterArticle(Chaine& ATexte, const TypeDemande& ADemande, Cardinal ANumero, const Chaine& ALibelle) const;
};

struct THttpDivers {
    // Empty for a file that isn't published. One that hasn't been downloaded yet is fetched first from now on.
    static Chaine GetUrlFichierExterne(Cardinal AFichierExterne);
    // Adds it as "Url", which leaves as a link of the session.
    static void AjouterUrlFichierExterne(TNoeudXml APere, Cardinal AFichierExterne);
};
