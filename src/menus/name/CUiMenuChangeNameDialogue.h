#pragma once
#include "app/menus/CUiMenuPersistent.h"

class Button;
class CUiSwitchableButton;
class InputField;
class Text;

// Where the player gives himself another name. The first changes are free, each later one costs gold.
class CUiMenuChangeNameDialogue final : public CUiMenuPersistent {
    DESCRIBED(CUiMenuChangeNameDialogue)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    void button_Close() { QueuCloseThisMenu(); }
    void OnValueChanged(std::string text);
    void RefreshButtonState();
    void RefreshButtonLayout();
    void OnConfirm();

protected:
    void MenuOpenStart() override;

private:
    // authored
    Ref<InputField> input;
    Ref<Text> placeholderText; // the present name
    Ref<Text> lengthText;
    Ref<SceneObject> confirmButtonPriceWrapper;
    Ref<Text> confirmButtonPriceText;
    Ref<SceneObject> confirmButtonTextPaied, confirmButtonTextFree;
    Ref<CUiSwitchableButton> reviveForCurrencyButton; // confirms
    Ref<Button> closeButton;
};
