#pragma once
// An order is an object that one program sends, and that the other makes again from its class name and executes. Its
// properties travel in the request; the result of Traiter comes back in the answer.
//
//     class TOrdreEssai : public TCommandeReseau {
//         CLASSE(TOrdreEssai, TCommandeReseau)
//     public:
//         using TCommandeReseau::TCommandeReseau;
//         Propriete<Cardinal> Numero{*this, u"Numero"};
//
//     protected:
//         Ref<IResultat> Traiter() override;
//     };
//     …
//     Ref<IResultat> resultat = Creer<TOrdreEssai>(interlocuteur)->Executer(TComportementSynchrone);
#include "serialisation/parameters/Serializable.h"
#include "transport/peers/I_Interlocuteur.h"

class TOrdreReseau : public Implemente<TSerializable, IFSModeRequete, IFSModeReponse> {
    CLASSE(TOrdreReseau, TSerializable)
public:
    explicit TOrdreReseau(Ref<IInterlocuteur> AInterlocuteur = nullptr)
        : TOrdreReseau(std::move(AInterlocuteur), true) {}

    // A closed link, or a synchronous order inside the wait of another one, answers an error: look at the result. A link
    // lost during the wait raises, and so does what the other side raised. Without behaviour and peer nothing happens.
    virtual Ref<IResultat> Executer(TComportementCS AComportement = SansComportement, Integer AOptions = 0);

    // On the receiving side: Traiter between its two hooks.
    void Recevoir(Ref<IInterlocuteur> AInterlocuteur, Integer AIdentConnexionEmetteur);
    Ref<IResultat> ExecuterTraiter();
    // For the answer to an asynchronous order, which arrives as a new object, without peer.
    virtual Ref<IResultat> TraiterReponse() { return nullptr; }

    // The flag, then the parameters of the request; those of the answer. A descendant adds what is no property.
    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

    const Ref<IInterlocuteur>& Interlocuteur() const { return FInterlocuteur; }
    Integer IdentConnexionEmetteur() const { return FIdentConnexionEmetteur; }
    bool ReponseAttendue() const { return FReponseAttendue; }

    Propriete<Ref<IResultat>> ResultatTraiter{*this, u"ResultatTraiter"};

protected:
    TOrdreReseau(Ref<IInterlocuteur> AInterlocuteur, bool AReponseAttendueParDefaut)
        : FInterlocuteur(std::move(AInterlocuteur)), FReponseAttendueParDefaut(AReponseAttendueParDefaut) {}

    virtual Ref<IResultat> Traiter() = 0;
    virtual void AvantTraiter() {}
    virtual void ApresTraiter() {}

    // By rank, ResultatTraiter being 0. An override may also choose another format for the parameter.
    virtual bool EstParametreRequete(Integer AIndice, const TFormatSerialisation*& AFormat) const;
    virtual bool EstParametreReponse(Integer AIndice, const TFormatSerialisation*& AFormat) const;

private:
    using TypeChoix = bool (TOrdreReseau::*)(Integer, const TFormatSerialisation*&) const;
    using TypeTransfert = void (TFormatSerialisation::*)(IInterface&, IFormatter&) const;
    void Transferer(TypeChoix AChoix, TypeTransfert ATransfert, IFormatter& AFormatter,
                    const TFormatSerialisation& AFormat);
    TComportementCS GetComportement(TComportementCS AComportement) const;

    Ref<IInterlocuteur> FInterlocuteur;
    Integer FIdentConnexionEmetteur = 0;
    const bool FReponseAttendueParDefaut;  // also when it is sent without waiting
    bool FReponseAttendue = false;
};

// Reads a class name and the form of that order. Raises EInvalidCast when it is anything else than an order.
Ref<TOrdreReseau> LireOrdre(IFormatter& AFormatter, const TFormatSerialisation& AFormat);
