#pragma once
#include "platform/scene/Component.h"

class Text;

// One line that the player writes.
class InputField : public Component {
    DESCRIBED(InputField)

public:
    const std::string& GetText() const { return text; }
    void SetText(std::string_view newText);
    bool IsWriting() const;

    // Gives the character that goes in at this place, or 0 for none. Pasted text passes it too.
    std::function<char32_t(const std::string& text, int at, char32_t character)> filter;
    Listeners<std::string> changed;
    Listeners<std::string> finished;

    void BeginWriting();
    void EndWriting();
    // What the keyboard or the clipboard gives.
    void Write(std::string_view letters);
    void Erase(); // the last character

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
    int32_t maxLength = 0; // 0: as long as one likes
    Ref<Text> label;
    Ref<Text> placeholder; // shown while the text is empty
};
