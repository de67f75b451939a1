#pragma once
#include "engine/bundles/SBundleLink.h"
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"

class Sprite;
enum class ECurrencyType : int32_t;

// The look of a currency as a reward.
class CConfigCurrency final : public Record {
    DESCRIBED(CConfigCurrency)

public:
    ECurrencyType Id = {};
    Ref<Sprite> Icon;
    Color Tint = Color::white;
    SBundleLink Model; // shown when it comes out of a crate; empty: no crate contains it
};
