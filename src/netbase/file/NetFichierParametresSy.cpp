#include "netbase/file/NetFichierParametresSy.h"

#include "netbase/engine/ErreursNetBase.h"
#include "netbase/engine/NetBase.h"
#include "netbase/engine/NetDonneeParametresBase.h"
#include "netbase/forms/ConversionGrille.h"
#include "netbase/lifecycle/ParametrageCreationBase.h"
#include "netbase/lifecycle/SupDonneePourConversionGrilleHoraire.h"
#include "objects/parameters/ParametresSy_DemiPension.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "serialisation/formatters/OvStream.h"

TEXTE_TRADUISIBLE(NetFichierParametresSy, VersionIllisible, u"La version %s de la base n'a pas les paramètres %s");

namespace {

// Four numbers of a version, and zeros.
using TypeEnteteParametres = std::array<Word, 12>;
constexpr std::size_t NombreNumeros = 4;

constexpr std::array<char, 4> MarqueFin = {3, 'F', 'I', 'N'};
constexpr std::size_t OctetsAbandonnesAvant9 = 20;

TNetParametresBase& Bloc(const TNetBase& ANetBase, VueChaine ANom) {
    const TNetDonneeParametresBase* blocs = TNetDonneeParametresBase::De(ANetBase);
    TNetParametresBase* bloc = blocs ? blocs->GetParametre(ANom) : nullptr;
    if (!bloc)
        throw EExceptionNet(CreerErreur(RS_VersionIllisible, ANetBase.GetVersion().EnChaine(u"."), ANom));
    return *bloc;
}

TypeVersion LireVersionDonnees(IBinaryFormatter& AFormatter) {
    TypeEnteteParametres entete;
    if (AFormatter.ReadBuffer(entete.data(), sizeof entete) < 0)
        throw EExceptionAbandonLecture(ResterSilencieux);
    return {Octets(entete.begin(), entete.begin() + NombreNumeros)};
}

}  // namespace

Ref<IResultat> TNetFichierParametresSy::LireParametres(IBinaryFormatter& AFormatter) {
    TEtatPassager lecture(GetNetBase(), ENB_Lecture);
    LireParametresBase(AFormatter);
    return nullptr;
}

void TNetFichierParametresSy::LireParametresBase(IBinaryFormatter& AFormatter) {
    TNetBase& base = GetNetBase();
    base.QuitterEtat(ENB_AConvertir);
    const TypeVersion version = LireVersionDonnees(AFormatter);
    auto avant = [&](Byte AVersion, Byte ASousVersion, Byte ARelease) {
        return version < TypeVersion{{AVersion, ASousVersion, ARelease}};
    };
    if (version.VersionMajeure() == 1)
        base.EntrerEtat(ENB_AConvertir);

    if (avant(8, 0, 0))
        LireAncienneGrille(AFormatter);
    LireBlocs(AFormatter, {u"TPS", u"DP"});
    if (base.EstDansEtat(ENB_ConversionGrille))
        RemplacerGrille();
    base.BaseXi().Parametres<TParametresDemiPension>().ControlerValeurs();
    LireBlocs(AFormatter, {u"LIBH", u"SIT", u"STPR", u"CFG", u"PT"});
    TNetParametresBase::LireCanaryParametres(AFormatter);

    if (avant(9, 0, 0)) {
        Byte abandonnes[OctetsAbandonnesAvant9];
        AFormatter.ReadBuffer(abandonnes, sizeof abandonnes);
        TNetParametresBase::LireCanaryParametres(AFormatter);
    }
    if (avant(10, 0, 1))
        LireBlocs(AFormatter, {u"ETAB"});
    if (!avant(9, 0, 0))
        LireBlocs(AFormatter, {u"ModifTraduction"});
    if (!avant(10, 0, 0))
        LireBlocs(AFormatter, {u"INDISPO", u"PROPRIETES"});
    std::array<char, 4> marque;  // whatever it is
    TOvStream::LireDansStream(AFormatter.GetStream(), marque.data(), nullptr, sizeof marque);
}

void TNetFichierParametresSy::LireAncienneGrille(IBinaryFormatter& AFormatter) {
    Integer placesParJour = 0;
    Integer heuresParJour = 0;
    AFormatter.ReadInteger(placesParJour);
    AFormatter.ReadInteger(heuresParJour);
    auto& temps = GetNetBase().BaseXi().Parametres<TParametresTemps>();
    temps.PlacesParJour = placesParJour;
    temps.HeuresParJour = heuresParJour;
}

void TNetFichierParametresSy::RemplacerGrille() {
    TBaseXi& baseXi = GetNetBase().BaseXi();
    const auto* conversion = baseXi.Objet<TDonneePourConversionGrilleHoraire>();
    if (!conversion)
        ErreurAccesNul();
    auto& temps = baseXi.Parametres<TParametresTemps>();
    GrilleSource() = temps.Grille();
    InstallerGrille(temps, conversion->GrilleCible);
    TConversionGrille grilles(baseXi);  // which refuses a day without hours and an hour without places
    baseXi.Parametres<TParametresDemiPension>().ConvertirPlaces(grilles.Cible.NbPlacesParHeure(),
                                                                grilles.Source.NbPlacesParHeure());
}

Ref<IResultat> TNetFichierParametresSy::EcrireParametres(IBinaryFormatter& AFormatter) {
    TNetBase& base = GetNetBase();
    TypeEnteteParametres entete = {};
    std::ranges::copy(base.GetVersion().Couper(NombreNumeros).Numeros, entete.begin());
    base.SetVersion(base.GetVersionApplication(), false);

    AFormatter.WriteBuffer(entete.data(), sizeof entete);
    EcrireBlocs(AFormatter, {u"TPS", u"DP", u"LIBH", u"SIT", u"STPR", u"CFG", u"PT"});
    TNetParametresBase::EcrireCanaryParametres(AFormatter);
    EcrireBlocs(AFormatter, {u"ModifTraduction", u"INDISPO", u"PROPRIETES"});
    TOvStream::EcrireDansStream(AFormatter.GetStream(), MarqueFin.data(), sizeof MarqueFin);
    return nullptr;
}

void TNetFichierParametresSy::LireBlocs(IBinaryFormatter& AFormatter, std::initializer_list<VueChaine> ANoms) {
    for (VueChaine nom : ANoms)
        Bloc(GetNetBase(), nom).LireEntete(AFormatter);
}

void TNetFichierParametresSy::EcrireBlocs(IBinaryFormatter& AFormatter, std::initializer_list<VueChaine> ANoms) {
    for (VueChaine nom : ANoms)
        Bloc(GetNetBase(), nom).EcrireEntete(AFormatter);
}
