#pragma once
#include "engine/texts/CTextTranslation.h"

// Tells what comes next, in words that can change while the game is with its players.
class CComingSoonText final : public CTextTranslation {
    DESCRIBED(CComingSoonText)

public:
    void SetText(std::string_view text) override;
};
