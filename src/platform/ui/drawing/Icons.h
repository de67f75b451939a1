#pragma once
#include "platform/ui/drawing/Bitmap.h"
#include <memory>
#include <optional>
#include <string>
#include <string_view>

// The installed icon set. Icons are white, so that elements can tint them.
class Icons {
public:
    Icons();
    ~Icons();
    // Reads the set's JSON file. False: malformed.
    bool Read(std::string_view json);
    std::vector<std::string_view> Names() const;
    std::optional<Bitmap> Draw(std::string_view name, int size) const;

private:
    struct Set;
    std::unique_ptr<Set> set;
};
