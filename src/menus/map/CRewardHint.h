#pragma once
#include "engine/CExtendedBehaviour.h"

class CMultiImage;
class CTweener;

// The way to a chapter's rewards. It calls while one of them can be taken.
class CRewardHint final : public CExtendedBehaviour {
    DESCRIBED(CRewardHint)

public:
    void SetVisible(bool state);

protected:
    void OnCreate() override { SetVisible(false); }

private:
    // authored
    Ref<CanvasGroup> activeGroup, inactiveGroup;
    Ref<CMultiImage> background; // its second picture calls
    Ref<CTweener> tweener;
};
