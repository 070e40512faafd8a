#include "serialisation/formatters/CustomFormatter.h"

#include "platform/files/EchecEcriture.h"
#include "platform/text/Texte.h"
#include "serialisation/formatters/ObjetSerialisable.h"
#include "serialisation/formatters/SingletonMetaInfo.h"

TEXTE_TRADUISIBLE(CustomFormatter, MetaInfo, u"Les méta-informations de nom \"%s\" sont incomplètes ou manquantes.");
TEXTE_TRADUISIBLE(CustomFormatter, Ecriture, u"%s.Write () ne sait pas écrire une donnée de type %s");
TEXTE_TRADUISIBLE(CustomFormatter, Lecture, u"%s.Read () ne sait pas lire une donnée de type %s");

REALISER_CLASSE_RACINE(TCustomFormatter)

namespace {

constexpr VueChaine NomNil = u"NIL";

// No true object holds others that deep; a forged stream would exhaust the stack.
constexpr Integer ProfondeurMax = 200;

// The simple value that a described one is written as.
std::optional<ValeurSimple> SimpleDe(const DescriptionType& AType) {
    static constexpr ValeurSimple Entiers[] = {VS_ShortInt, VS_Byte,    VS_SmallInt,
                                               VS_Word,     VS_LongInt, VS_LongWord};  // by TOrdType
    static constexpr ValeurSimple Reels[] = {VS_Single, VS_Double, VS_Extended};       // by TFloatType
    switch (AType.Sorte) {
        case tkInteger:
            return Entiers[AType.Ordinal];
        case tkInt64:
            return VS_Int64;
        case tkFloat:
            if (AType.Flottant <= ftExtended)
                return Reels[AType.Flottant];
            [[fallthrough]];
        default:
            return {};
    }
}

// Most texts are nothing else. They have the same bytes in every encoding but UTF-16, and cost no conversion.
template <class Vue>
bool EstAscii(Vue ATexte) {
    Cardinal bits = 0;
    for (auto c : ATexte)
        bits |= Cardinal(c);
    return bits < 0x80;
}

bool EstUtf16(Encodage AEncodage) {
    return AEncodage == Encodage::Utf16 || AEncodage == Encodage::Utf16GrosBoutiste;
}

[[noreturn]] void ErreurMetaInfo(VueChaine ANom) {
    throw Exception(RS_MetaInfo.Formater(ANom));
}

}  // namespace

TCustomFormatter::TCustomFormatter(TFlux& AFlux, Encodage AEncodage, IInterface* AConteneur)
    : Implemente(AConteneur), FFlux(AFlux), FEncodage(AEncodage) {}

TCustomFormatter::TCustomFormatter(std::unique_ptr<TFlux> AFlux, Encodage AEncodage, IInterface* AConteneur)
    : Implemente(AConteneur), FFluxPropre(std::move(AFlux)), FFlux(*FFluxPropre), FEncodage(AEncodage) {}

Integer TCustomFormatter::WriteMetaInfo(const DescriptionClasse* AClasse) {
    if (!AClasse)
        return WriteString(NomNil);
    std::string_view nom = AClasse->Nom;
    FNom.resize(nom.size());
    std::transform(nom.begin(), nom.end(), FNom.begin(), [](char c) { return MajusculeAscii(Char(c)); });
    return WriteString(FNom);
}

Integer TCustomFormatter::ReadMetaInfo(const DescriptionClasse*& AClasse) {
    AClasse = nullptr;
    Integer resultat = ReadString(FNom);
    if (resultat >= 0)
        AClasse = ClasseDuNomLu();
    return resultat;
}

Integer TCustomFormatter::ReadTClass(const DescriptionClasse*& AClasse) {
    AClasse = nullptr;
    Integer resultat = ReadString(FNom);
    if (resultat >= 0 && !TSingletonMetaInfo::EstTypeSimple(FNom))
        AClasse = ClasseDuNomLu();
    return resultat;
}

const DescriptionClasse* TCustomFormatter::ClasseDuNomLu() {
    if (FNom == NomNil)
        return nullptr;
    const DescriptionClasse* classe = TSingletonMetaInfo::GetMetaInfoParNom(FNom);
    if (!classe)
        ErreurMetaInfo(FNom);
    return classe;
}

Integer TCustomFormatter::WriteInterface(const Ref<IInterface>& AObjet, const TFormatSerialisation& AFormat) {
    if (!AObjet)
        return WriteMetaInfo(nullptr);
    Ref<IAvecMetaInfoClasse> objet = AObjet.Comme<IAvecMetaInfoClasse>();
    if (!objet)
        return 0;
    Integer resultat = WriteMetaInfo(&objet->GetMetaInfoClasse());
    AFormat.Serialiser(*AObjet, *this);
    return resultat;
}

Integer TCustomFormatter::ReadInterface(Ref<IInterface>& AObjet, const TFormatSerialisation& AFormat) {
    AObjet = nullptr;
    const DescriptionClasse* classe;
    Integer resultat = ReadMetaInfo(classe);
    if (!classe)
        return resultat;
    if (!classe->Instancier)
        ErreurMetaInfo(EnMajuscules(DeAscii(classe->Nom)));
    if (FProfondeur == ProfondeurMax)
        throw EReadError(RS_LectureFlux);

    struct Niveau {
        explicit Niveau(Integer& AProfondeur) : Profondeur(AProfondeur) { ++Profondeur; }
        ~Niveau() { --Profondeur; }
        Integer& Profondeur;
    } niveau(FProfondeur);
    Ref<IInterface> objet = classe->Instancier();
    AFormat.Deserialiser(*objet, *this);
    AObjet = std::move(objet);
    return resultat;
}

Integer TCustomFormatter::WriteBuffer(const void* ADonnees, Integer ANombre) {
    Integer total = 0;
    for (Integer i = 0; i < ANombre; ++i)
        total += WriteByte(static_cast<const Byte*>(ADonnees)[i]);
    return total;
}

Integer TCustomFormatter::ReadBuffer(void* ADonnees, Integer ANombre) {
    Integer total = 0;
    for (Integer i = 0; i < ANombre; ++i)
        total += ReadByte(static_cast<Byte*>(ADonnees)[i]);
    return total;
}

Integer TCustomFormatter::Write(const void* AValeur, const DescriptionType& AType) {
    if (std::optional<ValeurSimple> simple = SimpleDe(AType))
        return WriteValeur(AValeur, *simple);
    if (AType.Sorte == tkUString)
        return WriteString(*static_cast<const Chaine*>(AValeur));
    if (AType.Sorte == tkClass)
        return WriteTClass(*static_cast<const DescriptionClasse* const*>(AValeur));
    throw Exception(RS_Ecriture.Formater(DeAscii(Classe().Nom), DeAscii(NomSorte(AType.Sorte))));
}

Integer TCustomFormatter::Read(void* AValeur, const DescriptionType& AType) {
    if (std::optional<ValeurSimple> simple = SimpleDe(AType))
        return ReadValeur(AValeur, *simple);
    if (AType.Sorte == tkUString)
        return ReadString(*static_cast<Chaine*>(AValeur));
    if (AType.Sorte == tkClass)
        return ReadTClass(*static_cast<const DescriptionClasse**>(AValeur));
    throw Exception(RS_Lecture.Formater(DeAscii(Classe().Nom), DeAscii(NomSorte(AType.Sorte))));
}

void TCustomFormatter::Encoder(VueChaine ATexte, std::string& AOctets) const {
    if (!EstUtf16(FEncodage) && EstAscii(ATexte)) {
        AOctets.resize(ATexte.size());
        std::copy(ATexte.begin(), ATexte.end(), AOctets.begin());
    } else if (FEncodage == Encodage::Utf8) {
        AOctets = EnUtf8(ATexte);
    } else {
        AOctets = TexteDe(::Encoder(ATexte, FEncodage));
    }
}

void TCustomFormatter::Decoder(std::string_view AOctets, Chaine& ATexte) const {
    if (!EstUtf16(FEncodage) && EstAscii(AOctets)) {
        ATexte.resize(AOctets.size());
        std::copy(AOctets.begin(), AOctets.end(), ATexte.begin());
    } else {
        ATexte = ::Decoder(OctetsDe(AOctets), FEncodage);
    }
}

Integer TCustomFormatter::ErreurLecture() const {
    if (FAvecExceptions)
        throw EReadError(RS_LectureFlux);
    return -1;
}

Integer TCustomFormatter::ErreurEcriture() const {
    if (FAvecExceptions)
        throw EchecEcriture();
    return -1;
}

Integer LireNombre(IFormatterTypesSimples& AFormatter, Integer AOctetsParElement) {
    Integer nombre = 0;
    AFormatter.ReadInteger(nombre);
    if (nombre > AFormatter.GetStream().Reste() / AOctetsParElement)
        throw EReadError(RS_LectureFlux);
    return std::max(nombre, 0);
}
