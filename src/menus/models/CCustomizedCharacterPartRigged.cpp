/*
 * Drives the animator of one part of a champion and can make it follow the animator of another
 * part. The animations and the unarmed flag are set on a single animator; SyncAnimator then
 * carries its state and parameters over to this one. Init has to run before the other methods,
 * which use the animator without a check.
 */
#include "menus/models/CCustomizedCharacterPartRigged.h"
#include "platform/core/Log.h"
#include "platform/render/Figure.h"

DESCRIBE(CCustomizedCharacterPartRigged, CCustomizedCharacterPart)
END

namespace {
// RunSpecialAnimation uses its index here unchecked, so it must be 0 to 2.
constexpr int triggerHashes[] = {Hash("special1"), Hash("special2"), Hash("special3")};
constexpr int buyHash = Hash("buy"), buySelectorHash = Hash("buySelector"), unarmedHash = Hash("unarmed");
// The default clip, which a champion can replace with his own.
constexpr std::string_view defaultBuyClip = "Priest_Inventory_idle02";
} // namespace

void CCustomizedCharacterPartRigged::Init() {
    animator = Get<Animator>();
    if (!animator)
        throw AssertionError("Missing animator on " + std::string(Name()));
    CCustomizedCharacterPart::Init();
}

// Throws both when the looks are not a Figure and when the joint is missing, so callers can use
// the result directly.
Transform& CCustomizedCharacterPartRigged::Joint(std::string_view name) const {
    auto* figure = dynamic_cast<Figure*>(Looks());
    Transform* joint = figure ? figure->Joint(name) : nullptr;
    if (!joint)
        throw KeyNotFound(std::string(Name()) + " has no joint " + std::string(name));
    return *joint;
}

void CCustomizedCharacterPartRigged::SyncAnimator(const Animator& source) {
    // During a transition the state being entered is taken, so this part jumps straight to where
    // the source is heading.
    const AnimatorState state = source.Next().value_or(source.Now());
    animator->Play(state.state, 0, state.time);
    for (const Parameter& parameter : source.Parameters()) {
        const int id = Hash(parameter.name);
        switch (parameter.kind) {
        case ParameterKind::Float:
            animator->SetFloat(id, source.GetFloat(id));
            break;
        case ParameterKind::Int:
            animator->SetInt(id, source.GetInt(id));
            break;
        case ParameterKind::Bool:
            animator->SetBool(id, source.GetBool(id));
            break;
        case ParameterKind::Trigger:
            // A trigger reads as true while it is still waiting to be used. Resetting it otherwise
            // keeps an old one on this part from firing later.
            if (source.GetBool(id))
                animator->SetTrigger(id);
            else
                animator->ResetTrigger(id);
        }
    }
}

void CCustomizedCharacterPartRigged::PlayBuyAnimation(int index) {
    // The selector is set first so that the variant is already chosen when the trigger takes
    // effect.
    animator->SetInt(buySelectorHash, index);
    animator->SetTrigger(buyHash);
}

void CCustomizedCharacterPartRigged::RunSpecialAnimation(int index) { animator->SetTrigger(triggerHashes[index]); }
void CCustomizedCharacterPartRigged::SetUnarmed(bool state) { animator->SetBool(unarmedHash, state); }

void CCustomizedCharacterPartRigged::OverrideBuyAnimation(Clip* animation) {
    // Null leaves the current clip, be it the default or an earlier replacement.
    if (animation)
        animator->Replace(defaultBuyClip, animation);
}
