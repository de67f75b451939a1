#pragma once
#include "battle/CLevelController.h"

// Leads a walker through rooms of all three depths, round and round.
class CSteeringLevel final : public CLevelController {
    DESCRIBED(CSteeringLevel)

protected:
    void OnCreate() override {}
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void Enter(size_t place);

    // authored
    std::vector<std::string> tour; // names of rooms
    Ref<Transform> walker;
    std::vector<Ref<Transform>> posts; // stand in each room alike

    std::vector<Ref<CRoomControllerBase>> stations;
    size_t station = 0;
};
