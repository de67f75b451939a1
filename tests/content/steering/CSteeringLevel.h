#pragma once
#include "battle/CLevelController.h"

// Leads through rooms of all three depths in a loop.
class CSteeringLevel final : public CLevelController {
    DESCRIBED(CSteeringLevel)

protected:
    void OnCreate() override {}
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void Enter(size_t index);

    // authored
    std::vector<std::string> tour; // room names
    Ref<Transform> walker;
    std::vector<Ref<Transform>> posts; // at the same positions in each room

    std::vector<Ref<CRoomControllerBase>> stations;
    size_t station = 0;
};
