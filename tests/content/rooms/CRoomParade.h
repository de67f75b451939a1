#pragma once
#include "battle/CLevelController.h"

// Shows the rooms of a chapter one after the other, a second each; its door opens after half of it.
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
