/*
 * Moves a set of options between the program's record, a tree of values keyed by path, and an XML
 * file. LierOptions is the bridge between the first two: with sEcrire it fills a tree from a
 * record, with sLire it fills the record from a tree. ChargerDepuisFichier goes from file to tree
 * to record. An editor constructs the wrapper, which copies the record and the defaults into two
 * trees, and changes the first tree only; Valider then carries it to the record and ToFile to the
 * file, independently of each other.
 */
#include "serialisation/options/OptionsWrapper.h"

#include "foundation/messages/I_MessageSimple.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "serialisation/options/SauvegardeurXML.h"

TEXTE_TRADUISIBLE(OptionsWrapper, Lues, u"Options lues dans le fichier %s");
TEXTE_TRADUISIBLE(
    OptionsWrapper, Lire,
    u"Voulez-vous lire le fichier xml (%s) d'options alors que le logiciel a été compilé en mode release\r\n"
    u"et que le fichier xml ne contient pas forcément les options de production ?");
TEXTE_TRADUISIBLE(OptionsWrapper, Modification, u"Modification de %s (%s)");

// A snapshot of one option. Path and value are copies, while description and type still refer to
// the declaration, which must therefore outlive it.
struct TOptionsWrapper::Option {
    Chaine Chemin;
    TypeValeurProp Valeur;
    VueChaine Description;
    const DescriptionType& Type;
};

namespace {

// Loading, saving, deleting and the test of existence take the name from here, so that they agree
// on one file.
Chaine FichierSauvegarde(const DeclNomOptions& ADecl) {
    return u'\\' + Chaine(ADecl.Nom) + u".xml";
}

// An option without a path of its own goes by its field's name. The constructor also uses this as
// a projection, to find an option back from the path of a leaf.
Chaine CheminDe(const DeclOption& AOption) {
    return AOption.Chemin.empty() ? DeAscii(AOption.Champ) : Chaine(AOption.Chemin);
}

// The tree holds sets as 32 bytes while a field may be narrower, so the set passes through a
// zeroed buffer: a 2-byte set fills bytes 0 and 1 and the rest stays zero. ATaille must not exceed
// 32. The copy back is harmless when writing, or when the tree lacks the path, since the buffer
// then still holds the field's own bytes.
void LierSet(TProprietes& AProps, VueChaine AChemin, void* AChamp, Cardinal ATaille, TypeSensLiaison AMode) {
    TypeByteSet membres = {};
    std::memcpy(membres.data(), AChamp, ATaille);
    AProps.Lier(AChemin, membres, AMode);
    std::memcpy(AChamp, membres.data(), ATaille);
}

// False when the field is of none of these types.
template <class... T>
bool LierParmi(TProprietes& AProps, VueChaine AChemin, void* AChamp, const DescriptionType& AType,
               TypeSensLiaison AMode) {
    // Types are told apart by the address of their description. The fold stops at the first match,
    // and the comma makes that match count as true whether or not Lier found a value.
    return ((&AType == TypeDe<T>() && (AProps.Lier(AChemin, *static_cast<T*>(AChamp), AMode), true)) || ...);
}

void LierChamp(TProprietes& AProps, VueChaine AChemin, void* AChamp, const DescriptionType& AType,
               TypeSensLiaison AMode) {
    if (LierParmi<Boolean, Integer, Cardinal, Int64, Extended, TDateTime, Chaine>(AProps, AChemin, AChamp, AType,
                                                                                  AMode))
        return;
    // An enumeration is bound through a single byte, which the tree keeps as an Integer; that is
    // why GetStrValeur looks for its names under tvInteger.
    if (AType.Sorte == tkEnumeration)
        AProps.Lier(AChemin, *static_cast<Byte*>(AChamp), AMode);
    else if (AType.Sorte == tkSet)
        LierSet(AProps, AChemin, AChamp, AType.Taille, AMode);
    else
        ErreurConversion();
}

// ARecord must be laid out as ADecl.Type describes, since fields are reached by their offset in
// bytes. With sEcrire the tree must not hold the paths yet: Lier adds them, and a path met twice
// raises EListError.
void LierOptions(TProprietes& AProps, const DeclNomOptions& ADecl, void* ARecord, TypeSensLiaison AMode) {
    for (const DeclOption& option : ADecl.Options) {
        ChampTrouve champ = ChercherChamp(*ADecl.Type, option.Champ);
        LierChamp(AProps, CheminDe(option), static_cast<Byte*>(ARecord) + champ.Decalage, *champ.Type, AMode);
    }
}

// The names of the values of an enumeration, or of those that a set may hold.
TableauChaine ListeEnum(const DescriptionType& AType) {
    // A type that is neither an enumeration nor a set of one gives an empty list, which makes
    // NomOuNombre fall back to digits.
    const DescriptionType& enumeration = AType.Sorte == tkSet ? *AType.Element : AType;
    TableauChaine noms;
    for (Int64 i = 0; enumeration.Sorte == tkEnumeration && i <= enumeration.Max; ++i)
        noms.push_back(DeAscii(NomValeur(enumeration, i)));
    return noms;
}

// With three names, 1 gives the second one, while 3 and -1 come out as numbers.
Chaine NomOuNombre(const TableauChaine& ANoms, Integer AValeur) {
    return AValeur >= 0 && std::size_t(AValeur) < ANoms.size() ? ANoms[std::size_t(AValeur)] : EntierEnTexte(AValeur);
}

Chaine MembresEnTexte(const TypeByteSet& ASet, const TableauChaine& ANoms) {
    Chaine texte;
    for (Integer i = 0; i < 256; ++i) {
        // The remainder is taken first, then the shift, then the mask: member 10 is bit 2 of byte
        // 1. Without names, a set of 0 and 10 reads "[0, 10]".
        if (ASet[std::size_t(i) / 8] >> i % 8 & 1)
            texte += (texte.empty() ? u"" : u", ") + NomOuNombre(ANoms, i);
    }
    return u'[' + texte + u']';
}

// A program without windows reads its options before it can say anything.
bool LectureVoulue(const DeclNomOptions& ADecl) {
    TypeMessageSimple question{
        .Texte = RS_Lire.Formater(ADecl.Nom), .Genre = GenreMessage::Erreur, .Boutons = BoutonsMessage::OuiNon};
    return !GetPileGestionMessageSimple() || AfficherMessageSimple(question) != ReponseMessage::Non;
}

}  // namespace

void TOptionsWrapper::ChargerDepuisFichier(const DeclNomOptions& ADecl) {
    Chaine fichier = FichierSauvegarde(ADecl);
    try {
        std::optional<Octets> contenu = LireFichier(fichier);
        if (!contenu || !LectureVoulue(ADecl))
            return;
        TDocumentXml document;
        document.Lire(*contenu, BlancsXml::Garder);
        TProprietes valeurs;
        TSauvegardeurXML::LireXML(valeurs, document.Racine());
        // The record is touched only once the whole file has become a tree, so an error while
        // parsing changes nothing in it. A value of the wrong kind raises in the middle of this
        // call, and the fields bound before it keep what they read.
        LierOptions(valeurs, ADecl, ADecl.Record, sLire);
        Consigner(RS_Lues.Formater(DeUtf8(CheminNatif(fichier))));
    } catch (const Exception& e) {
        MettreDeCote(fichier, e.Message());
    }
}

// Both trees are built from the same declaration and so hold the same paths, which lets a path of
// one be looked up in the other.
TOptionsWrapper::TOptionsWrapper(const DeclNomOptions& ADecl) : FDecl(ADecl) {
    LierOptions(FValeurOptions, ADecl, ADecl.Record, sEcrire);
    LierOptions(FValeursParDefaut, ADecl, ADecl.ParDefaut, sEcrire);
    for (const TypeCoupleEnumere& feuille : FValeurOptions.Feuilles()) {
        // The leaves come sorted by path, and that order becomes the options' numbers. The search
        // relies on finding a match: options below a common parent must spell it alike, because
        // the tree keeps the first spelling and this comparison is exact.
        const DeclOption& option = *std::ranges::find(ADecl.Options, feuille.PathProp, CheminDe);
        if (option.AUnEffet)
            FOptions.push_back(&option);
    }
}

TOptionsWrapper::Option TOptionsWrapper::GetOption(Integer ANumero) const {
    if (ANumero < 0 || ANumero >= GetNbOptions())
        ErreurEtendue();
    const DeclOption& option = *FOptions[std::size_t(ANumero)];
    const Chaine chemin = CheminDe(option);
    return {chemin, FValeurOptions.GetAvecException(chemin), option.Description,
            *ChercherChamp(*FDecl.Type, option.Champ).Type};
}

Integer TOptionsWrapper::GetNbOptions() const {
    return Integer(FOptions.size());
}
Chaine TOptionsWrapper::GetStrIdentifiant(Integer ANumero) const {
    return GetOption(ANumero).Chemin;
}
Chaine TOptionsWrapper::GetStrDescription(Integer ANumero) const {
    return Chaine(GetOption(ANumero).Description);
}

Chaine TOptionsWrapper::GetStrType(Integer ANumero) const {
    const DescriptionType& type = GetOption(ANumero).Type;
    return type.Sorte == tkUString ? u"STRING" : DeAscii(type.Nom);
}

Chaine TOptionsWrapper::GetStrValeur(Integer ANumero) const {
    Option option = GetOption(ANumero);
    const TypeValeurProp& valeur = option.Valeur;
    switch (valeur.TypeProp()) {
        case tvInteger:
            // Plain Integers and enumerations share this kind; the former have no names and come
            // out as digits.
            return NomOuNombre(ListeEnum(option.Type), valeur.En<Integer>());
        case tvCardinal:
            return EntierEnTexte(valeur.En<Cardinal>());
        case tvInt64:
            return EntierEnTexte(valeur.En<Int64>());
        case tvExtended:
            return ReelEnTexte(valeur.En<Extended>(), SeparateurDecimal());
        case tvTDateTime:
            return FormaterDate(ModeleDateCourte(), valeur.En<TDateTime>());
        case tvString:
            return valeur.En<Chaine>();
        case tvBoolean:
            return valeur.En<Boolean>() ? u"TRUE" : u"FALSE";
        case tvSet:
            return MembresEnTexte(valeur.En<TypeByteSet>(), ListeEnum(option.Type));
        case tvProprietes:
        case tvBlob:
            break;  // no field is of these
    }
    return {};
}

Boolean TOptionsWrapper::GetEstValeurParDefaut(Integer ANumero) const {
    Option option = GetOption(ANumero);
    // This is the equality of TypeValeurProp, so a real number within the tolerance of its default
    // counts as the default.
    return option.Valeur == FValeursParDefaut.GetAvecException(option.Chemin);
}

// The change is made on GetOption's copy and stored at the end, so giving up leaves the tree as it
// was.
void TOptionsWrapper::EditerOptionNumero(Integer ANumero, IOptionSaisiesDiverses& ASaisies) {
    Option option = GetOption(ANumero);
    if (option.Valeur.TypeProp() == tvBoolean)
        option.Valeur = !option.Valeur.En<Boolean>();
    else if (!ASaisies.SaisirValeurOption(option.Valeur, RS_Modification.Formater(option.Chemin, GetStrType(ANumero)),
                                          ListeEnum(option.Type)))
        return;
    FValeurOptions.Affecter(option.Chemin, option.Valeur);
}

void TOptionsWrapper::AffecterValeurParDefautAOptionNumero(Integer ANumero) {
    Chaine chemin = GetStrIdentifiant(ANumero);
    FValeurOptions.Affecter(chemin, FValeursParDefaut.GetAvecException(chemin));
}

// Options without effect are written too: they have no number, but the tree holds them.
void TOptionsWrapper::Valider() {
    LierOptions(FValeurOptions, FDecl, FDecl.Record, sLire);
}

Boolean TOptionsWrapper::FileExists() const {
    return FichierExiste(FichierSauvegarde(FDecl));
}

// Saves the edited tree, not the record, so changes that Valider hasn't passed on are saved as
// well. An exception raised while the tree is put into the document reaches the caller, as that
// step stands before the try.
Boolean TOptionsWrapper::ToFile() const {
    TDocumentXml document;
    document.Declarer();
    TSauvegardeurXML::EcrireXML(FValeurOptions, document.Noeud().AjouterElement(u"Options"));
    try {
        RemplacerFichier(FichierSauvegarde(FDecl), OctetsDe(document.EnXml()));
        return true;
    } catch (const Exception& e) {
        Consigner(e.Message());
        return false;
    }
}

Boolean TOptionsWrapper::DeleteFile() const {
    return SupprimerFichier(FichierSauvegarde(FDecl));
}
