#pragma once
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
