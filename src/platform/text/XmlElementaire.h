#pragma once
// XML readers don't agree on namespaces, instructions and names outside ASCII. A document that comes from outside and is
// passed on to another program must do without them, or that program may refuse it, or read something else in it.
#include "platform/Types.h"

// Whether that text, in UTF-8, is a document of elements, attributes and texts alone, under such names.
bool EstXmlElementaire(std::string_view AXml);
