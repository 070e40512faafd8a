#pragma once
// What the services of curricula and of modules extend: both have a label, a code and an owner, and both hold subjects, which name
// them under a kind, as families do.
#include "interfaces/curricula/ServiceSy_MatiereCursus.h"
#include "rules/curricula/SupDocumentJoint.h"
#include "services/engine/ServiceSy.h"
#include "services/resources/FamillesDesElements.h"

template <class Interface, class X, TypeGenreApport Apport, TypeGenreFamilles Famille>
class ServiceElementDeCursus : public ServiceSy<Interface, X> {
    using Service = ServiceSy<Interface, X>;

public:
    using Service::Service;

    void Dupliquer(Cardinal ASource, Cardinal& ANumeroCree) override {
        this->EnTransaction([&] {
            const Record source = Xi().GetArticleOuErreur(ASource);
            ANumeroCree = CreerElement(LibelleDeCopie(source), source.Code);
            DupliquerLeContenu(ASource, ANumeroCree);
            ServiceMatieres()->DupliquerLesMatieresDeLElementDuGenre(ASource, Apport, ANumeroCree);
            CopierLesFamilles(this->Proxies(), this->Base(), Famille, ASource, ANumeroCree);
        });
    }
    // The copies come out by increasing numbers.
    Ref<IResultat> DupliquerTableau(std::span<const Cardinal> ASources, TableauCardinal& ACrees,
                                    TypeOptionOperationTableau AOption) override {
        auto dupliquer = [&](Cardinal ASource, Cardinal& ACopie) { Dupliquer(ASource, ACopie); };
        Ref<IResultat> bilan = SurTableau(Service::Creation, ASources, AOption, this->EnNotant(ACrees, dupliquer));
        std::ranges::sort(ACrees);
        return bilan;
    }

    CHAMP(ModifierLibelle, Libelle)
    CHAMP(ModifierCode, Code)
    CHAMP(ModifierProprio, Proprietaire)
    TABLEAU(ModifierProprioTableau, ModifierProprio)
    TABLEAU_SUPPRESSION(SupprimerTableau, this->Supprimer)

protected:
    using Service::ExigerDroit;
    using Service::Modification;
    using Service::ModifierChamps;
    using Service::Suppression;
    using Service::SurTableau;
    using Service::Xi;
    using typename Service::Record;

    void AvantModification(Cardinal ANumero) {
        ExigerDroit(DroitModifierCursus());
        this->VerifierArticleModifiable(Xi(), ANumero);
    }
    Cardinal CreerElement(const Chaine& ALibelle, const Chaine& ACode) {
        ExigerDroit(DroitCreerCursus());
        Record element = this->ArticleVide();
        element.Libelle = ALibelle;
        element.Code = ACode;
        return Xi().Creer(element);
    }
    // What it holds besides subjects.
    virtual void DupliquerLeContenu(Cardinal /*ASource*/, Cardinal /*ACopie*/) {}

    // Inside a transaction.
    void SupprimerElement(Cardinal ANumero) {
        ServiceMatieres()->SupprimerApportsDeLElementDuGenre(Apport, ANumero, OOT_AnnulerSiErreur);
        RetirerDesFamilles(this->Proxies(), this->Base(), Famille, ANumero);
        Xi().Supprimer(ANumero);
    }
    Ref<IServiceMatiereCursus> ServiceMatieres() const { return GetService<IServiceMatiereCursus>(this->Proxies()); }

private:
    // "Droit - Copie", then "Droit - Copie  (2)", since the copy keeps the code. After a hundred that are taken, the last one.
    Chaine LibelleDeCopie(Record ASource) const {
        TNomCopie noms(ASource.Libelle, 50, 100, false);
        do
            ASource.Libelle = noms.ProchainNomDestination();
        while (Xi().ParLibelleCode.Chercher(ASource) && !noms.NombreMaximalEssaiAtteint());
        return ASource.Libelle;
    }
};
