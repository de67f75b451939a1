/*
 * Cuts a font down with HarfBuzz: wraps the file's bytes in a blob, opens one face, fills the
 * input's sets of characters and features, and copies the subset's bytes into a vector. A missing
 * face, a malformed list or a failed subset returns nothing, and the smart pointers release the
 * HarfBuzz objects on those paths too.
 */
#include "platform/ui/drawing/FontSubset.h"
#include "platform/text/Utf8.h"
#include <charconv>
#include <hb-subset.h>
#include <memory>

namespace {
// Makes a deleter type from a destroy function, so the pointers needn't store it.
template <auto destroy> struct Dropper {
    template <class T> void operator()(T* pointer) const { destroy(pointer); }
};
using Face = std::unique_ptr<hb_face_t, Dropper<&hb_face_destroy>>;
using Blob = std::unique_ptr<hb_blob_t, Dropper<&hb_blob_destroy>>;
using Input = std::unique_ptr<hb_subset_input_t, Dropper<&hb_subset_input_destroy>>;

// "U+AC00-D7A3" or "U+20"
bool AddRange(std::string_view word, hb_set_t* wanted) {
    word.remove_prefix(2);
    uint32_t first = 0, last = 0;
    const char* end = word.data() + word.size();
    auto read = std::from_chars(word.data(), end, first, 16);
    // A single character is a range of one: U+20 gives 20 to 20, while U+AC00-D7A3 replaces the
    // end with D7A3.
    last = first;
    if (read.ec == std::errc() && read.ptr != end && *read.ptr == '-')
        read = std::from_chars(read.ptr + 1, end, last, 16);
    // Rejects trailing text, a dash without a number, reversed ranges and values beyond the last
    // Unicode code point.
    if (read.ec != std::errc() || read.ptr != end || last < first || last > 0x10FFFF)
        return false;
    hb_set_add_range(wanted, first, last);
    return true;
}

bool AddLetters(std::string_view letters, hb_set_t* wanted) {
    while (!letters.empty()) {
        size_t end = std::min(letters.find(' '), letters.size());
        std::string_view word = letters.substr(0, end);
        // A space ends a word and is dropped, so the space character itself has to be listed as
        // U+20. The limit is for the last word, which has no space behind it.
        letters.remove_prefix(std::min(end + 1, letters.size()));
        if (word.starts_with("U+")) {
            if (!AddRange(word, wanted))
                return false;
        } else {
            while (!word.empty())
                hb_set_add(wanted, TakeCharacter(word));
        }
    }
    return true;
}
} // namespace

std::optional<std::vector<uint8_t>> SubsetFont(std::span<const uint8_t> file, int face, std::string_view letters,
                                               std::span<const std::string> features) {
    Blob blob(hb_blob_create(reinterpret_cast<const char*>(file.data()), static_cast<unsigned>(file.size()),
                             HB_MEMORY_MODE_READONLY, nullptr, nullptr));
    if (face < 0 || static_cast<unsigned>(face) >= hb_face_count(blob.get()))
        return {};
    Face whole(hb_face_create(blob.get(), static_cast<unsigned>(face)));
    Input input(hb_subset_input_create_or_fail());
    // The input owns this set and the one for features, so neither gets a smart pointer.
    hb_set_t* wanted = hb_subset_input_unicode_set(input.get());
    if (letters.empty())
        hb_face_collect_unicodes(whole.get(), wanted);
    else if (!AddLetters(letters, wanted))
        return {};
    hb_set_t* kept = hb_subset_input_set(input.get(), HB_SUBSET_SETS_LAYOUT_FEATURE_TAG);
    for (const std::string& feature : features)
        hb_set_add(kept, hb_tag_from_string(feature.data(), static_cast<int>(feature.size())));
    Face part(hb_subset_or_fail(whole.get(), input.get()));
    if (!part)
        return {};
    Blob made(hb_face_reference_blob(part.get()));
    unsigned length = 0;
    const char* data = hb_blob_get_data(made.get(), &length);
    // Copied, because the data belong to the blob, which is released on return.
    return std::vector<uint8_t>(data, data + length);
}
