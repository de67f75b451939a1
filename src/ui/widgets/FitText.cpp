#include "ui/widgets/FitText.h"
#include "platform/interface/RectTransform.h"
#include "platform/interface/Text.h"

static bool Fits(const Text& text) {
    const bool isWide = !text.Wraps() && text.PreferredWidth() > text.GetRectTransform().GetRect().width;
    return !isWide && !text.Overflows();
}

void FitText(Text& text, float largest) {
    constexpr float smallest = 30, step = 2;
    text.SetFontSize(largest);
    for (float size = largest - step; size >= smallest && !Fits(text); size -= step)
        text.SetFontSize(size);
}
