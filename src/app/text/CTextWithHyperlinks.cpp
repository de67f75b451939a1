/*
 * Turns link tags into coloured, underlined links and opens the address under a touch. Init must
 * come first, since the other methods use the text it finds.
 */
#include "app/text/CTextWithHyperlinks.h"
#include "platform/device/Device.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/Text.h"

DESCRIBE(CTextWithHyperlinks, CExtendedBehaviour)
    FIELDS(linkColor)
END

static void ReplaceAll(std::string& text, std::string_view old, std::string_view now) {
    // The search goes on behind the inserted text. That text contains the old one, so searching it
    // again would never end.
    for (size_t at = text.find(old); at != text.npos; at = text.find(old, at + now.size()))
        text.replace(at, old.size(), now);
}

static std::string HexOf(const Color& color) {
    // Six digits and the closing zero.
    char digits[7];
    // A share of 0.5 gives 127.5, rounded to 128, so "80".
    auto part = [](float share) { return RoundHalfEven(Clamp01(share) * 255); };
    std::snprintf(digits, sizeof digits, "%02X%02X%02X", part(color.r), part(color.g), part(color.b));
    return digits;
}

void CTextWithHyperlinks::Init() { text = Get<Text>(); }

void CTextWithHyperlinks::SetText(std::string_view value) {
    std::string marked(value);
    ReplaceAll(marked, "<link=", "<color=#" + HexOf(linkColor) + "><u><link=");
    ReplaceAll(marked, "</link>", "</link></u></color>");
    text->SetText(marked);
}

float CTextWithHyperlinks::PreferredHeight() const { return text->PreferredHeight(); }

void CTextWithHyperlinks::OnClick(PointerEvent& event) {
    if (std::string address = text->LinkAt(event.position); !address.empty())
        Device::OpenAddress(address);
}
