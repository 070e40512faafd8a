/*
 * Finds to whom a request is addressed, kept to the kinds of recipient that the caller asks for.
 * The index narrows the table to one request's articles, a filter drops the unwanted kinds, and
 * the second method turns the articles left into recipients.
 */
#include "objects/tables/bookings/TableSy_RelationDemandeReservationDestinataire.h"

CLASSE_TABLE(TXiRelationDemandeReservationDestinataire)

TableauCardinal TXiRelationDemandeReservationDestinataire::RelationsDeLaDemande(Cardinal ADemande,
                                                                                TypeGenresAdministre AGenres) const {
    return Selectionner(ParDemande.ListeNumeros({.NumeroDemandeReservation = ADemande}),
                        [&](const auto& ARelation) { return AGenres.Contient(ARelation.Destinataire.Genre); });
}

TypeTableauAdministre TXiRelationDemandeReservationDestinataire::DestinatairesDeLaDemande(
    Cardinal ADemande, TypeGenresAdministre AGenres) const {
    TypeTableauAdministre destinataires;
    for (Cardinal relation : RelationsDeLaDemande(ADemande, AGenres))
        destinataires.push_back(GetArticle(relation)->Destinataire);
    return destinataires;
}
