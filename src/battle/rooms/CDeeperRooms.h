#pragma once
#include "engine/CExtendedBehaviour.h"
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
    };

protected:
    void OnCreate() override;

private:
    void OnRoomChanged(CRoomControllerBase* room);

    std::vector<SDepth> depths; // authored, the first rounds first
};
