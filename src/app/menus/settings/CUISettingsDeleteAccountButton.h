#pragma once
#include "engine/CExtendedBehaviour.h"

// Says how an account is deleted: our support does it.
class CUISettingsDeleteAccountButton final : public CExtendedBehaviour {
    DESCRIBED(CUISettingsDeleteAccountButton)

public:
    void button_Click();
};
