#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <string>

class CRoomControllerBase;

// Changes the floor and the light of the rooms from certain rounds on. Place it beside the CLevelController.
class CRoomThemeByRound final : public CExtendedBehaviour {
    DESCRIBED(CRoomThemeByRound)

public:
    struct STheme {
        DESCRIBED(STheme)
        int round = 1; // the first one with this look
        std::string look;
        Color wallTint = Color::clear; // tint of the far wall and its windows; alpha is the strength
    };

protected:
    void OnCreate() override;

private:
    void OnRoomChanged(CRoomControllerBase* room);

    // authored
    std::vector<STheme> themes; // sorted by round
    Ref<SceneObject> border;
};
