#pragma once
#include "data/CConfigStaticChapterBase.h"
#include "engine/CExtendedBehaviour.h"
#include <string>

class BuildContext;
class CRoomControllerBase;
class Particles;

// Changes the look of the rooms and of what surrounds them after each boss. Place it beside the CLevelController.
class CRoomLookByRound final : public CExtendedBehaviour {
    DESCRIBED(CRoomLookByRound)

public:
    struct SLook {
        DESCRIBED(SLook)
        int round = 1; // the first one with this look, in a run through the chapter
        std::string look;
        Ref<SceneObject> air; // particles from effects/air; empty: they stay as they are
    };

    // Index of the look in a round of an arena event. Its few rounds are divided among all looks, so that each boss
    // still ends one.
    static int LookInEvent(int round, int count, const CConfigStaticChapterBase::CGameModeData& event);

    void OnBuild(BuildContext& context);

protected:
    void OnCreate() override;

private:
    void OnRoomChanged(CRoomControllerBase* room);
    const SLook* LookOf(int round) const;
    static void SetLook(SceneObject& part, const std::string& look);

    // authored
    std::vector<SLook> looks; // sorted by round
    Ref<SceneObject> border;
    Ref<Particles> air;

    const SLook* shown = nullptr;
};
