#pragma once
#include "foundation/text/EntitesSgml.h"

// The named characters of HTML 4.01.
class TEntitesHtml : public TEntitesSgml {
public:
    TEntitesHtml();
};

const TEntitesHtml& GetEntitesHtml();
