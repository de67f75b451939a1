#pragma once
#include "data/CConfigStaticChapterBase.h"
#include "engine/CExtendedBehaviour.h"
#include <string>

class BuildContext;
class CRoomControllerBase;
class Particles;

// Changes the look of the rooms and of what surrounds them after each boss. Place it beside the CLevelController.
class CRoomThemeByRound final : public CExtendedBehaviour {
    DESCRIBED(CRoomThemeByRound)

public:
    struct STheme {
        DESCRIBED(STheme)
        int round = 1; // the first one with this look, in a run through the chapter
        std::string look;
        Ref<SceneObject> air; // particles from effects/air; empty: they stay as they are
    };

    // Index of the theme in a round of an arena event. Its few rounds are divided among all themes, so that each boss
    // still ends one.
    static int ThemeInEvent(int round, int count, const CConfigStaticChapterBase::CGameModeData& event);

    void OnBuild(BuildContext& context);

protected:
    void OnCreate() override;

private:
    void OnRoomChanged(CRoomControllerBase* room);
    const STheme* ThemeOf(int round) const;
    static void SetLook(SceneObject& part, const std::string& look);

    // authored
    std::vector<STheme> themes; // sorted by round
    Ref<SceneObject> border;
    Ref<Particles> air;

    const STheme* shown = nullptr;
};
