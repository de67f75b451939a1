#pragma once
#include "platform/storage/JsonNode.h"
#include "platform/ui/drawing/Bitmap.h"
#include <optional>
#include <string>
#include <string_view>

// The installed icon set. Icons are white, so that elements can tint them.
class Icons {
public:
    // Reads the set's JSON file. False: malformed.
    bool Read(std::string_view json);
    std::vector<std::string_view> Names() const;
    // "scissors+bullseye": the second icon covers the lower left corner of the first. It can be a pair itself.
    std::optional<Bitmap> Draw(std::string_view name, int size) const;

private:
    std::string Paths(std::string_view name, std::string_view color) const; // SVG; empty if the icon is unknown

    JsonNode set;
};
