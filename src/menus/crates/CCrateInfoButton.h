#pragma once
#include "data/ids/ERewardId.h"
#include "engine/CExtendedBehaviour.h"

class Button;

// Shows a bubble about the crate beside it. Part of ui/pieces/crate-info; the owner sets the reward.
class CCrateInfoButton final : public CExtendedBehaviour {
    DESCRIBED(CCrateInfoButton)

public:
    void SetVisible(bool state);
    void SetInteractable(bool state);

    ERewardId reward = ERewardId::None;

protected:
    void OnCreate() override;

private:
    Ref<Button> btn;
};
