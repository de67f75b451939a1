#pragma once
#include "app/menus/settings/CUISettingsElementBase.h"
#include "platform/scene/Time.h"

class Button;

// Leads to the game's page in the store, until the player has been there long enough to rate it.
class CUiSettingsRateUs final : public CUISettingsElementBase {
    DESCRIBED(CUiSettingsRateUs)

public:
    void Init() override;
    void Refresh() override;

protected:
    void OnFocus(bool hasFocus) override;
    void OnDestroy() override;

private:
    void button_Click();

    Ref<Button> button; // authored
    TimePoint clickTime;
};
