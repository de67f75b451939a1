#pragma once
#include "engine/CBlockers.h"
#include "engine/CExtendedBehaviourBase.h"

class Animator;
class CanvasGroup;
class Image;
class Text;
enum class EAbilityId : int32_t;

// Shows the ability that the hero found in a hidden room.
class CUiRoomCompletedGraphicsExtra final : public CExtendedBehaviourBase {
    DESCRIBED(CUiRoomCompletedGraphicsExtra)

public:
    void Init();
    void Set(EAbilityId ability); // the hero can't leave the room until it disappears

protected:
    void OnUpdate() override;

private:
    void Disable();

    // authored
    Ref<Image> abilityIcon;
    Ref<Text> text;
    Ref<Animator> anim;

    Ref<CanvasGroup> canvas;
    CBlockers::Hold door;
};
