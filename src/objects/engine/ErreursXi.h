#pragma once
// What a table refuses to do. With the debug option on, the messages name the table and list details.
#include "platform/Erreurs.h"

class TReferencement;
class TXi_;
class TXiClientServeur_;

class EExceptionArticleInexistant : public Exception {
public:
    EExceptionArticleInexistant(const TXi_& ATable, Cardinal ANumero);

    const Cardinal Numero;
};

// The record names articles that don't exist, or none where it must name one.
class EExceptionReferencementInvalide : public Exception {
public:
    using Liste = std::vector<const TReferencement*>;
    explicit EExceptionReferencementInvalide(Liste AReferencements);

    const Liste Referencements;
};

// Other articles name the one to delete.
class EExceptionReferencementArticleSurSuppression : public Exception {
public:
    EExceptionReferencementArticleSurSuppression(const TXiClientServeur_& ATable, Cardinal ANumero);

    const Cardinal NumeroArticle;
};

class EExceptionModificationIdent : public Exception {
public:
    EExceptionModificationIdent();
};
class EExceptionCreationImpossible : public Exception {
public:
    explicit EExceptionCreationImpossible(const TXi_& ATable);
};
class EExceptionModificationImpossible : public Exception {
public:
    EExceptionModificationImpossible();
};
class EExceptionSuppressionImpossible : public Exception {
public:
    EExceptionSuppressionImpossible();
};
