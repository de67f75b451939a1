/*
 * Fills one reusable dialog with texts, button looks and callbacks, and runs the chosen callback
 * once the dialog has closed. InitAsOneButton or InitAsTwoButtons comes first, because it drops
 * the callbacks of the previous use and sets default texts; the chained setters then override
 * parts of that. A click only copies its callback to finalAction and queues the close, and
 * MenuCloseEnd runs it. When the dialog closes without a click, whatever the setters left in
 * finalAction runs instead.
 */
#include "ui/menus/CMenuConfirmDialog.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/ToLocalUpper.h"
#include "platform/core/Log.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Button.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"

DESCRIBE(CMenuConfirmDialog::CButton)
    SOME_FIELDS(Button, text)
END

DESCRIBE(CMenuConfirmDialog::SButtonStyle)
    FIELDS(shape, caption)
END

DESCRIBE(CMenuConfirmDialog, CMenuBase)
    FIELDS(positiveButton, negativeButton, confirmButton, content, header, mainStyle, quietStyle, dangerStyle)
    ATTRIBUTES(NEEDED(content))
END

CMenuBase& CMenuConfirmDialog::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    // For a button that is not authored, ButtonObject stays null and ShowButtons skips it. For the
    // others it is filled here, so ShowButtons has no effect before Init.
    auto wire = [](CButton& button, Delegate<> handler) {
        if (!button.Button)
            return;
        button.ButtonObject = &button.Button->GetObject();
        button.Button->clicked.Add(std::move(handler));
    };
    wire(positiveButton, Bind<&CMenuConfirmDialog::button_Possitive>(this));
    wire(negativeButton, Bind<&CMenuConfirmDialog::button_Negative>(this));
    wire(confirmButton, Bind<&CMenuConfirmDialog::button_Confirm>(this));
    return CMenuBase::Init(manager, isResourceMenu);
}

void CMenuConfirmDialog::ShowButtons(bool two) {
    auto show = [](const CButton& button, bool state) {
        if (button.ButtonObject)
            button.ButtonObject->SetActive(state);
    };
    show(positiveButton, two);
    show(negativeButton, two);
    show(confirmButton, !two);
}

// A style without a shape changes nothing, not even the caption colour, so the button keeps its
// previous look.
void CMenuConfirmDialog::ApplyStyle(const CButton& button, const SButtonStyle& style) {
    Image* image = button.Button ? button.Button->Get<Image>() : nullptr;
    if (!image || !style.shape)
        return;
    image->SetSprite(style.shape.Get());
    if (button.text)
        button.text->SetColor(style.caption);
}

CMenuConfirmDialog& CMenuConfirmDialog::InitAsOneButton(Action onConfirm, std::string_view contentLangKey,
                                                        Arguments args) {
    // An earlier use may have left this false through SetNegativeDangerous.
    canBeClosedByEscape = true;
    // Has to come before SetConfirmAction, because it also empties finalAction, which that setter
    // fills.
    ClearAllActions();
    SetConfirmAction(std::move(onConfirm));
    ShowButtons(false);
    return SetTextContent(contentLangKey, args)
        .SetHeaderText(DefaultHeaderText())
        .SetConfirmButtonText(DefaultConfirmButtonText());
}

CMenuConfirmDialog& CMenuConfirmDialog::InitAsTwoButtons(Action onPositive, std::string_view contentLangKey,
                                                         Arguments args) {
    canBeClosedByEscape = true;
    // Leaves finalAction empty, and SetPositiveAction does not fill it. Escape therefore runs
    // nothing unless the caller adds SetNegativeAction afterwards.
    ClearAllActions();
    SetPositiveAction(std::move(onPositive));
    ShowButtons(true);
    // Both looks are set again on each use, or a danger style from the previous question would
    // stay on the button.
    ApplyStyle(positiveButton, mainStyle);
    ApplyStyle(negativeButton, quietStyle);
    return SetTextContent(contentLangKey, args)
        .SetHeaderText(DefaultHeaderText())
        .SetPositiveButtonText(DefaultPositiveButtonText())
        .SetNegativeButtonText(DefaultNegativeButtonText());
}

CMenuConfirmDialog& CMenuConfirmDialog::SetPositiveAction(Action action) {
    onPositiveButton = std::move(action);
    return *this;
}
CMenuConfirmDialog& CMenuConfirmDialog::SetNegativeAction(Action action) {
    // Copied before the move below, which may leave the parameter empty.
    finalAction = action;
    onNegativeButton = std::move(action);
    return *this;
}
CMenuConfirmDialog& CMenuConfirmDialog::SetConfirmAction(Action action) {
    finalAction = action;
    onConfirmButton = std::move(action);
    return *this;
}

CMenuConfirmDialog& CMenuConfirmDialog::SetTextContent(std::string_view contentKeyLang, Arguments args) {
    // An empty key clears the text without asking for a translation.
    if (contentKeyLang.empty())
        return SetTextContentRaw("");
    return SetTextContentRaw(args.size() ? GetLocalized(contentKeyLang, {args.begin(), args.size()})
                                         : GetLocalized(contentKeyLang));
}
CMenuConfirmDialog& CMenuConfirmDialog::SetTextContentRaw(std::string_view text) {
    // Used without a null check, unlike header: content is declared as needed.
    content->SetText(text);
    return *this;
}
CMenuConfirmDialog& CMenuConfirmDialog::SetHeaderText(std::string_view langKey, bool capitalize) {
    if (!header)
        return *this;
    std::string text = langKey.empty() ? "" : GetLocalized(langKey);
    header->SetText(capitalize ? ToLocalUpper(text) : text);
    return *this;
}
CMenuConfirmDialog& CMenuConfirmDialog::SetPositiveButtonText(std::string_view langKey) {
    SetButtonText(langKey, positiveButton.text.Get());
    return *this;
}
CMenuConfirmDialog& CMenuConfirmDialog::SetNegativeButtonText(std::string_view langKey) {
    SetButtonText(langKey, negativeButton.text.Get());
    return *this;
}
CMenuConfirmDialog& CMenuConfirmDialog::SetConfirmButtonText(std::string_view langKey) {
    SetButtonText(langKey, confirmButton.text.Get());
    return *this;
}
void CMenuConfirmDialog::SetButtonText(std::string_view key, Text* element) {
    if (element)
        element->SetText(GetLocalized(key));
}

// Escape stays allowed, because the positive action reaches finalAction only through a click.
CMenuConfirmDialog& CMenuConfirmDialog::SetPositiveDangerous() {
    ApplyStyle(positiveButton, dangerStyle);
    return *this;
}
// Otherwise the Back key would choose the dangerous answer unread.
CMenuConfirmDialog& CMenuConfirmDialog::SetNegativeDangerous() {
    ApplyStyle(negativeButton, dangerStyle);
    // Call this after InitAsTwoButtons, which allows Escape again.
    return SetCanBeCloseByEscape(false);
}

CMenuConfirmDialog& CMenuConfirmDialog::SetCanBeCloseByEscape(bool state) {
    canBeClosedByEscape = state;
    return *this;
}
EMenuResult CMenuConfirmDialog::CanCloseByEscape() {
    // The flag can only forbid. When it is true, the base class may still refuse.
    return canBeClosedByEscape ? CMenuBase::CanCloseByEscape() : EMenuResult::Denied;
}

void CMenuConfirmDialog::button_Possitive() {
    // Replaces the action that a setter prepared for Escape, so just one of them runs.
    finalAction = onPositiveButton;
    QueuCloseThisMenu();
}
void CMenuConfirmDialog::button_Negative() {
    finalAction = onNegativeButton;
    QueuCloseThisMenu();
}
void CMenuConfirmDialog::button_Confirm() {
    finalAction = onConfirmButton;
    QueuCloseThisMenu();
}

void CMenuConfirmDialog::MenuCloseEnd() {
    CMenuBase::MenuCloseEnd();
    // The action may set new actions, and an exception in it must not keep the dialog open.
    Action action = std::move(finalAction);
    // Done before the call: if the action prepares this same dialog for another question, clearing
    // afterwards would wipe the new callbacks. The local copy also keeps the running action alive
    // while finalAction is being replaced.
    ClearAllActions();
    if (!action)
        return;
    try {
        action();
    } catch (...) {
        Log::Exception(std::current_exception(), this);
    }
}

void CMenuConfirmDialog::ClearAllActions() {
    onNegativeButton = nullptr;
    onPositiveButton = nullptr;
    onConfirmButton = nullptr;
    finalAction = nullptr;
}
