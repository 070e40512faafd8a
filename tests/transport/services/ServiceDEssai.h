/*
 * Declares two services from lists of methods, the second adding its own after those of the first,
 * with parameters of many shapes: numbers tied to a table, records, sets, arrays, objects and
 * outputs. The records are described field by field, which is what lets them travel without their
 * padding. TInvocateurDEssai stands where the connection would be: it keeps what a proxy sends and
 * hands back the bytes of Repondre.
 */
#pragma once
// A service that has every kind of parameter, and an invoker whose answers a test chooses.
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "serialisation/containers/FluxSerialisable.h"
#include "serialisation/results/Resultat.h"
#include "serialisation/values/Domaine.h"
#include "transport/services/DeclarationService.h"
#include "transport/services/ProxyServiceInvocable.h"

// The type is only named as a template argument here, so the table's header isn't needed.
struct TXiActiviteEntreprise;

// The order counts: the value travels as a byte and is also the position of the table in
// NumeroEtGenre, so GC_Activite = 2 picks the third.
ENUMERATION(TypeGenreCible, GC_Civilite, GC_Libre, GC_Activite, GC_SansTable)

struct TypeCible {
    // Its meaning depends on Genre, which says in which table the number is a row, if in one.
    Cardinal Numero = 0;
    TypeGenreCible Genre = {};
};
DECRIRE(TypeCible, Numero, Genre)

struct TypeFiche {
    // One byte ahead of an Integer leaves padding in memory, so the record can't simply be copied
    // to the wire.
    Byte Rang = 0;
    Integer Duree = 0;
    Chaine Titre;
    std::array<Word, 2> Heures = {};
    Ensemble<TypeGenreCible> Genres;
};
// The fields travel in this order, which the bytes expected by the tests rely on.
DECRIRE(TypeFiche, Rang, Duree, Titre, Heures, Genres)

// clang-format off
#define METHODES_PROPRES_IServiceSimple(M) \
    M(Integer, Compter, (const Chaine&) ATexte)
#define METHODES_PROPRES_IServiceDEssai(M) \
    M(Ref<IResultat>, Tout, (std::span<const Cardinal>, Numero<TXiCivilite>) ANumeros, (const TypeFiche&) AFiche, \
      (TypeCivilite&, Var, Article<TXiCivilite>) AArticle, \
      (Cardinal, NumeroEtGenre<TXiCivilite, void, TXiActiviteEntreprise>("AGenre")) ANumero, (TypeGenreCible) AGenre, \
      (Cardinal&, Numero<TXiCivilite>) APremier, (Chaine&) ASecond) \
    M(TGUID, Identifier, (TypeDomaine) ADomaine) \
    M(void, Viser, (const std::vector<TypeCible>&) ACibles) \
    M(void, Lister, (TableauChaine&) ANoms, (TypeGenreCible&) AGenre, (Boolean&) AComplet) \
    M(void, Joindre, (Ref<TFluxSerialisable>) AFlux) \
    AU_SLOT(M, 17) \
    M(void, Finir)
// clang-format on
INTERFACE_SERVICE(IServiceSimple, IInterface, "5E2B1C40-0000-4000-8000-000000000001")
INTERFACE_SERVICE(IServiceDEssai, IServiceSimple, "5E2B1C40-0000-4000-8000-000000000002")

class TInvocateurDEssai : public Implemente<TObjetInterfacable, IInvocateurService> {
public:
    explicit TInvocateurDEssai(Ref<IInterface> AContexte) : Contexte(std::move(AContexte)) {}

    Octets Invoquer(const TGUID&, Integer AIndiceMethode, Octets ARequete, Cardinal AOptions) override {
        // The call is recorded before Repondre runs, so it can be checked even when the answer
        // throws or tears down what the caller was using.
        Slot = AIndiceMethode;
        Requete = std::move(ARequete);
        Options = AOptions;
        return Repondre();
    }
    Cardinal GetTypeDeClient() const override { return ClientSy; }
    Cardinal GetOptions() const override { return 0; }
    void SetOptions(Cardinal) override {}
    // Returns a counted reference, so a caller that keeps it isn't affected when Contexte is
    // replaced during the call.
    Ref<IInterface> GetContexte() const override { return Contexte; }
    Ref<IGestionDonneesAnnexes> GetGestionDonneesAnnexes() const override { return nullptr; }
    void SetGestionDonneesAnnexes(Ref<IGestionDonneesAnnexes>) override {}

    Ref<IInterface> Contexte;
    // No bytes are enough for a method that returns nothing. A test may replace the function but
    // must not leave it empty, as calling an empty std::function throws.
    std::function<Octets()> Repondre = [] { return Octets(); };

    // Of the last call; slot 0 while there was none.
    Integer Slot = 0;
    Octets Requete;
    Cardinal Options = 0;
};
