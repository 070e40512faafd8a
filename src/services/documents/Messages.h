#pragma once
// Letters and SMS name their addressee and their target, so both have to forget somebody who goes.
#include "objects/engine/XiClientServeur.h"
#include "objects/values/documents/Type_GenreIndividuMessage.h"

class TListeProxiesServicesInvocables;

// Before the person is deleted: the tables refuse it afterwards.
void OublierDansLesMessages(const TListeProxiesServicesInvocables& AListe, TypeGenreIndividuMessage AGenre,
                            Cardinal ANumero);

// In the table of either. The names stay.
template <class X>
void OublierIndividu(X& AMessages, TypeGenreIndividuMessage AGenre, Cardinal ANumero) {
    const Integer genre = Integer(GenreIndividuMessageEnCardinal(AGenre));
    auto effacer = [&](const TableauCardinal& AConcernes, auto AChamp) {
        for (Cardinal numero : AConcernes) {
            auto message = *AMessages.GetArticle(numero);
            message.*AChamp = 0;
            AMessages.Modifier(numero, message);
        }
    };
    using Record = decltype(AMessages.Courant.Contenu);
    effacer(AMessages.ParDestinataireGenre.ListeNumeros({._GenreDestinataire = genre, .NumeroDestinataire = ANumero}),
            &Record::NumeroDestinataire);
    effacer(AMessages.ParCibleGenre.ListeNumeros({._GenreCible = genre, .NumeroCible = ANumero}), &Record::NumeroCible);
}
