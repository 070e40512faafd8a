#pragma once
// The client of the maker's SMS gateway: sends SMS, asks what became of them, and when the contract ends.
//
// An exchange keeps its thread waiting, and the main loop never waits for another machine: the settings are read there
// (LireReglagesSMS), and everything else happens on the thread that has this object.
#include <stop_token>

#include "foundation/values/TypesGraphiques.h"
#include "messaging/sms/CryptageSMS.h"
#include "messaging/sms/ReponseSMS.h"
#include "serialisation/options/OptionsCommunProduits.h"

struct TypeReglagesSMS {
    TypeOptionsCommunProduits::PasserelleSMS Options;
    TypeParametresEditeur Editeur;
};
TypeReglagesSMS LireReglagesSMS();

class TGestionnaireSMS {
public:
    // Raises when the options ask for a version that doesn't exist. AArret ends an exchange within a second.
    explicit TGestionnaireSMS(TypeReglagesSMS AReglages, std::stop_token AArret = {});

    // Each SMS then has its status. One that was refused, or never tried because another one failed, has StatutSMSRefuse
    // and the reason; when the answer was lost it may have left, and keeps StatutSMSEnvoye.
    TypeCompteRenduSMS EnvoyerSMS(const TypeEnteteSMS& AEntete, std::span<TypeSMS> ASMS);

    // Both add to AReponses, which is another table than ASMS, what the gateway tells. It doesn't tell who the addressees are:
    // an SMS that is among ASMS has its own again.
    TypeCompteRenduSMS RecupererListeDeSMS(const TypeEnteteSMS& AEntete, std::span<const TypeSMS> ASMS,
                                           TypeTabSMS& AReponses);
    TypeCompteRenduSMS RecupererTousLesSMS(const TypeEnteteSMS& AEntete, TDateTime ADebut, TDateTime AFin,
                                           std::span<const TypeSMS> ASMS, TypeTabSMS& AReponses);

    // Raises when the gateway can't be reached.
    TypeCompteRenduSMS GetDateEcheance(const TypeEnteteSMS& AEntete);

    // The pages of the establishment's invoices, and of its statistics in the colours of the program.
    Chaine URLPourFacture(VueChaine ARNE) const;
    Chaine URLPourEtats(VueChaine AProduit, VueChaine AReference, TDateTime ADebut, TDateTime AFin, Byte AGenre,
                        Integer AHauteur, const std::array<TColor, 7>& ACouleurs) const;

private:
    struct Page;

    TypeCompteRenduSMS EnvoyerLot(const TypeEnteteSMS& AEntete, std::span<TypeSMS> ALot, Chaine& ARaison);
    TypeCompteRenduSMS Recuperer(const TRequeteSMS& ARequete, const Page& APage, std::span<const TypeSMS> ASMS,
                                 TypeTabSMS& AReponses);
    // Nothing when the options keep the program from asking.
    std::optional<TReponseSMS> TracerEtEchanger(const TRequeteSMS& ARequete, const Page& APage);
    Octets EchangerAvecServeur(const Page& APage, VueOctets ARequete);
    TypeCompteRenduSMS Verifier(const std::optional<TReponseSMS>& AReponse) const;

    VueChaine GetNomServeur() const;
    Word GetPortServeur() const;
    Chaine ConstruireURL(VueChaine AChemin) const;

    const TypeReglagesSMS FReglages;
    const std::stop_token FArret;
};
