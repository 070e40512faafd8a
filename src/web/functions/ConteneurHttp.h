#pragma once
// What the functions of the web client and their helpers stand on: one planning, its article nodes, and each other.
//
//     class TUtilitaireHttpAbsence : public TConteneurHttp {
//     public:
//         using TConteneurHttp::TConteneurHttp;
//         …  Utilitaire<TUtilitaireHttpDroits>().EstElevePublie(…)  …
//
// A helper is made when it is first asked for, and goes with its planning: no list names it. Members may hold tables
// (const TXiCours& FCours = FBaseXi.Xi<TXiCours>()), and helpers that don't ask for this one in turn.
#include "web/xml/XmlDonnee.h"

// A consultation that is refused, with a reason for the user; and one that a security check refuses.
CLASSE_EXCEPTION(EExceptionConsultationHttp, Exception);
CLASSE_EXCEPTION(EExceptionSecuriteHttp, EExceptionConsultationHttp);

class TConteneurHttp;

class TGestionnaireUtilitairesHttp {
public:
    explicit TGestionnaireUtilitairesHttp(TBaseXiSy& ABaseXi);
    ~TGestionnaireUtilitairesHttp();

    template <class T>
    T& Utilitaire() {
        static const std::size_t rang = NouveauRang();
        if (rang >= FUtilitaires.size() || !FUtilitaires[rang])
            Ranger(rang, std::make_unique<T>(*this));
        return static_cast<T&>(*FUtilitaires[rang]);
    }

    TBaseXiSy& BaseXi;
    const TXmlDonnee XmlDonnee;

private:
    static std::size_t NouveauRang();
    void Ranger(std::size_t ARang, std::unique_ptr<TConteneurHttp> AUtilitaire);

    std::vector<std::unique_ptr<TConteneurHttp>> FUtilitaires;
};

class TConteneurHttp {
public:
    explicit TConteneurHttp(TGestionnaireUtilitairesHttp& AUtilitaires)
        : FBaseXi(AUtilitaires.BaseXi), FXmlDonnee(AUtilitaires.XmlDonnee), FUtilitaires(AUtilitaires) {}
    TConteneurHttp(const TConteneurHttp&) = delete;
    virtual ~TConteneurHttp() = default;

protected:
    template <class T>
    T& Utilitaire() const {
        return FUtilitaires.Utilitaire<T>();
    }

    TBaseXiSy& FBaseXi;
    const TXmlDonnee& FXmlDonnee;
    TGestionnaireUtilitairesHttp& FUtilitaires;
};

// Those of a planning, for who stands outside a call: GetGestionnaireUtilitairesHttp(BaseXiSy()).Utilitaire<T>(). The
// planning frees them after its tables, so no helper touches a table when it is destroyed.
TGestionnaireUtilitairesHttp& GetGestionnaireUtilitairesHttp(TBaseXiSy& ABaseXi);
