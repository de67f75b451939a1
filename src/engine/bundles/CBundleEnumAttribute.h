#pragma once
#include "platform/core/Enum.h"
#include <optional>

// Marks an enumeration whose names are bundle names, so that authors can use them in links. Define it in a source file:
// static const CBundleEnumAttribute bundles(EnumOf<EBundleId>);
class CBundleEnumAttribute {
public:
    explicit CBundleEnumAttribute(const EnumType& (*type)());
    static std::optional<int> IdOf(std::string_view bundle);

private:
    const EnumType& (*type)();
    const CBundleEnumAttribute* next;
};
