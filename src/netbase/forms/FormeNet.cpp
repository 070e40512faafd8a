/*
 * Moves a record between a stream and an article, by way of values held in TEnregistrementNet. The
 * record cuts its layout into steps, each a run of fixed bytes that is read or written at once,
 * then at most one text or list. TFormeNet passes the values to the fields and back, matching them
 * by rank, so a record only goes with the layout that it was built from.
 */
#include "netbase/forms/FormeNet.h"

#include <numeric>

#include "platform/text/Texte.h"

namespace {

// How much of a value stands in the stream as it lies in the record.
Cardinal TailleFixe(const FormatNet& AFormat, bool AAvecTrous) {
    switch (AFormat.Stockage) {
        case FormatNet::Texte:
        case FormatNet::Liste:
            return 0;
        // Only a Cardinal stands in the run of fixed bytes. When the format has an element size,
        // EstVariable also ends the step here, and a list follows.
        case FormatNet::Suite:
            return sizeof(Cardinal);
        // Where the stream leaves holes out, they take no room, and the next value starts at the
        // same place.
        case FormatNet::Trou:
            return AAvecTrous ? AFormat.Taille : 0;
        default:
            return AFormat.Taille;
    }
}

bool EstVariable(const FormatNet& AFormat) {
    return AFormat.Stockage == FormatNet::Texte || AFormat.TailleElement;
}

// A formatter whose exceptions are off answers -1.
void VerifierLecture(Integer AResultat) {
    if (AResultat < 0)
        throw EReadError(RS_LectureFlux);
}

void VerifierEcriture(Integer AResultat) {
    if (AResultat < 0)
        throw EWriteError(RS_EcritureFlux);
}

void LireVariable(IFormatter& AFormatter, ValeurNet& AValeur) {
    if (AValeur.Format.Stockage == FormatNet::Texte)
        return VerifierLecture(AFormatter.ReadString(AValeur.Texte));
    Integer tailleElement = Integer(AValeur.Format.TailleElement);
    // The stream counts elements, the list counts bytes: 3 elements of 8 bytes make 24, and
    // EcrireVariable writes 24 / 8 = 3.
    AValeur.Liste.resize(std::size_t(LireNombre(AFormatter, tailleElement)) * std::size_t(tailleElement));
    if (!AValeur.Liste.empty())
        VerifierLecture(AFormatter.ReadBuffer(AValeur.Liste.data(), Integer(AValeur.Liste.size())));
}

void EcrireVariable(IFormatter& AFormatter, const ValeurNet& AValeur) {
    if (AValeur.Format.Stockage == FormatNet::Texte)
        return VerifierEcriture(AFormatter.WriteString(AValeur.Texte));
    VerifierEcriture(AFormatter.WriteInteger(Integer(AValeur.Liste.size() / AValeur.Format.TailleElement)));
    if (!AValeur.Liste.empty())
        VerifierEcriture(AFormatter.WriteBuffer(AValeur.Liste.data(), Integer(AValeur.Liste.size())));
}

}  // namespace

TFormeNet::TFormeNet(std::optional<Avant> ASeuil, Cardinal ATaille, TChampsNet AChamps)
    : FSeuil(ASeuil), FTaille(ATaille), FChamps(std::move(AChamps)), FOrdreLecture(Lignes().size()) {
    std::iota(FOrdreLecture.begin(), FOrdreLecture.end(), 0);
    // Lire asks of each line whether it concerns the article, which must by then hold what decides
    // it. Lines that depend on nothing therefore go first. Both groups keep their stored order: if
    // only rank 1 of 0 to 3 depends on something, the order is 0, 2, 3, 1.
    std::ranges::stable_partition(FOrdreLecture, [this](std::size_t ARang) {
        const TChampsNet::Ligne& ligne = Lignes()[ARang];
        return ligne.DecalageGenre == TChampNet::HorsArticle && !ligne.Champ->EstDependant();
    });
}

TFormeNet::~TFormeNet() = default;

Cardinal TFormeNet::TailleDesChamps() const {
    // Sums the sizes in the full record, holes included, and not what the stream holds. Lier
    // compares the result with the declared size, and TEnregistrementNet sizes its bytes by it.
    Cardinal taille = 0;
    for (const TChampsNet::Ligne& ligne : Lignes())
        taille += ligne.Champ->Format.Taille;
    return taille;
}

std::size_t TFormeNet::Rang(std::string_view ANom) const {
    for (std::size_t rang = 0; rang < Lignes().size(); ++rang) {
        const TChampNet& champ = *Lignes()[rang].Champ;
        // An absent field holds no stored value, so its name raises as an unknown one does.
        if (champ.Format.Stockage != FormatNet::Absent && Descriptions::MemeNom(champ.Nom, ANom))
            return rang;
    }
    throw Exception(Formater(u"L'enregistrement ne contient pas %s", DeAscii(ANom)));
}

void TFormeNet::Lier(TBaseXi& ABase, const TXiClientServeur_* ASource) {
    for (const TChampsNet::Ligne& ligne : Lignes())
        ligne.Champ->Lier(ABase, ASource);
}

void TFormeNet::Lire(const TEnregistrementNet& AEnregistrement, void* AArticle, Ref<IResultat>& AErreur) const {
    for (std::size_t rang : FOrdreLecture) {
        const TChampsNet::Ligne& ligne = Lignes()[rang];
        // The value is found by its rank in the layout, so the order of reading doesn't change
        // which field gets it.
        if (ligne.Concerne(AArticle))
            ligne.Champ->Lire(AEnregistrement[rang], AArticle, AErreur);
    }
}

void TFormeNet::Ecrire(const void* AArticle, TEnregistrementNet& AEnregistrement, Ref<IResultat>& AErreur) const {
    // Lines that don't concern this article are skipped below, and would otherwise keep the values
    // of the one before.
    AEnregistrement.Vider();
    for (std::size_t rang = 0; rang < Lignes().size(); ++rang) {
        const TChampsNet::Ligne& ligne = Lignes()[rang];
        if (ligne.Concerne(AArticle))
            ligne.Champ->Ecrire(AArticle, AEnregistrement[rang], AErreur);
    }
}

TEnregistrementNet::TEnregistrementNet(const TFormeNet& AForme, bool AAvecTrous)
    : FForme(AForme), FOctets(AForme.TailleDesChamps()), FValeurs(AForme.Lignes().size()) {
    // A field of 4 bytes, a text, then fields of 2 and 4 bytes make two steps: 4 bytes with the
    // text, then 6 bytes from offset 4, as the text takes no room among the fixed bytes.
    Etape etape{FOctets.data(), 0, nullptr};
    for (std::size_t rang = 0; rang < FValeurs.size(); ++rang) {
        ValeurNet& valeur = FValeurs[rang];
        valeur.Format = AForme.Lignes()[rang].Champ->Format;
        valeur.Place = etape.Octets + etape.Taille;
        etape.Taille += Integer(TailleFixe(valeur.Format, AAvecTrous));
        if (EstVariable(valeur.Format)) {
            // The steps point into FOctets and FValeurs, so neither may change size once the
            // record is built.
            FEtapes.push_back({etape.Octets, etape.Taille, &valeur});
            etape = {etape.Octets + etape.Taille, 0, nullptr};
        }
    }
    // What follows the last text or list. It may be empty, and Lire and Ecrire then do nothing for
    // it.
    FEtapes.push_back(etape);
}

void TEnregistrementNet::Lire(IFormatter& AFormatter) {
    for (const Etape& etape : FEtapes) {
        if (etape.Taille)
            VerifierLecture(AFormatter.ReadBuffer(etape.Octets, etape.Taille));
        if (etape.Variable)
            LireVariable(AFormatter, *etape.Variable);
    }
}

void TEnregistrementNet::Ecrire(IFormatter& AFormatter) const {
    // The same steps as in Lire, so that a record is written in the order in which it is read.
    for (const Etape& etape : FEtapes) {
        if (etape.Taille)
            VerifierEcriture(AFormatter.WriteBuffer(etape.Octets, etape.Taille));
        if (etape.Variable)
            EcrireVariable(AFormatter, *etape.Variable);
    }
}

void TEnregistrementNet::Vider() {
    // Zeroed in place, without a change of size, so that the pointers of the steps stay valid.
    std::ranges::fill(FOctets, 0);
    for (const Etape& etape : FEtapes) {
        if (etape.Variable) {
            etape.Variable->Texte.clear();
            etape.Variable->Liste.clear();
        }
    }
}
