#pragma once
// A service is declared once, as the list of its methods in the order of their slots. In its header:
//
//     #define METHODES_PROPRES_IServiceLieu(M) M(void, Creer, (const Chaine&) ANom, (Cardinal&, Numero<TXiLieu>) ACree)
//     INTERFACE_SERVICE(IServiceLieu, IInterface, "62BE2A43-…")
//
// and in its .cpp, with DescriptionService.h: DECRIRE_SERVICE(IServiceLieu). An heir names its parent in both.
//
// A method is M(result, name, (type, marks) name…). A T& is an out parameter, a span an open array, a vector a dynamic one,
// a Ref an interface or a serialisable object; any other type needs a description. The marks:
//
//     Var                                    the T& also goes with the request
//     Numero<TXiLieu>                        an article number, or an array of them: it travels as the ident
//     NumeroEtGenre<TXiA, void, TXiC>("AGenre")  the same, the table chosen by another parameter; void for none
//     Article<TXiLieu>                       a whole record, in the network form of its table
//
// Marks serve the proxies made here; a remote call follows the description that the data server sent.
//
// The first method has slot 3. Of a service that is known only in part, the list may end early, and go on at a later
// slot: AU_SLOT(M, 17).
#include "foundation/objects/Description.h"
#include "foundation/objects/Interface.h"

struct ServiceDeclare;

#define INTERFACE_SERVICE(I, Parent, Guid)                                            \
    struct I : virtual Parent {                                                       \
        using InterfaceParente = Parent;                                              \
        static constexpr TGUID Id = Guid##_guid;                                      \
        static const ServiceDeclare Declaration;                                      \
        METHODES_PROPRES_##I(METHODE_ABSTRAITE) APPELS_ENCADRES(METHODES_PROPRES_##I) \
    };

#define AU_SLOT(M, Slot) M##_AU_SLOT(Slot)

#define METHODE_ABSTRAITE(R, Nom, ...) virtual R Nom(POUR_CHAQUE_VIRGULE(PARAMETRE_FORMEL, __VA_ARGS__)) = 0;
#define METHODE_ABSTRAITE_AU_SLOT(Slot)

// In the header of an implementation, METHODES_PROPRES_IServiceLieu(METHODE_REALISEE) declares all its overrides.
#define METHODE_REALISEE(R, Nom, ...) R Nom(POUR_CHAQUE_VIRGULE(PARAMETRE_FORMEL, __VA_ARGS__)) override;
#define METHODE_REALISEE_AU_SLOT(Slot)

// AppelsEncadres<Service, I> is that service, each of whose calls through I holds what its OuvrirAppel answers for as long as
// it runs.
#define APPELS_ENCADRES(METHODES_PROPRES)  \
    template <class Service>               \
    struct Encadre : Service {             \
        using Service::Service;            \
        METHODES_PROPRES(METHODE_ENCADREE) \
    };
#define METHODE_ENCADREE(R, Nom, ...)                                         \
    R Nom(POUR_CHAQUE_VIRGULE(PARAMETRE_FORMEL, __VA_ARGS__)) override {      \
        [[maybe_unused]] auto appel = this->OuvrirAppel();                    \
        return Service::Nom(POUR_CHAQUE_VIRGULE(PARAMETRE_NOM, __VA_ARGS__)); \
    }
#define METHODE_ENCADREE_AU_SLOT(Slot)

template <class Service, class I>
struct AppelsEncadres_ {  // the methods of its parents too
    using Type = typename I::template Encadre<typename AppelsEncadres_<Service, typename I::InterfaceParente>::Type>;
};
template <class Service>
struct AppelsEncadres_<Service, IInterface> {
    using Type = Service;
};
template <class Service, class I>
using AppelsEncadres = typename AppelsEncadres_<Service, I>::Type;

// "(type, marks) name" gives "type name", or "name".
#define PARAMETRE_FORMEL(Parametre) PARAMETRE_TYPE Parametre
#define PARAMETRE_TYPE(Type, ...) Type
#define PARAMETRE_NOM(Parametre) PARAMETRE_SANS_TYPE Parametre
#define PARAMETRE_SANS_TYPE(...)
