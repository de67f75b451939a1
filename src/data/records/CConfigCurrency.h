#pragma once
#include "engine/bundles/SBundleLink.h"
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"

class Sprite;
enum class ECurrencyType : int32_t;

// How a currency looks wherever it is given.
class CConfigCurrency final : public Record {
    DESCRIBED(CConfigCurrency)

public:
    ECurrencyType Id = {};
    Ref<Sprite> Icon;
    Color Tint = Color::white;
    SBundleLink Model; // as it comes out of a crate; none: it is in none
};
