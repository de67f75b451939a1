/*
 * Offers music on and off through a selector and a toggle, both fed from CSettings. A change of
 * the toggle is carried out as a step of the selector, which saves the value and updates the text.
 */
#include "app/menus/settings/CUISettingsMusic.h"
#include "app/settings/CSettings.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/ui/Toggle.h"

DESCRIBE(CUISettingsMusic, CUISettingsSelector)
    FIELDS(graphicsButton)
    ATTRIBUTES(NEEDED(graphicsButton))
END

using EOnOff = CSettingsData::EOnOff;

static bool IsPlaying() { return CSettings::Global().Music() == EOnOff::On; }

void CUISettingsMusic::Init() {
    CUISettingsSelector::Init();
    graphicsButton->SetOn(IsPlaying());
    graphicsButton->changed.Add(Bind<&CUISettingsMusic::OnToggled>(this));
}

void CUISettingsMusic::Refresh() {
    CUISettingsSelector::Refresh();
    graphicsButton->SetOn(IsPlaying());
}

void CUISettingsMusic::OnToggled(bool isOn) {
    // Ignores calls that match the stored value, such as those SetOn may cause. With two entries,
    // a step forward gives the other one: from On, (1 + 1 + 2) % 2 = 0, which is Off.
    if (isOn != IsPlaying())
        button_MoveNext();
}

int CUISettingsMusic::value() const { return static_cast<int>(CSettings::Global().Music()); }
void CUISettingsMusic::SaveValue(int newValue) { CSettings::Global().SetMusic(static_cast<EOnOff>(newValue)); }

std::span<const CUISettingsSelector::CSelectorData> CUISettingsMusic::data() const {
    static constexpr CSelectorData entries[] = {{1, "Menu.Settings.General.Music.Off"},
                                                {2, "Menu.Settings.General.Music.On"}};
    return entries;
}
