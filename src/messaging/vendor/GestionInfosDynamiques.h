#pragma once
#include "foundation/objects/ObjetInterfacable.h"
#include "foundation/threads/EchangeHorsBoucle.h"
#include "messaging/vendor/I_GestionInfosDynamiques.h"

// Follows who is connected, since most of the news are for some only. The main thread alone touches their file.
class TGestionInfosDynamiques : public Implemente<TObjetInterfacable, IGestionInfosDynamiques> {
public:
    explicit TGestionInfosDynamiques(const Chaine& ARepertoireDonnees)
        : FNomFichier(ARepertoireDonnees + u"CacheInfosDyn.xml") {}

    StatutInfosDynamiques GetStatut() const override { return FStatut; }
    void SetStatut(StatutInfosDynamiques AStatut) override { FStatut = AStatut; }

    void EnvoyerDemande() override;
    void AfficherNews(const TypeEnsembleInteger& APriorites, const TypeAffichageHTML& AAfficher) override;
    std::optional<TypeInfosUtilisateur> InfosUtilisateur() const override;

    void ChangerUtilisateur(TypeEnsCibleInfosDyn ACibles, const TypeLoginCrypte& ALogin);

protected:
    void ApresConstruction() override;
    void AvantDestruction() override;

private:
    void SurChangementModeGlobal();
    void SurReponse(std::future<Chaine> AReponse);
    bool InformationsDisponibles() const;
    bool IlYaDesMessagesAAfficher(TypeEnsembleInteger& APriorites) const;
    void MarquerLesMessagesPrioritairesVus(const TypeEnsembleInteger& APriorites);
    // Answers whether the user has seen what there was.
    bool Afficher(const TypeEnsembleInteger& APriorites, const TypeAffichageHTML& AAfficher);

    const Chaine FNomFichier;
    StatutInfosDynamiques FStatut = StatutInfosDynamiques::Inactif;
    TEchangeHorsBoucle FDemande;
    TypeEnsCibleInfosDyn FCibles = {CID_Tous};
    TypeLoginCrypte FLogin = ChaineVersLoginCrypte({});  // of nobody
    // Who has seen, in this run, the messages that show by themselves.
    bool FVusParTous = false;
    TypeEnsembleString FVusPar;
    bool FAffichageEnCours = false;
};
