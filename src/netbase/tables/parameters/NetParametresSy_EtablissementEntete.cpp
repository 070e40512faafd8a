// Bases older than 10.0.1 hold their letterhead here, and this block is only read. Those of 10.0.0 have it in the table of
// letterheads too; that of an older one becomes the principal letterhead, which the initial articles bring.
#include "interfaces/documents/ServiceSy_Entete.h"
#include "netbase/forms/NetParametresBaseSy.h"
#include "objects/parameters/ParametresSy_EtablissementEntete.h"
#include "serialisation/types/DictionnaireConvertisseurs.h"
#include "transport/services/ProxyServiceInvocable.h"

class TConvertisseurParametreEnteteAvant10 : public Implemente<TObjetInterfacable, IConvertisseurPostLecture> {
public:
    TConvertisseurParametreEnteteAvant10(const TBaseXi& ABase, TypeEnteteCP AEntete)
        : FBase(ABase), FEntete(std::move(AEntete)) {}

    void ExecuterPostLecture() override {
        const TXiEntete& entetes = FBase.Xi<TXiEntete>();
        const Cardinal principal = entetes.NumeroEntetePrincipal.Valeur;
        if (!entetes.Existe(principal))
            return;
        FEntete.Libelle = entetes.GetArticle(principal)->Libelle;
        GetService<IServiceEntete>(FBase.Proxies())->ModifierSurModele(principal, FEntete);
    }

private:
    const TBaseXi& FBase;
    TypeEnteteCP FEntete;
};

struct TNetParametresEtablissementEntete : NetParametres<TParametresEtablissementEntete> {
    using NetParametres::NetParametres;

    void EcrireEntete(IBinaryFormatter&) override {}

    void Echanger(TEchangeParametres& AFlux) override {
        TypeEnteteCP entete;
        entete.Logo.resize(std::size_t(AFlux.Nombre(0, 1)));
        if (!entete.Logo.empty())
            AFlux.Formatter.ReadBuffer(entete.Logo.data(), Integer(entete.Logo.size()));
        AFlux(entete.AfficherLeLogo, entete.TailleR, entete.TailleB, entete.AfficherLeTexte, entete.Proportions,
              entete.AffichageADroite, entete.AffichageCadre);
        AFlux.Comme<Cardinal>(entete.AlignementTexte);
        for (std::size_t ligne = 0; ligne < entete.Texte.size(); ++ligne) {
            Chaine autrePolice;
            Chaine& police = ligne < entete.Police.size() ? entete.Police[ligne] : autrePolice;
            AFlux(entete.Texte[ligne], entete.AutorisationTexte[ligne], police, entete.Height[ligne],
                  entete.Style[ligne], entete.Couleur[ligne]);
        }
        if (Convertisseurs() && !AFlux.Depuis(10))
            Convertisseurs()->AjouterTranslateur(
                u"ConvertionParametreEnteteAvant10_0_0",
                Creer<TConvertisseurParametreEnteteAvant10>(BaseDe(NetBase()), std::move(entete)));
    }
};
CLASSE_NET_PARAMETRES(TNetParametresEtablissementEntete, "ETAB")
