#pragma once
#include "data/ids/ERewardId.h"
#include "engine/CExtendedBehaviour.h"

class Button;

// Explains the crate beside it in a bubble. Part of ui/pieces/crate-info; whoever shows the crate names its reward.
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
