#pragma once
#include "data/ids/EArenaEvent.h"
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"

class Sprite;

class CConfigArenaEvent final : public Record {
    DESCRIBED(CConfigArenaEvent)

public:
    EArenaEvent arenaEvent = EArenaEvent::None;
    Ref<Sprite> eventBanner;    // its island on the map
    Color light = Color::white; // behind the banner
    bool hasTrophies = false;
};
