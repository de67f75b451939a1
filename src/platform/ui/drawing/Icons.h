#pragma once
#include "platform/ui/drawing/Bitmap.h"
#include <memory>
#include <optional>
#include <string>
#include <string_view>

// The packaged set of silhouettes, drawn in white so that elements colour them.
class Icons {
public:
    Icons();
    ~Icons();
    // The set's own file. False: it is none.
    bool Read(std::string_view json);
    bool Has(std::string_view name) const;
    std::vector<std::string_view> Names() const;
    std::optional<Bitmap> Draw(std::string_view name, int size) const;

private:
    struct Set;
    std::unique_ptr<Set> set;
};
