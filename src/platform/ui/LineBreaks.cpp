/*
 * Decides from neighbouring characters alone whether a line may break between them. Blanks are
 * checked first, then dashes, and last the scripts that can break between any two letters except
 * at certain punctuation.
 */
#include "platform/ui/LineBreaks.h"
#include <string_view>

namespace {
// Scripts written without spaces. Korean has spaces.
bool IsDense(char32_t c) {
    return (c >= 0x2E80 && c <= 0x312F) || (c >= 0x31A0 && c <= 0x4DBF) || (c >= 0x4E00 && c <= 0x9FFF) ||
           (c >= 0xF900 && c <= 0xFAFF) || (c >= 0xFF01 && c <= 0xFF9F) || (c >= 0x20000 && c <= 0x3FFFF);
}
// Katakana words are not broken, like Latin ones.
bool IsKatakana(char32_t c) { return (c >= 0x30A1 && c <= 0x30FA) || c == 0x30FC || (c >= 0xFF66 && c <= 0xFF9F); }
bool IsDigit(char32_t c) { return c >= '0' && c <= '9'; }

constexpr std::u32string_view neverFirst = U"!%),.:;?]}¢°’”‰′″℃、。々〉》」』】〕〗〞ぁぃぅぇぉっゃゅょゎ゛゜ゝゞ"
                                           U"ァィゥェォッャュョヮヵヶ・ーヽヾ！％），．：；？］｝～…‥｡｣､･ｧｨｩｪｫｬｭｮｯｰﾞﾟ";
constexpr std::u32string_view neverLast = U"$([{£¥‘“〈《「『【〔〖〝（［｛＄￡￥｢";
} // namespace

bool LineBreaks::IsBlank(char32_t c) {
    // U+2007 is left out, because this space is as wide as a digit and must not separate a number.
    return c == ' ' || c == '\t' || c == 0x3000 || c == 0x200B || (c >= 0x2000 && c <= 0x200A && c != 0x2007);
}

bool LineBreaks::IsAllowed(char32_t before, char32_t left, char32_t right) {
    // The break comes after a run of blanks, never before or inside it.
    if (IsBlank(right))
        return false;
    if (IsBlank(left))
        // "38 500" and "20 %" are not broken
        return !(left == ' ' && IsDigit(before) && (IsDigit(right) || right == '%'));
    // A dash needs something before it and no digit after it: "well-known" may break, "-5" and
    // "3-4" may not.
    if (left == '-' || left == 0x2010 || left == 0x2013 || left == 0x2014)
        return before != 0 && !IsBlank(before) && !IsDigit(right);
    // One dense neighbour is enough, so a line may also break between a Latin word and a Chinese
    // character.
    if ((!IsDense(left) && !IsDense(right)) || (IsKatakana(left) && IsKatakana(right)))
        return false;
    return neverFirst.find(right) == neverFirst.npos && neverLast.find(left) == neverLast.npos;
}
