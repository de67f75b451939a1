#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EChapterId.h"
#include "engine/CExtendedBehaviour.h"
#include <memory>
#include <string>

class CInitialPlayerInfo;
class COverridePlayerInfoPreset;

// Starts a chapter directly: loads its bundles, gives the hero a loadout and opens its scene.
class CChapterStart final : public CExtendedBehaviour {
    DESCRIBED(CChapterStart)

public:
    // Replaces the authored chapter; the hero gets this share of the required health and damage.
    void Choose(EChapterId which, float share = 1, EArenaEvent event = EArenaEvent::None);
    void Choose(std::shared_ptr<CInitialPlayerInfo> newRun); // as the menu prepares it

protected:
    void OnStart() override;

private:
    Routine Open();
    void ForgetLastBattle();
    std::shared_ptr<CInitialPlayerInfo> PrepareRun() const;

    // authored
    EChapterId chapter = EChapterId::Chapter1;
    Ref<COverridePlayerInfoPreset> loadout;     // null: the gear that the chapter requires
    float gear = 1;                             // the hero's share of the required gear
    EArenaEvent arenaEvent = EArenaEvent::None; // None: that of the loadout
    std::string level;                          // a scene that replaces the chapter's

    std::shared_ptr<CInitialPlayerInfo> run; // null: a new one of the authored values
};
