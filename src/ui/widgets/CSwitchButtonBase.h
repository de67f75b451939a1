#pragma once
#include "platform/scene/Component.h"

class Button;
class CTranslation;
class Text;

// A selector with an arrow button on each side.
class CSwitchButtonBase : public Component {
    DESCRIBED(CSwitchButtonBase)

public:
    void button_PreviousOption() { UpdateComponent(currentComponentIndex - 1); }
    void button_NextOption() { UpdateComponent(currentComponentIndex + 1); }
    void UpdateComponent(int index); // wraps around at both ends
    void RefreshComponentText(CTranslation& texts);
    int CurrentComponentIndex() const { return currentComponentIndex; }

protected:
    void OnCreate() override;
    virtual void RefreshComponent() = 0;

    int optionsCount = 0;

private:
    // authored
    Ref<Button> previousButton;
    Ref<Button> nextButton;
    Ref<Text> currentComponentText; // optional
    std::vector<std::string> componentTextKeys;

    int currentComponentIndex = 0;
};
