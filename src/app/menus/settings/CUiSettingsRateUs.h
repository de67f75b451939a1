#pragma once
#include "app/menus/settings/CUISettingsElementBase.h"

class Button;

// Leads to the game's page in the store, until the player has rated.
class CUiSettingsRateUs final : public CUISettingsElementBase {
    DESCRIBED(CUiSettingsRateUs)

public:
    void Init() override;
    void Refresh() override;

protected:
    void OnFocus(bool hasFocus) override;

private:
    void button_Click();

    Ref<Button> button; // authored
};
