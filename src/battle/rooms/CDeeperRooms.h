#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <string>

class CRoomControllerBase;

// Changes the floor and the light of the rooms from certain rounds on. Place it beside the CLevelController.
class CDeeperRooms final : public CExtendedBehaviour {
    DESCRIBED(CDeeperRooms)

public:
    struct SDepth {
        DESCRIBED(SDepth)
        int round = 1; // the first one with this look
        std::string look;
        Color shine = Color::clear; // tint of the far wall and its windows; alpha is the strength
    };

protected:
    void OnCreate() override;

private:
    void OnRoomChanged(CRoomControllerBase* room);

    // authored
    std::vector<SDepth> depths; // sorted by round
    Ref<SceneObject> border;
};
