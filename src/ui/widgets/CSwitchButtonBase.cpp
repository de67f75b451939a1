#include "ui/widgets/CSwitchButtonBase.h"
#include "engine/CEngineDebug.h"
#include "engine/texts/CTranslation.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"

DESCRIBE(CSwitchButtonBase, Component)
    FIELDS(previousButton, nextButton, currentComponentText, componentTextKeys)
    HANDLERS(button_PreviousOption, button_NextOption)
END

void CSwitchButtonBase::OnCreate() {
    if (previousButton)
        previousButton->clicked.Add(Bind<&CSwitchButtonBase::button_PreviousOption>(this));
    if (nextButton)
        nextButton->clicked.Add(Bind<&CSwitchButtonBase::button_NextOption>(this));
    CTranslation::Instance()->OnLanguageChanged += Bind<&CSwitchButtonBase::RefreshComponentText>(this);
    optionsCount = static_cast<int>(componentTextKeys.size());
}

void CSwitchButtonBase::UpdateComponent(int index) {
    if (optionsCount <= 0)
        return CEngineDebug::LogError("A selector has no options", this);
    currentComponentIndex = (index % optionsCount + optionsCount) % optionsCount;
    RefreshComponentText(*CTranslation::Instance());
    RefreshComponent();
}

void CSwitchButtonBase::RefreshComponentText(CTranslation& texts) {
    auto index = static_cast<size_t>(currentComponentIndex);
    if (currentComponentText && index < componentTextKeys.size())
        currentComponentText->SetText(texts.GetText(componentTextKeys[index]));
}
