#include "serialisation/formatters/BinaryFormatter.h"

#include <bit>

#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(BinaryFormatter, ElementsSansType,
                  u"Les éléments d'un tableau de type %s n'ont pas d'informations de type à l'exécution");

REALISER_CLASSE_ABSTRAITE(TBinaryFormatter)
REALISER_CLASSE_ABSTRAITE(TBinaryFormatterWithSize)

static_assert(std::endian::native == std::endian::little, "values are written as they stand in memory");
static_assert(std::numeric_limits<Extended>::digits == 64, "an extended number is written as the x87's ten bytes");

namespace {

#define TAILLE_VALEUR(Nom, Type, Taille) Taille,
constexpr Integer TaillesValeurs[] = {VALEURS_SIMPLES(TAILLE_VALEUR)};
#undef TAILLE_VALEUR

// The fewest bytes that a value of the type takes in a stream.
Integer TailleMinimale(const DescriptionType& AType) {
    bool nombre = AType.Sorte == tkInteger || AType.Sorte == tkInt64 || AType.Sorte == tkFloat;
    return nombre ? Integer(std::min<Cardinal>(AType.Taille, 10)) : AType.Sorte == tkSet ? 1 : 4;
}

bool EstDansType(Cardinal AValeur, const DescriptionType& AType) {
    return AValeur >= Cardinal(AType.Min) && AValeur <= Cardinal(AType.Max);
}

// The bytes of a set start at the group of eight that holds the smallest element.
Integer OctetsEnsemble(const DescriptionType& AElement) {
    return Integer(AElement.Max / 8 - AElement.Min / 8 + 1);
}

bool EstEnsembleValide(const void* AValeur, const DescriptionType& AElement) {
    const Byte* octets = static_cast<const Byte*>(AValeur);
    Byte avant = Byte((1 << AElement.Min % 8) - 1);
    Byte apres = Byte(0xFE << AElement.Max % 8);
    return !(octets[0] & avant) && !(octets[OctetsEnsemble(AElement) - 1] & apres);
}

const DescriptionType& ElementDe(const DescriptionType& AListe) {
    if (!AListe.Element)
        throw Exception(RS_ElementsSansType.Formater(DeAscii(AListe.Nom)));
    return *AListe.Element;
}

}  // namespace

void TBinaryFormatter::ApresConstruction() {
    FMemoire = dynamic_cast<TFluxMemoire*>(&GetStream());
}

Integer TBinaryFormatter::WriteRaw(const void* ADonnees, Integer ANombre) {
    return GetStream().Ecrire(ADonnees, std::size_t(ANombre)) == std::size_t(ANombre) ? ANombre : ErreurEcriture();
}

Integer TBinaryFormatter::ReadRaw(void* ADonnees, Integer ANombre) {
    return GetStream().Lire(ADonnees, std::size_t(ANombre)) == std::size_t(ANombre) ? ANombre : ErreurLecture();
}

Integer TBinaryFormatter::WriteAvecTaille(const void* ADonnees, Integer ANombre) {
    Integer resultat = WriteRaw(&ANombre, sizeof ANombre);
    if (resultat < 0)
        return resultat;
    Integer suite = WriteRaw(ADonnees, ANombre);
    return suite < 0 ? suite : resultat + suite;
}

Integer TBinaryFormatter::WriteValeur(const void* AValeur, ValeurSimple ASorte) {
    return WriteBuffer(AValeur, TaillesValeurs[ASorte]);
}

Integer TBinaryFormatter::ReadValeur(void* AValeur, ValeurSimple ASorte) {
    Byte octets[16];
    Integer taille = TaillesValeurs[ASorte];
    Integer resultat = ReadBuffer(octets, taille);
    if (resultat < 0)
        return resultat;
    if (ASorte == VS_Bool)
        octets[0] = octets[0] != 0;
    std::memcpy(AValeur, octets, std::size_t(taille));
    return resultat;
}

Integer TBinaryFormatter::WriteString(VueChaine AValeur) {
    Encoder(AValeur, FTexte);
    if (FTexte.size() > std::size_t(std::numeric_limits<Integer>::max()))
        return ErreurEcriture();
    return WriteAvecTaille(FTexte.data(), Integer(FTexte.size()));
}

Integer TBinaryFormatter::ReadString(Chaine& AValeur) {
    AValeur.clear();
    Integer taille;
    Integer resultat = ReadTailleFlux(taille);
    if (taille <= 0)
        return resultat;
    FTexte.resize(std::size_t(taille));
    GetStream().LireTout(FTexte.data(), FTexte.size());
    Decoder(FTexte, AValeur);
    return resultat + taille;
}

Integer TBinaryFormatter::WriteStream(TFlux& AFlux) {
    if (AFlux.Taille() > std::numeric_limits<Integer>::max())
        return ErreurEcriture();
    Integer taille = Integer(AFlux.Taille());
    Integer resultat = WriteRaw(&taille, sizeof taille);
    if (resultat < 0 || !taille)
        return resultat;
    AFlux.DefinirPosition(0);
    return GetStream().Copier(AFlux) == taille ? resultat + taille : ErreurEcriture();
}

Integer TBinaryFormatter::ReadStream(TFlux& AFlux) {
    Integer taille;
    Integer resultat = ReadTailleFlux(taille);
    if (taille <= 0)
        return resultat;
    if (AFlux.Copier(GetStream(), taille) != taille)
        throw EReadError(RS_LectureFlux);
    return resultat + taille;
}

Integer TBinaryFormatter::ReadTailleFlux(Integer& ATaille) {
    ATaille = 0;
    Integer resultat = ReadRaw(&ATaille, sizeof ATaille);
    if (resultat < 0)
        ATaille = 0;
    if (ATaille > GetStream().Reste())
        throw EReadError(RS_LectureFlux);
    return resultat;
}

Integer TBinaryFormatter::Write(const void* AValeur, const DescriptionType& AType) {
    switch (AType.Sorte) {
        case tkEnumeration:
            return WriteEnumeration(AValeur, AType);
        case tkSet:
            if (GetAvecExceptions() && !EstEnsembleValide(AValeur, *AType.Element))
                throw ERangeError(RS_EcritureFlux);
            return WriteBuffer(AValeur, OctetsEnsemble(*AType.Element));
        case tkDynArray:
            return WriteListe(AValeur, AType);
        default:
            return TCustomFormatter::Write(AValeur, AType);
    }
}

Integer TBinaryFormatter::Read(void* AValeur, const DescriptionType& AType) {
    switch (AType.Sorte) {
        case tkEnumeration:
            return ReadEnumeration(AValeur, AType);
        case tkSet: {
            Integer resultat = ReadBuffer(AValeur, OctetsEnsemble(*AType.Element));
            if (resultat > 0 && !EstEnsembleValide(AValeur, *AType.Element))
                throw ERangeError(RS_LectureFlux);
            return resultat;
        }
        case tkDynArray:
            return ReadListe(AValeur, AType);
        default:
            return TCustomFormatter::Read(AValeur, AType);
    }
}

Integer TBinaryFormatter::WriteEnumeration(const void* AValeur, const DescriptionType& AType) {
    Cardinal valeur = 0;
    std::memcpy(&valeur, AValeur, AType.Taille);
    if (GetAvecExceptions() && !EstDansType(valeur, AType))
        throw ERangeError(RS_EcritureFlux);
    return WriteCardinal(valeur);
}

Integer TBinaryFormatter::ReadEnumeration(void* AValeur, const DescriptionType& AType) {
    Cardinal valeur = 0;
    Integer resultat = ReadCardinal(valeur);
    if (resultat <= 0)
        return resultat;
    if (!EstDansType(valeur, AType))
        throw ERangeError(RS_LectureFlux);
    std::memcpy(AValeur, &valeur, AType.Taille);
    return resultat;
}

Integer TBinaryFormatter::WriteListe(const void* AValeur, const DescriptionType& AType) {
    const DescriptionType& type = ElementDe(AType);
    const Byte* element = static_cast<const Byte*>(AType.Liste->Elements(AValeur));
    Integer nombre = Integer(AType.Liste->Nombre(AValeur));
    Integer total = WriteInteger(nombre);
    for (Integer i = 0; i < nombre; ++i, element += type.Taille)
        total += Write(element, type);
    return total;
}

Integer TBinaryFormatter::ReadListe(void* AValeur, const DescriptionType& AType) {
    const DescriptionType& type = ElementDe(AType);
    Integer nombre = LireNombre(*this, TailleMinimale(type));
    Byte* element = static_cast<Byte*>(AType.Liste->Redimensionner(AValeur, std::size_t(nombre)));
    Integer total = sizeof nombre;
    for (Integer i = 0; i < nombre; ++i, element += type.Taille)
        total += Read(element, type);
    return total;
}

Integer TBinaryFormatterWithSize::ReadBuffer(void* ADonnees, Integer ANombre) {
    Integer taille;
    Integer resultat = ReadRaw(&taille, sizeof taille);
    if (resultat < 0)
        return resultat;
    if (taille == ANombre) {
        Integer suite = ReadRaw(ADonnees, ANombre);
        return suite < 0 ? suite : resultat + suite;
    }
    resultat = ErreurLecture();
    TFlux& flux = GetStream();
    flux.DefinirPosition(flux.Position() + std::clamp<Int64>(taille, 0, flux.Reste()));
    return resultat;
}

Integer TBinaryFormatterWithSize::BeginWriteBlock(VueChaine) {
    PreparerNiveau();
    ++FNiveau;
    return 0;
}

Integer TBinaryFormatterWithSize::EndWriteBlock() {
    if (!FNiveau)
        return -1;
    return WriteStream(*FFluxBlocs[--FNiveau]);
}

Integer TBinaryFormatterWithSize::BeginReadBlock(VueChaine) {
    TFluxMemoire& bloc = PreparerNiveau();
    Integer resultat = ReadStream(bloc);
    if (resultat < 0)
        return resultat;
    bloc.DefinirPosition(0);
    ++FNiveau;
    return resultat;
}

Integer TBinaryFormatterWithSize::EndReadBlock() {
    if (!FNiveau)
        return -1;
    --FNiveau;
    return 0;
}

TFlux& TBinaryFormatterWithSize::GetStream() {
    return FNiveau ? *FFluxBlocs[FNiveau - 1] : TBinaryFormatter::GetStream();
}

TFluxMemoire& TBinaryFormatterWithSize::PreparerNiveau() {
    if (FNiveau == FFluxBlocs.size())
        FFluxBlocs.push_back(std::make_unique<TFluxMemoire>());
    FFluxBlocs[FNiveau]->DefinirTaille(0);
    return *FFluxBlocs[FNiveau];
}
