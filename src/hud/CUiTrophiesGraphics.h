#pragma once
#include "data/ids/EArenaEvent.h"
#include "engine/CExtendedBehaviour.h"

class CRoomControllerBase;
class CTweener;
class Text;

// Shows the trophies that an arena run has earned so far.
class CUiTrophiesGraphics final : public CExtendedBehaviour {
    DESCRIBED(CUiTrophiesGraphics)

public:
    void Init(EArenaEvent event);

private:
    int TrophiesFor(int rooms) const;
    void OnRoomCompleted(CRoomControllerBase* room, bool wasInitiallyCompleted);

    // authored
    Ref<Text> trophiesText;
    Ref<CTweener> tweener; // optional

    EArenaEvent arenaEvent = EArenaEvent::None;
    int trophies = 0;
};
