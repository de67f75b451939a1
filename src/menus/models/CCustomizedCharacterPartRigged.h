#pragma once
#include "agents/animation/CCustomizedCharacterPart.h"
#include "platform/animation/Animator.h"

class Clip;

// A part of a champion with its own skeleton and animator, which is synchronised with the head's.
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
    void OverrideBuyAnimation(Clip* animation); // null: keeps the default

    Animator& GetAnimator() const { return *animator; }

private:
    Ref<Animator> animator;
};
