/*
 * Makes a proxy from a service's compiled declaration: a table of methods indexed by slot, in
 * which each parameter has its mode and its serialiser. The parameter's type decides the
 * serialiser, unless a mark asks for one that works with a table. Such tables are looked up in
 * ABase once, while the proxy is constructed.
 */
#include "transport/services/ProxyAutoServiceInvocable.h"

#include "objects/engine/BaseXi.h"
#include "platform/text/Texte.h"
#include "transport/services/ServiceDeclare.h"
#include "transport/services/parameters/CreationSerialisateur.h"
#include "transport/services/parameters/SerialisateurArticle.h"
#include "transport/services/parameters/SerialisateurNumeroArticle.h"

REALISER_CLASSE(TProxyAutoServiceInvocable)

namespace {

// Answers one entry per key, in the same order. A null key gives a null table, but a real key
// needs a base that has its table, or the call raises.
std::vector<TableDeParametre> TablesDe(const MarqueParametre& AMarque, const TBaseXi* ABase) {
    std::vector<TableDeParametre> tables;
    for (CleTable cle : AMarque.Tables) {
        TXiClientServeur_* table = ABase && cle ? ABase->TableDeClasse(cle) : nullptr;
        if (cle && !table)
            ErreurAccesNul();
        tables.emplace_back(table);
    }
    return tables;
}

Ref<ISerialisateurParametre> SerialisateurDe(const MarqueParametre& AMarque, const TBaseXi* ABase) {
    std::vector<TableDeParametre> tables = TablesDe(AMarque, ABase);
    // This kind keeps the whole list, since another parameter chooses among the tables. The two
    // others have a single key, hence front().
    if (AMarque.Sorte == MarqueParametre::NumeroEtGenre)
        return Creer<TSerialisateurNumeroEtGenreArticle>(DeAscii(AMarque.ParametreGenre), std::move(tables));
    if (AMarque.Sorte == MarqueParametre::Article)
        return Creer<TSerialisateurArticle>(tables.front());
    return Creer<TSerialisateurNumeroArticle>(tables.front());
}

// The mark of an array is that of its elements.
TInfoParametreServiceInvocable& CibleDeMarque(TInfoParametreServiceInvocable& AInfo, const DescriptionType& AType) {
    // Goes down one level per array: for an array of arrays of numbers, the mark lands on the
    // innermost elements.
    if (AType.Sorte != tkDynArray && AType.Sorte != tkArray)
        return AInfo;
    return CibleDeMarque(*AInfo.GetSousParametre(NomElements), *AType.Element);
}

TInfoParametreServiceInvocable Decrire(const ParametreDeclare& AParametre, const TBaseXi* ABase) {
    const DescriptionType& type = *AParametre.Valeur->Type;
    Chaine nom = DeAscii(AParametre.Nom);
    TInfoParametreServiceInvocable info{.Nom = nom, .NomComplet = nom, .Flags = AParametre.Mode};
    // An open array is described by the vector that holds it, so its serialiser is made from the
    // element type instead.
    info.Serialisateur = AParametre.EstTableauOuvert ? CreerSerialisateurParametreTableauOuvert(nom, *type.Element)
                                                     : CreerSerialisateurParametre(nom, type);
    // Done after the default serialiser is in place: a plain parameter has it replaced, while an
    // array keeps its own and only its elements change.
    if (AParametre.Marque.Sorte != MarqueParametre::Aucune)
        CibleDeMarque(info, type).Serialisateur = SerialisateurDe(AParametre.Marque, ABase);
    return info;
}

}  // namespace

TProxyAutoServiceInvocable::TProxyAutoServiceInvocable(const ServiceDeclare& AService, const TBaseXi* ABase) {
    SetGUID(AService.Id);
    FNomService = DeAscii(AService.Nom);
    // The methods of IInterface fill slots 0 to 2, which is why the declared ones begin at 3.
    FMethodes = {{u"QueryInterface", 12}, {u"_AddRef", 4}, {u"_Release", 4}};
    // The slots rise along the list, so the last one gives the size: a last slot of 17 makes 18
    // entries. Slots that the list skips keep an empty entry, so that the index remains the slot.
    FMethodes.resize(AService.Methodes.back().Slot + 1);
    for (const MethodeDeclaree& methode : AService.Methodes) {
        TInfoMethodeServiceInvocable& info = FMethodes[methode.Slot];
        info.Nom = DeAscii(methode.Nom);
        // Compares the whole mode, not one bit: an out parameter also has ModeReference, so a void
        // method that begins with a T& isn't taken for one with a scalar result.
        info.ResultatRegistre = !methode.Parametres.empty() && methode.Parametres.front().Mode == ModeSortie;
        for (const ParametreDeclare& parametre : methode.Parametres)
            info.Parametres.Infos.push_back(Decrire(parametre, ABase));
    }
}
