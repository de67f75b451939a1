#pragma once
#include "app/menus/settings/CUISettingsElementBase.h"

class Button;

// Opens the game's store page. Hidden once the player has rated the game.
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
