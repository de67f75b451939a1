#include "menus/models/CCustomizedCharacterPartRigged.h"
#include "platform/core/Log.h"
#include "platform/render/Figure.h"

DESCRIBE(CCustomizedCharacterPartRigged, CCustomizedCharacterPart)
END

namespace {
constexpr int triggerHashes[] = {Hash("special1"), Hash("special2"), Hash("special3")};
constexpr int buyHash = Hash("buy"), buySelectorHash = Hash("buySelector"), unarmedHash = Hash("unarmed");
constexpr std::string_view joyOfBuying = "Priest_Inventory_idle02"; // a part may bring another
} // namespace

void CCustomizedCharacterPartRigged::Init() {
    animator = Get<Animator>();
    if (!animator)
        throw BrokenPromise("Missing animator on " + std::string(Name()));
    CCustomizedCharacterPart::Init();
}

Transform& CCustomizedCharacterPartRigged::Joint(std::string_view name) const {
    auto* figure = dynamic_cast<Figure*>(Looks());
    Transform* joint = figure ? figure->Joint(name) : nullptr;
    if (!joint)
        throw KeyNotFound(std::string(Name()) + " has no joint " + std::string(name));
    return *joint;
}

void CCustomizedCharacterPartRigged::SyncAnimator(const Animator& pSource) {
    const AnimatorState state = pSource.Next().value_or(pSource.Now());
    animator->Play(state.state, 0, state.time);
    for (const Parameter& parameter : pSource.Parameters()) {
        const int id = Hash(parameter.name);
        switch (parameter.kind) {
        case ParameterKind::Float:
            animator->SetFloat(id, pSource.GetFloat(id));
            break;
        case ParameterKind::Int:
            animator->SetInt(id, pSource.GetInt(id));
            break;
        case ParameterKind::Bool:
            animator->SetBool(id, pSource.GetBool(id));
            break;
        case ParameterKind::Trigger:
            if (pSource.GetBool(id))
                animator->SetTrigger(id);
            else
                animator->ResetTrigger(id);
        }
    }
}

void CCustomizedCharacterPartRigged::PlayBuyAnimation(int pIndex) {
    animator->SetInt(buySelectorHash, pIndex);
    animator->SetTrigger(buyHash);
}

void CCustomizedCharacterPartRigged::RunSpecialAnimation(int pIndex) { animator->SetTrigger(triggerHashes[pIndex]); }
void CCustomizedCharacterPartRigged::SetUnarmed(bool pState) { animator->SetBool(unarmedHash, pState); }

void CCustomizedCharacterPartRigged::OverrideBuyAnimation(Clip* pAnimation) {
    if (pAnimation)
        animator->Replace(joyOfBuying, pAnimation);
}
