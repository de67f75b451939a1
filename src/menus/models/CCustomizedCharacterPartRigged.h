#pragma once
#include "agents/animation/CCustomizedCharacterPart.h"
#include "platform/animation/Animator.h"

class Clip;

// A piece of a hunter that moves by itself: it has all his joints, and an animator that keeps time with the head's.
class CCustomizedCharacterPartRigged final : public CCustomizedCharacterPart {
    DESCRIBED(CCustomizedCharacterPartRigged)

public:
    void Init() override;
    Transform& Joint(std::string_view name) const; // "Gun", "FootL"

    void SyncAnimator(const Animator& source);
    void PlayBuyAnimation(int index); // 0 to 3
    void RunSpecialAnimation(int index);
    void SetUnarmed(bool state);
    void ResetAnimation() { GetAnimator().Rebind(); }
    void OverrideBuyAnimation(Clip* animation); // none: the usual one stays

    Animator& GetAnimator() const { return *animator; }

private:
    Ref<Animator> animator;
};
