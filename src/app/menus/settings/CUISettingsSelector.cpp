/*
 * Steps through a fixed list of values and shows the text of the stored one. Subclasses supply the
 * list, the stored value and the saving. Move looks up the current index again before each step,
 * so it also respects a change made elsewhere, and SetValue then saves and shows the result.
 */
#include "app/menus/settings/CUISettingsSelector.h"
#include "app/widgets/CButtonDebugger.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "engine/texts/TextTables.h"
#include "platform/content/BuildContext.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"

DESCRIBE(CUISettingsSelector, CUISettingsElementBase)
    FIELDS(text, useLocalizations, previousButton, nextButton)
    ATTRIBUTES(NEEDED(text))
END

void CUISettingsSelector::OnBuild(BuildContext& context) {
    for (const CSelectorData& entry : data())
        if (useLocalizations && !TextTables::Has(entry.LangKey))
            context.Error("English has no text '" + std::string(entry.LangKey) + "' for a value of this setting", this);
}

void CUISettingsSelector::Init() {
    InitCurrentIndex();
    if (previousButton)
        CButtonDebugger::OnClickAddListener(previousButton.Get(), Bind<&CUISettingsSelector::button_MovePrev>(this));
    if (nextButton)
        CButtonDebugger::OnClickAddListener(nextButton.Get(), Bind<&CUISettingsSelector::button_MoveNext>(this));
}

void CUISettingsSelector::InitCurrentIndex() {
    auto entry = std::ranges::find(data(), value(), &CSelectorData::Id);
    // A value that is not in the list leaves the index as it was. Iterators from separate data()
    // calls are compared here, so each call must return the same array.
    if (entry != data().end())
        currentIndex = static_cast<int>(entry - data().begin());
}

void CUISettingsSelector::Move(int step) {
    InitCurrentIndex();
    int count = static_cast<int>(data().size());
    // Adding count keeps the sum from being negative: with three entries, a step back from 0 gives
    // (0 - 1 + 3) % 3 = 2.
    currentIndex = (currentIndex + step + count) % count;
    SetValue(data()[static_cast<size_t>(currentIndex)].Id);
}

void CUISettingsSelector::SetValue(int newValue) {
    // Refresh passes the stored value itself, so it updates the text without saving.
    if (newValue != value())
        SaveValue(newValue);
    auto entry = std::ranges::find(data(), value(), &CSelectorData::Id);
    if (entry != data().end())
        text->SetText(useLocalizations ? CTranslation::Instance()->GetText(entry->LangKey) : entry->LangKey);
}

void CUISettingsSelector::Refresh() { SetValue(value()); }
