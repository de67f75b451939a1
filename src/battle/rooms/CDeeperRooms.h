#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <string>

class CRoomControllerBase;

// A place changes as one gets deeper into it: from certain rounds on, floor and light of its rooms follow another
// recipe. Stands beside the CLevelController.
class CDeeperRooms final : public CExtendedBehaviour {
    DESCRIBED(CDeeperRooms)

public:
    struct SDepth {
        DESCRIBED(SDepth)
        int round = 1; // the first one
        std::string look;
        Color shine = Color::clear; // on the far wall and its windows, by its opacity
    };

protected:
    void OnCreate() override;

private:
    void OnRoomChanged(CRoomControllerBase* room);

    // authored
    std::vector<SDepth> depths; // the first rounds first
    Ref<SceneObject> border;
};
