#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <string>

class CRoomControllerBase;
class Particles;

// Changes the look of the rooms and of what surrounds them from certain rounds on. Place it beside the
// CLevelController.
class CRoomThemeByRound final : public CExtendedBehaviour {
    DESCRIBED(CRoomThemeByRound)

public:
    struct STheme {
        DESCRIBED(STheme)
        int round = 1; // the first one with this look
        std::string look;
        Ref<SceneObject> air; // particles from effects/air; empty: they stay as they are
    };

protected:
    void OnCreate() override;

private:
    void OnRoomChanged(CRoomControllerBase* room);
    static void Dress(SceneObject& part, const std::string& look);

    // authored
    std::vector<STheme> themes; // sorted by round
    Ref<SceneObject> border;
    Ref<Particles> air;

    Ref<SceneObject> shownAir;
};
