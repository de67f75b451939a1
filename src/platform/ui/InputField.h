#pragma once
#include "platform/scene/Component.h"

class Text;

// Single-line text input.
class InputField : public Component {
    DESCRIBED(InputField)

public:
    const std::string& GetText() const { return text; }
    void SetText(std::string_view newText);
    bool IsWriting() const;

    // Returns the character to insert at position `at`, or 0 for none. Also called for pasted text.
    std::function<char32_t(const std::string& text, int at, char32_t character)> filter;
    Listeners<std::string> changed;
    Listeners<std::string> finished;

    void BeginWriting();
    void EndWriting();
    // Inserts text from the keyboard or the clipboard.
    void Write(std::string_view letters);
    void Erase(); // removes the last character

    void OnClick(PointerEvent& event) override;

protected:
    void OnFields() override;
    void OnCreate() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    void ShowText();

    // authored
    std::string text;
    Ref<Text> label;
    Ref<Text> placeholder; // shown while the text is empty
};
