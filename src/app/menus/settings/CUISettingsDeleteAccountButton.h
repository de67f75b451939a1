#pragma once
#include "engine/CExtendedBehaviour.h"

// Explains how to delete the account: through our support.
class CUISettingsDeleteAccountButton final : public CExtendedBehaviour {
    DESCRIBED(CUISettingsDeleteAccountButton)

public:
    void button_Click();
};
