#pragma once
#include "battle/CLevelController.h"

// Shows the rooms of a chapter one after the other, for a second each. The door opens halfway.
class CRoomParade final : public CLevelController {
    DESCRIBED(CRoomParade)

protected:
    void OnCreate() override {}
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override {}

private:
    Ref<Transform> camera; // authored
    int shown = -1;
    bool isOpen = false;
};
