/*
 * Cuts a text after a number of visible characters, walking it code point by code point and using
 * HarfBuzz's Unicode data to recognize accents.
 */
#include "platform/ui/Graphemes.h"
#include "platform/text/Utf8.h"
#include <hb.h>

namespace {
constexpr char32_t joiner = 0x200D;

bool IsSkinTone(char32_t letter) { return letter >= 0x1F3FB && letter <= 0x1F3FF; }
bool IsHalfFlag(char32_t letter) { return letter >= 0x1F1E6 && letter <= 0x1F1FF; }
} // namespace

bool IsCombiningMark(char32_t letter) {
    const hb_unicode_general_category_t kind = hb_unicode_general_category(hb_unicode_funcs_get_default(), letter);
    return kind == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK || kind == HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK ||
           kind == HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK;
}

std::string FirstGraphemes(std::string_view text, int count) {
    char32_t before = 0;
    bool isFlagOpen = false;
    for (std::string_view rest = text; !rest.empty();) {
        const size_t offset = text.size() - rest.size();
        const char32_t letter = TakeCharacter(rest);
        // Half flags pair up: the second one closes the flag and isn't counted, a third one opens
        // the next flag.
        const bool endsFlag = isFlagOpen && IsHalfFlag(letter);
        const bool isPart =
            offset > 0 && (IsCombiningMark(letter) || letter == joiner || before == joiner || IsSkinTone(letter));
        // Cuts only before a character that is one too many: with count 1, "e", an accent and "x"
        // give "e" with its accent.
        if (!isPart && !endsFlag && count-- <= 0)
            return std::string(text.substr(0, offset));
        isFlagOpen = IsHalfFlag(letter) && !endsFlag;
        before = letter;
    }
    return std::string(text);
}
