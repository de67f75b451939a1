#pragma once
#include "engine/texts/CTextTranslation.h"

// Announces the next content. Remote configuration can replace the text.
class CComingSoonText final : public CTextTranslation {
    DESCRIBED(CComingSoonText)

public:
    void SetText(std::string_view text) override;
};
