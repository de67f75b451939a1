#pragma once
#include "app/menus/CUiMenuPersistent.h"

class Button;
class CUiSwitchableButton;
class InputField;
class Text;

// A dialog to change the player's name. The first changes are free, later ones cost gold.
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
    Ref<Text> placeholderText; // the current name
    Ref<Text> lengthText;
    Ref<SceneObject> confirmButtonPriceWrapper;
    Ref<Text> confirmButtonPriceText;
    Ref<SceneObject> confirmButtonTextPaied, confirmButtonTextFree;
    Ref<CUiSwitchableButton> reviveForCurrencyButton; // the confirm button
    Ref<Button> closeButton;
};
