/*
 * Turns a short placement text into the anchors, pivot, size and position of a RectTransform.
 * SetAnchors takes the text word by word and collects an anchor, an offset and two extents.
 * Stretch writes them to the rectangle once the whole text has been understood, so a faulty text
 * leaves its placement as it was. The key "place" leads to the same path through Apply, which
 * first adds a RectTransform if the object has none.
 */
#include "platform/ui/AnchorText.h"
#include "platform/content/Authoring.h"
#include "platform/scene/SceneObject.h"
#include "platform/storage/JsonNode.h"
#include "platform/text/Text.h"
#include "platform/ui/RectTransform.h"

namespace {
struct Extent {
    bool isFilled = false;
    float value = 0; // length, or the margin at the left or bottom if it fills its parent
    float end = 0;   // margin at the right or top
};

std::string_view TakeWord(std::string_view& text) {
    // For an empty text or one of spaces, find_first_not_of returns npos, and min limits that to
    // the size. The word is then empty, which callers take as the end of the text.
    text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
    std::string_view word = text.substr(0, text.find(' '));
    text.remove_prefix(word.size());
    return word;
}

// "212", "=", "=48" or "=200:48"
std::optional<Extent> ReadExtent(std::string_view text) {
    Extent extent;
    extent.isFilled = text.starts_with('=');
    if (extent.isFilled)
        text.remove_prefix(1);
    if (text.empty())
        return extent.isFilled ? std::optional(extent) : std::nullopt;
    const size_t colon = extent.isFilled ? text.find(':') : std::string_view::npos;
    auto value = ParseFloat(text.substr(0, colon));
    // A single margin counts for both ends: "=48" gives 48 and 48, "=200:48" gives 200 and 48.
    auto end = colon == std::string_view::npos ? value : ParseFloat(text.substr(colon + 1));
    extent.value = value.value_or(0);
    extent.end = end.value_or(0);
    return value && end ? std::optional(extent) : std::nullopt;
}

template <class F> auto ReadPair(std::string_view text, char separator, F read) {
    size_t at = text.find(separator);
    auto first = read(text.substr(0, at));
    // Without the separator the second value stays empty and the pair fails. SetAnchors relies on
    // this to tell an offset from a size.
    auto second = at == std::string_view::npos ? decltype(first)() : read(text.substr(at + 1));
    return first && second ? std::optional(std::pair(*first, *second)) : std::nullopt;
}

std::optional<Vec2> ReadAnchor(std::string_view word) {
    Vec2 anchor{0.5f, 0.5f};
    if (word.empty() || word.size() > 2)
        return {};
    // Each letter sets one axis and leaves the other centred, so "tl" and "lt" both give (0, 1),
    // and "b" gives (0.5, 0).
    for (char side : word)
        switch (side) {
        case 't':
            anchor.y = 1;
            break;
        case 'b':
            anchor.y = 0;
            break;
        case 'l':
            anchor.x = 0;
            break;
        case 'r':
            anchor.x = 1;
            break;
        case 'c':
            break;
        default:
            return {};
        }
    return anchor;
}

void Stretch(RectTransform& rect, Vec2 anchor, Vec2 offset, const std::pair<Extent, Extent>& extents) {
    Vec2 low = anchor, high = anchor, size, position;
    for (int i : {0, 1}) {
        const Extent& extent = i == 0 ? extents.first : extents.second;
        // Offsets lead inwards: backwards from the right and the top edge, and down from the vertical centre.
        float sign = anchor[i] == 1 || (i == 1 && anchor[i] == 0.5f) ? -1.0f : 1.0f;
        position[i] = offset[i] * sign;
        size[i] = extent.value;
        if (extent.isFilled) {
            low[i] = 0;
            high[i] = 1;
            // Between anchors 0 and 1, the size is what is added to the parent's. "b 0,0
            // =x=200:232" gives a height of -432 and a y of 200; in a parent 1000 high that spans
            // 200 to 768.
            size[i] = -extent.value - extent.end;
            position[i] += (1 - anchor[i]) * extent.value - anchor[i] * extent.end;
        }
    }
    rect.SetAnchorMin(low);
    rect.SetAnchorMax(high);
    rect.SetPivot(anchor);
    rect.SetSize(size);
    rect.SetAnchoredPosition(position);
}

bool Apply(SceneObject& object, const JsonNode& value, std::string& why) {
    RectTransform* rect = RectTransform::Of(&object.GetTransform());
    if (!rect)
        rect = object.Add<RectTransform>();
    return SetAnchors(*rect, value.Text(), &why);
}
const ShortKey key("place", &Apply);
} // namespace

bool SetAnchors(RectTransform& rect, std::string_view text, std::string* why) {
    std::string_view rest = text;
    std::string_view word = TakeWord(rest);
    Vec2 anchor{0.5f, 0.5f}, offset;
    std::optional<std::pair<Extent, Extent>> extents;
    if (word.starts_with('=')) { // fills its parent
        // "=48" and "= 48" mean the same. A lone "=" has no margin.
        std::string_view margin = word.size() > 1 ? word.substr(1) : TakeWord(rest);
        auto value = margin.empty() ? std::optional(0.0f) : ParseFloat(margin);
        if (value)
            extents = std::pair(Extent{true, *value, *value}, Extent{true, *value, *value});
    } else if (auto read = ReadAnchor(word)) {
        anchor = *read;
        word = TakeWord(rest);
        // The offset may be left out: in "c 212x72" the second word has no comma, so it is kept
        // and read as the size.
        if (auto pair = ReadPair(word, ',', [](std::string_view text) { return ParseFloat(text); })) {
            offset = {pair->first, pair->second};
            word = TakeWord(rest);
        }
        extents = ReadPair(word, 'x', &ReadExtent);
    }
    if (extents && TakeWord(rest).empty()) {
        Stretch(rect, anchor, offset, *extents);
        return true;
    }
    if (why)
        *why = "write a place as \"tl 48,48 212x72\", \"b 0,0 =x168\" or \"= 48\", not \"" + std::string(text) + "\"";
    return false;
}
