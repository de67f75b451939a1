/*
 * Chains the marked enumerations into a list as their objects are constructed, and searches it for
 * a bundle name, newest first; the first match wins.
 */
#include "engine/bundles/CBundleEnumAttribute.h"

// Initialized at compile time, so it is ready before the constructor of a static object in another
// file uses it.
static const CBundleEnumAttribute* newest = nullptr;

CBundleEnumAttribute::CBundleEnumAttribute(const EnumType& (*type)()) : type(type), next(newest) { newest = this; }

std::optional<int> CBundleEnumAttribute::IdOf(std::string_view bundle) {
    for (const CBundleEnumAttribute* one = newest; one; one = one->next)
        if (auto id = one->type().ValueOf(bundle))
            return static_cast<int>(*id);
    return std::nullopt;
}
