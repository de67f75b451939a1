#pragma once
#include "platform/text/Format.h"
#include "ui/menus/CMenuBase.h"
#include <initializer_list>

class Button;
class Sprite;
class Text;

// A dialog with a question and two answers, or a message with one button. Set its content in the onSuccess callback of
// OpenMenu each time. The chosen action runs after the dialog has closed.
class CMenuConfirmDialog : public CMenuBase {
    DESCRIBED(CMenuConfirmDialog)

public:
    struct CButton {
        DESCRIBED(CButton)
        Ref<::Button> Button;
        Ref<Text> text;
        Ref<SceneObject> ButtonObject;
    };
    // The appearance of a button: recommended, neutral, or a warning before something ends or is deleted.
    struct SButtonStyle {
        DESCRIBED(SButtonStyle)
        Ref<Sprite> shape;
        Color caption;
    };
    using Action = std::function<void()>;
    using Arguments = std::initializer_list<FormatArgument>;

    EMenuResult CanCloseByEscape() override;
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    virtual CMenuConfirmDialog& InitAsOneButton(Action onConfirm, std::string_view contentLangKey, Arguments args = {});
    virtual CMenuConfirmDialog& InitAsTwoButtons(Action onPositive, std::string_view contentLangKey,
                                                 Arguments args = {});
    // Escape runs the action set last by SetNegativeAction or SetConfirmAction.
    CMenuConfirmDialog& SetNegativeAction(Action action);
    CMenuConfirmDialog& SetConfirmAction(Action action);
    CMenuConfirmDialog& SetPositiveAction(Action action);
    CMenuConfirmDialog& SetTextContent(std::string_view contentKeyLang, Arguments args = {});
    CMenuConfirmDialog& SetTextContentRaw(std::string_view text);
    CMenuConfirmDialog& SetHeaderText(std::string_view langKey, bool capitalize = false);
    CMenuConfirmDialog& SetPositiveButtonText(std::string_view langKey);
    CMenuConfirmDialog& SetNegativeButtonText(std::string_view langKey);
    CMenuConfirmDialog& SetConfirmButtonText(std::string_view langKey);
    void SetButtonText(std::string_view key, Text* element);
    // Marks the answer that ends or deletes something.
    CMenuConfirmDialog& SetPositiveDangerous();
    CMenuConfirmDialog& SetNegativeDangerous();
    CMenuConfirmDialog& SetCanBeCloseByEscape(bool state);
    void ClearAllActions();

    void button_Possitive();
    void button_Negative();
    void button_Confirm();

protected:
    void MenuCloseEnd() override;

    virtual std::string_view DefaultHeaderText() const = 0;
    virtual std::string_view DefaultConfirmButtonText() const = 0;
    virtual std::string_view DefaultPositiveButtonText() const = 0;
    virtual std::string_view DefaultNegativeButtonText() const = 0;
    virtual std::string GetLocalized(std::string_view key) const = 0;
    virtual std::string GetLocalized(std::string_view key, std::span<const FormatArgument> args) const = 0;

private:
    void ShowButtons(bool two);
    static void ApplyStyle(const CButton& button, const SButtonStyle& style);

    // authored; each button is optional
    CButton positiveButton;
    CButton negativeButton;
    CButton confirmButton;
    Ref<Text> content;
    Ref<Text> header; // optional
    SButtonStyle mainStyle;
    SButtonStyle quietStyle;
    SButtonStyle dangerStyle;

    Action onNegativeButton;
    Action onPositiveButton;
    Action onConfirmButton;
    Action finalAction;
    bool canBeClosedByEscape = false;
};
