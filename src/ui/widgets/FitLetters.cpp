/*
 * Measures the text once at the largest size and scales that size by the ratio of available to
 * preferred width. With 200 of 250 units, size 40 becomes 32.
 */
#include "ui/widgets/FitLetters.h"
#include "platform/interface/RectTransform.h"
#include "platform/interface/Text.h"

void FitLetters(Text& text, float largest, float smallest) {
    text.SetFontSize(largest);
    float room = text.GetRectTransform().GetRect().width / std::max(text.PreferredWidth(), 1.0f);
    text.SetFontSize(std::clamp(largest * room, smallest, largest));
}
