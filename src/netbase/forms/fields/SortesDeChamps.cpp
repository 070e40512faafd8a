/*
 * Makes the lines for values stored as they are, converted, constant or without a field. The
 * functions at the end choose a class for the field and wrap the new object in a TChampsNet.
 * ChampsTelsQuels takes a compound field apart until each part has a line of its own. Special
 * cases go through TChampConverti, which delegates to a reading and a writing function. None of
 * these classes needs Lier.
 */
#include "netbase/forms/fields/SortesDeChamps.h"

#include "foundation/containers/EnsembleTrie.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "serialisation/containers/ChaineCourte.h"

namespace {

// N is the size where it is a common one, so that copying is one instruction; 0 for any other.
template <std::size_t N>
struct TChampBrut : TChampNet {
    using TChampNet::TChampNet;

    // N counts the bytes copied, Format.Taille those stored; they differ in ChampEn4Octets, which
    // copies 1 byte of 4.
    void Lire(const ValeurNet& AValeur, void* AArticle, Ref<IResultat>&) const override {
        std::memcpy(&Champ<Byte>(AArticle), AValeur.Place, N ? N : Format.Taille);
    }
    void Ecrire(const void* AArticle, ValeurNet& AValeur, Ref<IResultat>&) const override {
        std::memcpy(AValeur.Place, &Champ<Byte>(AArticle), N ? N : Format.Taille);
    }
};

template <class V>
struct TChampValeur final : TChampNet {
    using TChampNet::TChampNet;

    void Lire(const ValeurNet& AValeur, void* AArticle, Ref<IResultat>&) const override {
        Champ<V>(AArticle) = AValeur.Comme<V>();
    }
    void Ecrire(const void* AArticle, ValeurNet& AValeur, Ref<IResultat>&) const override {
        AValeur.Poser(Champ<V>(AArticle));
    }
};

// Its unused characters are kept too. A wrong length is refused here, before an index meets it.
struct TChampChaineCourte final : TChampBrut<0> {
    using TChampBrut::TChampBrut;

    void Lire(const ValeurNet& AValeur, void* AArticle, Ref<IResultat>& AErreur) const override {
        // Called for its check alone, before the copy, so that a refused value never reaches the
        // article.
        AValeur.EnTexte();
        TChampBrut::Lire(AValeur, AArticle, AErreur);
    }
};

struct TChampEnsembleInteger final : TChampNet {
    using TChampNet::TChampNet;

    void Lire(const ValeurNet& AValeur, void* AArticle, Ref<IResultat>&) const override {
        Champ<TypeEnsembleInteger>(AArticle) = AValeur.EnEntiers();
    }
    void Ecrire(const void* AArticle, ValeurNet& AValeur, Ref<IResultat>&) const override {
        const std::vector<Integer>& entiers = Champ<TypeEnsembleInteger>(AArticle)._ItemsByRef();
        const Byte* debut = reinterpret_cast<const Byte*>(entiers.data());
        // The stored number counts integers while Liste holds bytes: three integers give 3 and 3 *
        // sizeof(Integer) bytes.
        AValeur.Poser(Cardinal(entiers.size()));
        AValeur.Liste.assign(debut, debut + entiers.size() * sizeof(Integer));
    }
};

// FLire is required. FEcrire may be null, for forms that are only read: the stored value then
// stays zeros or empty. Neither receives AErreur, so a conversion can refuse a value only by
// raising.
struct TChampConverti final : TChampNet {
    TChampConverti(const CibleChamp& ACible, const DescriptionType& AType, FormatNet AFormat, LectureChamp ALire,
                   EcritureChamp AEcrire)
        : TChampNet(ACible, AType, AFormat), FLire(std::move(ALire)), FEcrire(std::move(AEcrire)) {}

    void Lire(const ValeurNet& AValeur, void* AArticle, Ref<IResultat>&) const override {
        FLire(AValeur, &Champ<Byte>(AArticle));
    }
    void Ecrire(const void* AArticle, ValeurNet& AValeur, Ref<IResultat>&) const override {
        if (FEcrire)
            FEcrire(&Champ<Byte>(AArticle), AValeur);
    }

private:
    const LectureChamp FLire;
    const EcritureChamp FEcrire;
};

template <class C, class... A>
TChampsNet Un(A&&... AArguments) {
    return TChampsNet(std::make_unique<C>(std::forward<A>(AArguments)...));
}

TChampsNet ChampTelQuel(const CibleChamp& ACible) {
    const DescriptionType& type = *ACible.Type;
    switch (FormatNet::De(type).Stockage) {
        case FormatNet::Texte:
            return Un<TChampValeur<Chaine>>(ACible, type);
        case FormatNet::Liste:
            ACible.VerifierType(Decrit<Octets>::Type);
            return Un<TChampValeur<Octets>>(ACible, type);
        case FormatNet::Suite:
            ACible.VerifierType(Decrit<TypeEnsembleInteger>::Type);
            return Un<TChampEnsembleInteger>(ACible, type);
        case FormatNet::CourteAnsi:
        case FormatNet::CourteLarge:
            return Un<TChampChaineCourte>(ACible, type);
        default:
            break;
    }
    // Tested before the sizes, as a one-byte Boolean would otherwise be copied raw instead of
    // passing through Comme and Poser.
    if (&type == TypeDe<Boolean>())
        return Un<TChampValeur<Boolean>>(ACible, type);
    switch (type.Taille) {
        case 1:
            return Un<TChampBrut<1>>(ACible, type);
        case 4:
            return Un<TChampBrut<4>>(ACible, type);
        case 8:
            return Un<TChampBrut<8>>(ACible, type);
        default:
            return Un<TChampBrut<0>>(ACible, type);
    }
}

// Into a text, or a wide short one, which cuts it.
LectureChamp LectureTexte(const CibleChamp& ACible) {
    FormatNet format = FormatNet::De(*ACible.Type);
    if (format.Stockage != FormatNet::CourteLarge) {
        ACible.VerifierType(Decrit<Chaine>::Type);
        return [](const ValeurNet& AValeur, void* AChamp) { *static_cast<Chaine*>(AChamp) = AValeur.EnTexte(); };
    }
    // Captures the format by value, since the function outlives this call. The first unit holds
    // the length: 42 bytes make 21 units, so at most 20 characters.
    return [format](const ValeurNet& AValeur, void* AChamp) {
        std::span<Char> unites(static_cast<Char*>(AChamp), format.Taille / sizeof(Char));
        // Clears what a longer text left before, since TChampChaineCourte stores the unused
        // characters too.
        std::ranges::fill(unites, 0);
        unites[0] = Char(EcrireChaineCourte(unites.subspan(1), AValeur.EnTexte()));
    };
}

void LireIndicatif(const ValeurNet& AValeur, void* AChamp) {
    *static_cast<Chaine*>(AChamp) = SupprimerPlusInitial(AValeur.EnTexte());
}

}  // namespace

TChampsNet ChampsTelsQuels(const CibleChamp& ACible) {
    const DescriptionType& type = *ACible.Type;
    bool compose = type.Sorte == tkArray || !type.Champs.empty();
    // A compound type with a storage of its own stays whole, and ChampTelQuel picks the class for
    // it.
    if (!compose || FormatNet::De(type).Stockage != FormatNet::Brut)
        return ChampTelQuel(ACible);
    TChampsNet champs;
    // Names are extended from the outer record, so each offset counts from the start of the
    // article. A plain record of one integer and an array of three gives four lines.
    for (const ChampDecrit& champ : type.Champs)
        champs.Ajouter(ChampsTelsQuels(ACible / champ.Nom));
    if (type.Sorte == tkArray) {
        for (std::string& element : NomsElements(*ACible.Record, ACible.Nom + "[*]"))
            champs.Ajouter(ChampsTelsQuels({*ACible.Record, std::move(element)}));
    }
    return champs;
}

void AjouterElement(TChampsNet& AChamps, const DescriptionType& ARecord, const ElementForme& AElement) {
    if (AElement.Champs)
        AChamps.Ajouter(*AElement.Champs);
    else
        AChamps.Ajouter(ChampsTelsQuels({ARecord, AElement.Nom}));
}

// The low byte comes first, and the writer finds zeros in the other three.
TChampsNet ChampEn4Octets(const CibleChamp& ACible) {
    // Any one-byte type will do. For another size the check against Byte is bound to fail, and so
    // raises.
    if (ACible.Type->Taille != 1)
        ACible.VerifierType(Decrit<Byte>::Type);
    // Four bytes in the record, one in the article: a stored 5, 0, 0, 0 is read as 5.
    return Un<TChampBrut<1>>(ACible, *ACible.Type, FormatNet{FormatNet::Brut, 4});
}

// Makes one line for each element that ACible names, without a writer. A capacity of 20 takes 21
// bytes in ANSI and 42 in wide characters, length included.
TChampsNet ChampsCourts(const CibleChamp& ACible, FormatNet::Sorte AStockage, Cardinal ACapacite) {
    FormatNet format{AStockage, (1 + ACapacite) * (AStockage == FormatNet::CourteLarge ? 2 : 1)};
    TChampsNet champs;
    for (std::string& nom : NomsElements(*ACible.Record, ACible.Nom)) {
        CibleChamp cible(*ACible.Record, std::move(nom));
        champs.Ajouter(Un<TChampConverti>(cible, Decrit<Chaine>::Type, format, LectureTexte(cible), nullptr));
    }
    return champs;
}

TChampsNet ChampIndicatif(const CibleChamp& ACible) {
    auto ecrire = [](const void* AChamp, ValeurNet& AValeur) { AValeur.Texte = *static_cast<const Chaine*>(AChamp); };
    return ChampConverti(ACible, Decrit<Chaine>::Type, TypeDe<Chaine>(), LireIndicatif, ecrire);
}

TChampsNet ChampIndicatifAnsi(const CibleChamp& ACible) {
    return ChampConverti(ACible, Decrit<Chaine>::Type, TypeDe<TypeChaineCourte20Ansi>(), LireIndicatif);
}

// The base class does nothing in Lire and Ecrire: the value keeps its place in the layout, is
// ignored on reading and stays zero or empty on writing.
TChampsNet ValeurSansChamp(const char* ANom, const DescriptionType& AType) {
    return Un<TChampNet>(ANom, AType, FormatNet::De(AType));
}

TChampsNet ValeurTrou(Cardinal ATaille) {
    return Un<TChampNet>("", Decrit<Byte>::Type, FormatNet{FormatNet::Trou, ATaille});
}

TChampsNet ChampConverti(const CibleChamp& ACible, const DescriptionType& ATypeChamp,
                         const DescriptionType* ATypeStocke, LectureChamp ALire, EcritureChamp AEcrire) {
    ACible.VerifierType(ATypeChamp);
    // A null ATypeStocke gives the default format, for lines that use no stored value; the line
    // then reports the field's type.
    FormatNet format = ATypeStocke ? FormatNet::De(*ATypeStocke) : FormatNet();
    return Un<TChampConverti>(ACible, ATypeStocke ? *ATypeStocke : ATypeChamp, format, std::move(ALire),
                              std::move(AEcrire));
}

TChampsNet ChampConstant(const CibleChamp& ACible, Int64 AValeur) {
    const DescriptionType& type = *ACible.Type;
    // A Double needs its own bit pattern: the bytes of the integer 1 would read as a tiny number,
    // not 1.0.
    if (type.Sorte == tkFloat && type.Flottant == ftDouble)
        AValeur = std::bit_cast<Int64>(Double(AValeur));
    else if (type.Sorte != tkInteger && type.Sorte != tkEnumeration && type.Sorte != tkSet)
        ACible.VerifierType(Decrit<Int64>::Type);
    // Copies the low bytes, which come first, as many as the field has. The stored value is
    // ignored.
    auto lire = [AValeur, taille = type.Taille](const ValeurNet&, void* AChamp) {
        std::memcpy(AChamp, &AValeur, taille);
    };
    return ChampConverti(ACible, type, nullptr, lire);
}

TChampsNet ChampConstant(const CibleChamp& ACible, VueChaine AValeur) {
    // The text is copied into the function, because the view may not last as long as the line.
    auto lire = [texte = Chaine(AValeur)](const ValeurNet&, void* AChamp) { *static_cast<Chaine*>(AChamp) = texte; };
    return ChampConverti(ACible, Decrit<Chaine>::Type, nullptr, lire);
}
