#pragma once
#include "platform/Types.h"

// Gives a table the articles that it must never lack, and those that a new base starts with. The base calls the three
// steps in this order after it was created or read; each table overrides those that it needs.
class TGestionnaireArticlesInitiaux {
public:
    virtual ~TGestionnaireArticlesInitiaux() = default;

    virtual void PreparerArticlesInitiaux(bool /*AInterdireCreation*/) {}
    // Finds the articles that the program relies on, or makes them unless that is forbidden.
    virtual void AssurerArticlesPermanents(bool /*AInterdireCreation*/) {}
    // Only where creation is allowed. ANombreArticles is what the table held before the first step.
    virtual void CreerArticlesParDefaut(Cardinal /*ANombreArticles*/) {}
};
