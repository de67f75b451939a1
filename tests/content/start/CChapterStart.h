#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EChapterId.h"
#include "engine/CExtendedBehaviour.h"
#include <string>

class COverridePlayerInfoPreset;

// Opens a chapter directly: fetches what it needs, gives the hero his loadout and changes to its scene.
class CChapterStart final : public CExtendedBehaviour {
    DESCRIBED(CChapterStart)

public:
    // Another chapter than the authored one, with this share of the health and damage that it asks for.
    void Choose(EChapterId which, float share = 1, EArenaEvent event = EArenaEvent::None);

protected:
    void OnStart() override;

private:
    Routine Open();
    void ForgetLastBattle();
    void PrepareRun();

    // authored
    EChapterId chapter = EChapterId::Chapter1;
    Ref<COverridePlayerInfoPreset> loadout;     // none: the gear that the chapter asks for
    float gear = 1;                             // the share of it that the hero has
    EArenaEvent arenaEvent = EArenaEvent::None; // none: the loadout's
    std::string level;                          // a scene that is played in place of the chapter's
};
