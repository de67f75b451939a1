#pragma once
#include "battle/rooms/CRoomControllerBase.h"

class Animator;
class ClipPlayer;
class Image;

// The first room of the tutorial: an intro shows how the hero walks in through a small door. The large door opens when
// the player has led him to the light in the middle.
class CRoomControllerTutorialStartRoom final : public CRoomControllerBase {
    DESCRIBED(CRoomControllerTutorialStartRoom)

public:
    ERoomType RoomType() const override { return ERoomType::Start; }
    void OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) override;
    void OnRoomExit() override;

protected:
    void OnUpdate() override;

private:
    Routine PlayOpening();
    void ShowHero(bool state);

    // authored
    Ref<ClipPlayer> roomUnlockPoint;
    Ref<SceneObject> exitArrow;
    Ref<ClipPlayer> playerEnterAnimation;
    Ref<Animator> barnAnimator; // of the small door
    Ref<Image> blackScreen;
    float radius = 16; // of the light, squared
};
