/*
 * Tries sizes downwards in steps of 2 and stops at the first that fits.
 */
#include "ui/widgets/FitText.h"
#include "platform/ui/Text.h"

void FitText(Text& text, float largest) {
    constexpr float smallest = 30, step = 2;
    text.SetFontSize(largest);
    for (float size = largest - step; size >= smallest && text.Overflows(); size -= step)
        text.SetFontSize(size);
}
