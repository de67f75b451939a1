#pragma once
#include "battle/CGameController.h"

// A yard to shoot in: the root of a battle without a chapter, a hero or an end.
class CRange final : public CGameController {
    DESCRIBED(CRange)

public:
    EChapterId ChapterId() const override { return EChapterId::Chapter1; }

protected:
    void Init() override {}
    void OnStart() override;

private:
    Routine Open();

    Ref<SceneObject> yard; // authored: sleeps until the pools are filled
};
