/*
 * Edits a text with the keyboard, for one field at a time. A click makes the field the writing
 * one, OnUpdate then splits the typed characters into text, erasures and line ends, and each
 * change goes through SetText, which refreshes the label and calls the listeners. A line end,
 * disabling the field or starting another one finishes the writing.
 */
#include "platform/ui/InputField.h"
#include "platform/core/Change.h"
#include "platform/device/Input.h"
#include "platform/text/Text.h"
#include "platform/text/Utf8.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/Text.h"

DESCRIBE(InputField, Component)
    FIELDS(text, label, placeholder, changed, finished)
END

static Ref<InputField> writing; // the one that has the keyboard

bool InputField::IsWriting() const { return writing == this; }

void InputField::SetText(std::string_view newText) {
    if (!Change(text, newText))
        return;
    ShowText();
    changed(text);
}

void InputField::BeginWriting() {
    if (IsWriting())
        return;
    // The former field must end first: its EndWriting hides the keyboard, which would otherwise
    // undo the call below.
    if (writing)
        writing->EndWriting();
    writing = this;
    Input::ShowKeyboard(true);
    ShowText();
}
void InputField::EndWriting() {
    if (!IsWriting())
        return;
    // Cleared before ShowText, so that the cursor disappears, and before the listeners, so that
    // they can begin writing again.
    writing = nullptr;
    Input::ShowKeyboard(false);
    ShowText();
    finished(text);
}

void InputField::Write(std::string_view letters) {
    // Letters are collected in a copy, so the listeners of `changed` are called at most once for
    // each call.
    std::string longer = text;
    while (!letters.empty()) {
        char32_t letter = TakeCharacter(letters);
        int at = Length(longer);
        // Control characters, among them tabs and line breaks, are dropped before the filter sees
        // them.
        if (letter < ' ' || letter == 0x7F)
            continue;
        if (filter)
            letter = filter(longer, at, letter);
        if (letter)
            AppendCharacter(longer, letter);
    }
    SetText(longer);
}
void InputField::Erase() { SetText(First(text, Length(text) - 1)); }

void InputField::OnClick(PointerEvent& event) {
    if (event.button == 0 && CanvasGroup::AllowsPress(*this))
        BeginWriting();
}

void InputField::OnUpdate() {
    if (!IsWriting())
        return;
    std::string_view typed = Input::Typed();
    // Listeners or a line end may stop the writing halfway; the remaining characters are then
    // ignored.
    while (!typed.empty() && IsWriting()) {
        // Takes either a run of letters or one control character per round: "ab\bc" writes "ab",
        // erases the "b" and writes "c".
        size_t end = typed.find_first_of("\b\n");
        if (end != 0)
            Write(typed.substr(0, end));
        else if (typed.front() == '\b')
            Erase();
        else
            EndWriting();
        typed.remove_prefix(end == 0 ? 1 : std::min(end, typed.size()));
    }
}

void InputField::OnFields() { ShowText(); }
void InputField::OnCreate() { ShowText(); }
void InputField::OnDisable() { EndWriting(); }

void InputField::ShowText() {
    if (label) {
        label->SetPlain(true);
        label->SetText(IsWriting() ? text + "|" : text);
    }
    if (placeholder)
        placeholder->GetObject().SetActive(text.empty() && !IsWriting());
}
