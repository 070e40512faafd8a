#pragma once
// The kinds of fields that need no other table. NetTable.h offers them to a table's file, and says what each is for.
#include "netbase/forms/fields/ChampNet.h"

// A record gives its fields in their order, an array its elements.
TChampsNet ChampsTelsQuels(const CibleChamp& ACible);
void AjouterElement(TChampsNet& AChamps, const DescriptionType& ARecord, const ElementForme& AElement);

TChampsNet ChampEn4Octets(const CibleChamp& ACible);
// "[*]" in the name stands for each element.
TChampsNet ChampsCourts(const CibleChamp& ACible, FormatNet::Sorte AStockage, Cardinal ACapacite);
TChampsNet ChampIndicatif(const CibleChamp& ACible);
TChampsNet ChampIndicatifAnsi(const CibleChamp& ACible);

TChampsNet ValeurSansChamp(const char* ANom, const DescriptionType& AType);
TChampsNet ValeurTrou(Cardinal ATaille);

using LectureChamp = std::function<void(const ValeurNet& AValeur, void* AChamp)>;
using EcritureChamp = std::function<void(const void* AChamp, ValeurNet& AValeur)>;
// Without a stored type it takes no place; without AEcrire it is written as zeros.
TChampsNet ChampConverti(const CibleChamp& ACible, const DescriptionType& ATypeChamp,
                         const DescriptionType* ATypeStocke, LectureChamp ALire, EcritureChamp AEcrire = {});
// For a field of an ordinal type or a date, and for a text.
TChampsNet ChampConstant(const CibleChamp& ACible, Int64 AValeur);
TChampsNet ChampConstant(const CibleChamp& ACible, VueChaine AValeur);
