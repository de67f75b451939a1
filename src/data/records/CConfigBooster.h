/*
 * Holds a booster's look: an icon in two sizes and the tint behind it.
 */
#pragma once
#include "data/ids/EBoosterId.h"
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"

class Sprite;

class CConfigBooster final : public Record {
    DESCRIBED(CConfigBooster)

public:
    EBoosterId Id = EBoosterId::None;
    Ref<Sprite> BigIcon;
    Ref<Sprite> SmallIcon;
    Color BgTint;
};
