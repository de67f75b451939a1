#pragma once
#include "data/ids/EArenaEvent.h"
#include "platform/content/Record.h"

class Sprite;

class CConfigArenaEvent final : public Record {
    DESCRIBED(CConfigArenaEvent)

public:
    EArenaEvent arenaEvent = EArenaEvent::None;
    Ref<Sprite> eventBanner;
    bool hasTrophies = false;
};
