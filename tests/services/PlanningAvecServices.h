/*
 * Gives tests a planning whose services can be called as a client would call them. The constructor
 * ties a NetBase to the tables, puts the local services in its list and adds the external file
 * service. A test then finds a service by its interface, reads articles with Lire, and compares
 * Etat before and after a call that must change nothing.
 */
#pragma once
// The small planning of the rules, with its local services and external files on the disk.
#include "netbase/engine/NetBaseTrans.h"
#include "rules/Faculte.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "services/FichiersDEssai.h"
#include "services/ProxiesServicesLocauxSy.h"
#include "services/documents/ImplServiceCP_FichierExterne.h"
#include "transport/services/CopieDEssai.h"

struct PlanningAvecServices : Faculte {
    PlanningAvecServices() {
        NetBase->SetControleApresModification(true);  // no copies of former files
        Xi<TXiFichierExterne>().SetInstanciateurConfiguration(Creer<TConfigurationDEssai>());
        // Must come before Liste() is used on the next line, which dereferences this list.
        NetBase->SetProxiesLocaux(std::make_unique<TProxiesServicesLocauxSy>(*Base, *NetBase));
        Creer<TServiceFichierExterne>(Liste(), *Base, *NetBase, Xi<TXiFichierExterne>());
    }

    TListeProxiesServicesInvocables& Liste() const { return *NetBase->GetProxiesLocaux(); }
    template <class I>
    Ref<I> Service() const {
        return GetService<I>(Liste());
    }

    template <class X>
    const RecordDeTable<X>& Lire(Cardinal ANumero) const {
        return Xi<X>().GetArticleOuErreur(ANumero);
    }

    // All that the tables and the disk hold.
    std::string Etat() const {
        // Each article is preceded by its table's name and its number, so the same content under
        // another number gives another state.
        TFluxMemoire flux;
        auto formatter = CreerUnique<TBinaryFormatter>(flux);
        for (Cardinal i = 0; i < Base->NbTables(); ++i) {
            const TXiClientServeur_& table = Base->GetTableFromIndex(i);
            for (Cardinal numero : table.TousLesNumeros()) {
                formatter->WriteString(table.Nom());
                formatter->WriteCardinal(numero);
                Ecrire(*formatter, table.GetArticle(numero), *table.Record().Type);
            }
        }
        return Disque() + std::string(TexteDe(flux.Contenu()));
    }

    // Goes down to the simple values instead of copying whole records, whose padding bytes could
    // differ between equal articles.
    static void Ecrire(TBinaryFormatter& AFormatter, const void* AValeur, const DescriptionType& AType) {
        const Byte* valeur = static_cast<const Byte*>(AValeur);
        if (AType.Sorte == tkArray) {
            // The step is the size of an element: 12 bytes of 4-byte elements are written from
            // offsets 0, 4 and 8.
            for (std::size_t i = 0; i < AType.Taille; i += AType.Element->Taille)
                Ecrire(AFormatter, valeur + i, *AType.Element);
        } else if (AType.Sorte == tkWChar || (AType.Sorte == tkRecord && AType.Champs.empty())) {
            AFormatter.WriteBuffer(valeur, Integer(AType.Taille));
        } else if (AType.Sorte != tkRecord) {
            AFormatter.Write(valeur, AType);
        }
        for (const ChampDecrit& champ : AType.Champs)
            Ecrire(AFormatter, valeur + champ.Decalage, *champ.Type);
    }

    DossierDEssai Dossier;
    const std::unique_ptr<TNetBaseDesAppels> NetBase =
        CreerUnique<TNetBaseDesAppels>(TypeCreationNetBase{.BaseXi = Base.get()});
};
