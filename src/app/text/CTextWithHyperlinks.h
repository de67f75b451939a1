#pragma once
#include "engine/CExtendedBehaviour.h"

class Text;

// A text with links, which are coloured, underlined and open when touched.
class CTextWithHyperlinks final : public CExtendedBehaviour {
    DESCRIBED(CTextWithHyperlinks)

public:
    void Init();
    void SetText(std::string_view value); // links are written <link=address>words</link>
    float PreferredHeight() const;

    void OnClick(PointerEvent& event) override;

private:
    Color linkColor = Color::white; // authored
    Ref<Text> text;
};
