#pragma once
// The handler of an entry: checks it, stamps it with who makes it and when, and queues it. What it means is between the web
// client and the data server.
#include "web/entries/BufferSaisieClientLeger.h"

class TRequeteHttpSaisie : public TConteneurHttpUtilitaires {
public:
    using TConteneurHttpUtilitaires::TConteneurHttpUtilitaires;

    void Executer(TAppelHttp& AAppel) override;

protected:
    virtual std::unique_ptr<TDialogueServeurHttpServeur> CreerTraitementReponseSaisie(const TAppelHttp& AAppel) const;
    TypeReponseEcritureRequete EnregistrerSaisie(TAppelHttp& AAppel) const;

    static void RefuserFauteDeDroits(TNoeudXml AReponse);
    static Chaine TexteDuDocument(const TAppelHttp& AAppel);

private:
    void SignerSaisie(const TAppelHttp& AAppel) const;
};
