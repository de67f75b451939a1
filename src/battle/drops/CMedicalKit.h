#pragma once
#include "battle/drops/CFollowPlayerItem.h"

// Heals the hero after a completed room.
class CMedicalKit final : public CFollowPlayerItem {
    DESCRIBED(CMedicalKit)

public:
    void PlaceAt(Vec3 position, std::function<void()> onComplete) override;

protected:
    void OnUpdate() override;

private:
    Routine Grow();
    Ref<Transform> medialKitHolder; // authored: the visible model
};
