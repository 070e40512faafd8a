#pragma once
// The formats of the commands at the end of a base file. The two older ones are only read: writing raises.
#include "serialisation/formatters/FormatSerialisation.h"

extern const TFormatSerialisation TFSFichierCommandes;
extern const TFormatSerialisation TFSFichierCommandesPlusFormat;
extern const TFormatSerialisation TFSFichierCommandesAvantArticleNetXiSerialise;
