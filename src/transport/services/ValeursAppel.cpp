/*
 * Holds the values of one call, a record for each declared parameter, between memory and bytes.
 * The calling side runs PrendreArguments, EcrireEntrees, LireSorties and RendreArguments; the
 * executing side runs LireEntrees, Appeler and EcrireSorties. The declared mode decides what is
 * copied from and to the caller, the description what travels. Both are indexed by the same rank,
 * so Conviennent has to accept the pair first.
 */
#include "transport/services/ValeursAppel.h"

bool TValeursAppel::Conviennent(const MethodeDeclaree& AMethode, const TListeInfoParametresServiceInvocable& AInfos,
                                const IFormatter& AFormatter) {
    auto convient = [&](const ParametreDeclare& AParametre, const TInfoParametreServiceInvocable& AInfo) {
        // A value that only exists to come back, and wouldn't, would pass for an answer.
        bool resteVide = !(AParametre.Mode & ModeEntree) && !AInfo.EstSortie();
        return !resteVide && AInfo.Convient(*AParametre.Valeur->Type, AFormatter);
    };
    // Lists of different lengths are unequal, which is what lets the other methods use a rank of
    // FValeurs in FInfos.
    return std::ranges::equal(AMethode.Parametres, AInfos.Infos, convient);
}

TValeursAppel::TValeursAppel(const MethodeDeclaree& AMethode, const TListeInfoParametresServiceInvocable& AInfos)
    : FMethode(AMethode), FInfos(AInfos.Infos) {
    for (const ParametreDeclare& parametre : AMethode.Parametres)
        FValeurs.push_back(CreerRecord(*parametre.Valeur));
}

void TValeursAppel::PrendreArguments(std::span<const void* const> AArguments) {
    for (std::size_t rang = 0; rang < FValeurs.size(); ++rang) {
        const ParametreDeclare& parametre = FMethode.Parametres[rang];
        if (parametre.Mode & ModeEntree)
            parametre.Valeur->Copier(FValeurs[rang].get(), AArguments[rang]);
    }
}

void TValeursAppel::EcrireEntrees(IFormatter& AFormatter) const {
    EchangeParametres echange = PreparerEcriture(AFormatter);
    for (std::size_t rang = 0; rang < FValeurs.size(); ++rang) {
        if (FInfos[rang].EstEntree())
            FInfos[rang].Serialisateur->Ecrire(Valeur(rang), echange);
    }
}

void TValeursAppel::LireSorties(IFormatter& AFormatter) {
    EchangeParametres echange{AFormatter};
    // From last to first, as EcrireSorties writes them. The test comes before the decrement, so
    // three parameters give ranks 2, 1, 0, and the result, declared first, is read last.
    for (std::size_t rang = FValeurs.size(); rang-- > 0;) {
        echange.EnPlace = FInfos[rang].EstEntreeSortie();
        if (FInfos[rang].EstSortie())
            FInfos[rang].Serialisateur->Lire(Valeur(rang), echange);
    }
}

void TValeursAppel::RendreArguments(std::span<const void* const> AArguments) const {
    for (std::size_t rang = 0; rang < FValeurs.size(); ++rang) {
        const ParametreDeclare& parametre = FMethode.Parametres[rang];
        // Parameters of mode ModeEntreeSortie aren't copied back. The addresses arrive as const
        // because inputs share the span, so the cast is for variables alone.
        if (parametre.EstVariable())
            parametre.Valeur->Copier(const_cast<void*>(AArguments[rang]), FValeurs[rang].get());
    }
}

void TValeursAppel::LireEntrees(IFormatter& AFormatter) {
    EchangeParametres echange{AFormatter};
    for (std::size_t rang = 0; rang < FValeurs.size(); ++rang) {
        if (FInfos[rang].EstEntree())
            FInfos[rang].Serialisateur->Lire(Valeur(rang), echange);
    }
}

void TValeursAppel::Appeler(void* AService) {
    std::vector<void*> adresses;
    // In declared order, the result first, as the declaration's Appeler expects them.
    for (const RecordXi& valeur : FValeurs)
        adresses.push_back(valeur.get());
    FMethode.Appeler(AService, adresses.data());
}

void TValeursAppel::EcrireSorties(IFormatter& AFormatter) const {
    EchangeParametres echange = PreparerEcriture(AFormatter);
    for (std::size_t rang = FValeurs.size(); rang-- > 0;) {
        echange.EnPlace = FInfos[rang].EstEntreeSortie();
        if (FInfos[rang].EstSortie())
            FInfos[rang].Serialisateur->Ecrire(Valeur(rang), echange);
    }
}

ValeurParametre TValeursAppel::Valeur(std::size_t ARang) const {
    return {FValeurs[ARang].get(), *FMethode.Parametres[ARang].Valeur->Type};
}

// A genre may stand after the number whose table it chooses.
EchangeParametres TValeursAppel::PreparerEcriture(IFormatter& AFormatter) const {
    EchangeParametres echange{AFormatter};
    // Every value is noted before the first one is written, whether or not it travels itself.
    for (std::size_t rang = 0; rang < FValeurs.size(); ++rang)
        FInfos[rang].NoterGenres(Valeur(rang), echange);
    return echange;
}
