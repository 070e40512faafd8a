#pragma once
// Who answers which address: the table of the product's routes.
struct IServeurHttpSy;

// Once, when all that the treatments use has been created.
void DeclarerRoutes(IServeurHttpSy& AServeur);
