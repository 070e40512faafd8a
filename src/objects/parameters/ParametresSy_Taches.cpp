#include "objects/parameters/ParametresSy_Taches.h"

#include <cmath>
#include <tuple>

#include "objects/values/Times.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Nombres.h"
#include "platform/time/Horloge.h"
#include "serialisation/options/SupOptionsDebug.h"

TEXTE_TRADUISIBLE(ParametresSy_Taches, Sauvegardes, u"\\Sauvegardes_");
TEXTE_TRADUISIBLE(ParametresSy_Taches, Archives, u"\\Archives_");

REALISER_CLASSE_ABSTRAITE(TParametresTaches)

namespace {

// The names under which the fields of each task travel.
template <class R, class V>
struct Champ {
    const Char* Nom;
    V R::*Membre;
};
template <class R, class V>
Champ(const Char*, V R::*) -> Champ<R, V>;
template <class T>
constexpr auto Champs = nullptr;

using Auto = TParametresImportExportAuto;
template <>
constexpr std::tuple Champs<Auto>{Champ{u"AC", &Auto::Actif}, Champ{u"REP", &Auto::Repertoire},
                                  Champ{u"FR", &Auto::Frequence}, Champ{u"H", &Auto::Heure},
                                  Champ{u"INT", &Auto::Intervalle}};

template <class... C>
constexpr auto ChampsAutoEt(C... AChamps) {
    return std::tuple_cat(Champs<Auto>, std::tuple(AChamps...));
}
using Vindalor = TParametresExportAutoVindalor;
template <>
constexpr auto Champs<Vindalor> = ChampsAutoEt(Champ{u"GG", &Vindalor::GestionGroupe});
using Sql = TParametresExportAutoSQL;
template <>
constexpr auto Champs<Sql> =
    ChampsAutoEt(Champ{u"FO", &Sql::Format}, Champ{u"FI", &Sql::NomFichier}, Champ{u"ENC", &Sql::Encodage});
using Export = TParametresExportAutoASCII;
template <>
constexpr auto Champs<Export> = ChampsAutoEt(Champ{u"FMT", &Export::NomFormat}, Champ{u"NF", &Export::NomFichier},
                                             Champ{u"EXT", &Export::Extension});
using Import = TParametresImportAutoASCII;
template <>
constexpr auto Champs<Import> = ChampsAutoEt(Champ{u"FMT", &Import::NomFormat});
using Ical = TParametresExportAutoICAL;
template <>
constexpr auto Champs<Ical> =
    ChampsAutoEt(Champ{u"NF", &Ical::NomFichier}, Champ{u"EXT", &Ical::Extension},
                 Champ{u"UID", &Ical::NomFichierAvecUID}, Champ{u"CLE", &Ical::NomFichierAvecCleUnique});
template <>
constexpr std::tuple Champs<TypeParametresSauvegarde>{
    Champ{u"AC", &TypeParametresSauvegarde::SauvegardeActive},
    Champ{u"FREQ", &TypeParametresSauvegarde::FrequenceSauvegarde},
    Champ{u"REP", &TypeParametresSauvegarde::RepertoireSauvegarde},
    Champ{u"DATE", &TypeParametresSauvegarde::DateProchaineSauvegarde}};
template <>
constexpr std::tuple Champs<TypeParametresArchivage>{Champ{u"AC", &TypeParametresArchivage::ArchivageActif},
                                                     Champ{u"H", &TypeParametresArchivage::HeureArchivage},
                                                     Champ{u"NB", &TypeParametresArchivage::NombreArchives},
                                                     Champ{u"REP", &TypeParametresArchivage::RepertoireArchivage},
                                                     Champ{u"DATE", &TypeParametresArchivage::DateProchainArchivage},
                                                     Champ{u"Ext", &TypeParametresArchivage::AvecFichierExterne}};

template <class T, class F>
void PourChaqueChamp(F&& AFonction) {
    std::apply([&](const auto&... AChamp) { (AFonction(AChamp.Nom, AChamp.Membre), ...); }, Champs<T>);
}

constexpr double UneMilliseconde = 1 / 86'400'000.0;

template <class V>
bool SontEgaux(const V& AGauche, const V& ADroite) {
    if constexpr (std::is_same_v<V, TDateTime>)
        return std::abs(AGauche - ADroite) < UneMilliseconde;
    else
        return AGauche == ADroite;
}

// Enumerations travel as Cardinals.
template <class V>
using EnVoyage = std::conditional_t<std::is_enum_v<V>, Cardinal, V>;

constexpr Byte ChampsModifies = 1;  // the change holds some fields of a record

}  // namespace

template <class T>
Tache<T>::Tache(TParametresTaches& ABloc, Integer ANumero, std::optional<Integer> AGenre)
    : Reglage_(ABloc, ANumero, nullptr, {}), FBloc(ABloc), FNumero(ANumero), FGenre(AGenre) {}

template <class T>
Tache<T>& Tache<T>::operator=(T AValeur) {
    // Hands over the fields that differ.
    auto comparer = [&](auto&& AFonction) {
        PourChaqueChamp<T>([&](const Char* ANom, auto AMembre) {
            if (!SontEgaux(FValeur.*AMembre, AValeur.*AMembre))
                AFonction(ANom, FValeur.*AMembre);
        });
    };
    bool different = false;
    comparer([&](auto&&...) { different = true; });
    if (different) {
        FBloc.Modifier(
            FNumero, [&] { std::swap(FValeur, AValeur); },
            [&](TDictionnaireParametres& AParametres) {
                comparer([&]<class V>(const Char* ANom, const V& AChamp) {
                    AParametres.Ajouter(NomComplet(ANom), EnVoyage<V>(AChamp));
                });
            },
            ChampsModifies);
    }
    return *this;
}

template <class T>
void Tache<T>::Affecter(const TDictionnaireParametres& AParametres) {
    T valeur = FValeur;
    PourChaqueChamp<T>([&](const Char* ANom, auto AMembre) {
        using V = std::remove_reference_t<decltype(valeur.*AMembre)>;
        EnVoyage<V> recue;
        if (!AParametres.TryGet(NomComplet(ANom), recue))
            return;
        if constexpr (std::is_enum_v<V>) {
            if (recue >= Decrit<V>::Nombre)  // a later version may know others
                return;
        }
        valeur.*AMembre = V(std::move(recue));
    });
    *this = std::move(valeur);
}

template <class T>
Chaine Tache<T>::NomComplet(const Char* ANom) const {
    return FGenre ? ANom + EntierEnTexte(*FGenre) : ANom;
}

template class Tache<Vindalor>;
template class Tache<Sql>;
template class Tache<Export>;
template class Tache<Import>;
template class Tache<Ical>;
template class Tache<TypeParametresSauvegarde>;
template class Tache<TypeParametresArchivage>;

void TParametresTaches::Initialiser() {
    TParametresBaseSy::Initialiser();
    for (Cardinal genre = 0; genre < Decrit<TypeExportAsciiAutomatique>::Nombre; ++genre) {
        auto type = TypeExportAsciiAutomatique(genre);
        Export tache;
        tache.NomFichier = Chaine(u"EXPAUTO_") + NomsExportAsciiAutomatique[type];
        ExportAutoASCII[type].Stocker(std::move(tache));
    }

    const TDateTime maintenant = Maintenant();
    const Chaine base = GetNomFichierBase();
    const Chaine nom(SansExtension(NomDeFichier(base)));
    const Chaine dossierAvecSeparateur(DossierDe(base));
    const Chaine dossier = dossierAvecSeparateur.substr(0, dossierAvecSeparateur.find_last_not_of(u'\\') + 1);

    TypeParametresSauvegarde sauvegarde;
    sauvegarde.RepertoireSauvegarde = dossier + RS_Sauvegardes.Texte() + nom;
    sauvegarde.DateProchaineSauvegarde =
        maintenant + TCustomTime::EncoderHeures(Integer(sauvegarde.FrequenceSauvegarde), 0);
    Sauvegarde.Stocker(std::move(sauvegarde));

    TypeParametresArchivage archivage;
    archivage.RepertoireArchivage = dossier + RS_Archives.Texte() + nom;
    archivage.DateProchainArchivage = std::floor(maintenant) + archivage.HeureArchivage;
    if (archivage.DateProchainArchivage - maintenant < UneMilliseconde)
        archivage.DateProchainArchivage += 1;
    Archivage.Stocker(std::move(archivage));

    const Integer frequence = FrequenceEnHeures(FrequenceSauvegardeAutomatique);
    RepertoireSauvegardeAutomatique.Stocker(dossierAvecSeparateur);
    DateProchaineSauvegardeAutomatique.Stocker(maintenant + (OptionsDebug.SauvegardeEnMinutes
                                                                 ? TCustomTime::EncoderHeures(0, frequence)
                                                                 : TCustomTime::EncoderHeures(frequence, 0)));
}

Integer TParametresTaches::FrequenceEnHeures(Cardinal AFrequence) {
    constexpr Integer Heures[] = {1, 2, 4, 6, 12, 24};
    return AFrequence < std::size(Heures) ? Heures[AFrequence] : 1;
}
