#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EChapterId.h"
#include "engine/CExtendedBehaviour.h"
#include <string>

class COverridePlayerInfoPreset;

// Starts a chapter directly: loads its bundles, gives the hero a loadout and opens its scene.
class CChapterStart final : public CExtendedBehaviour {
    DESCRIBED(CChapterStart)

public:
    // Replaces the authored chapter; the hero gets this share of the required health and damage.
    void Choose(EChapterId which, float share = 1, EArenaEvent event = EArenaEvent::None);

protected:
    void OnStart() override;

private:
    Routine Open();
    void ForgetLastBattle();
    void PrepareRun();

    // authored
    EChapterId chapter = EChapterId::Chapter1;
    Ref<COverridePlayerInfoPreset> loadout;     // null: the gear that the chapter requires
    float gear = 1;                             // the hero's share of the required gear
    EArenaEvent arenaEvent = EArenaEvent::None; // None: that of the loadout
    std::string level;                          // a scene that replaces the chapter's
};
