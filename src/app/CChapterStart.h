#pragma once
#include "data/ids/EBundleId.h"
#include "data/ids/ESceneBundleId.h"
#include "engine/CExtendedBehaviour.h"
#include <string>

class COverridePlayerInfoPreset;

// Opens a chapter directly: fetches what it needs, gives the hero his loadout and changes to its scene.
class CChapterStart final : public CExtendedBehaviour {
    DESCRIBED(CChapterStart)

protected:
    void OnStart() override;

private:
    Routine Open();
    void ForgetLastBattle();
    void PrepareRun();

    // authored
    Ref<COverridePlayerInfoPreset> loadout;
    ESceneBundleId scene = ESceneBundleId::Chapter1;
    std::vector<EBundleId> bundles;
    std::string level; // a scene that is played in place of the chapter's
};
