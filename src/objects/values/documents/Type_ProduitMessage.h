#pragma once
// The product that has sent a message, and those whose users may see an article: from PQ_MAELTRA to PQ_SYLVARO.
#include "foundation/product/Type_ProduitOrvane.h"

using TypeProduitMessage = TypeProduitOrvane;
using TypeProduitsMessage = Ensemble<TypeProduitMessage>;
