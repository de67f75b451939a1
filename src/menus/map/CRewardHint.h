#pragma once
#include "engine/CExtendedBehaviour.h"

class CMultiImage;
class CTweener;

// The button that opens a chapter's rewards. Highlighted while one can be claimed.
class CRewardHint final : public CExtendedBehaviour {
    DESCRIBED(CRewardHint)

public:
    void SetVisible(bool state);

protected:
    void OnCreate() override { SetVisible(false); }

private:
    // authored
    Ref<CanvasGroup> activeGroup, inactiveGroup;
    Ref<CMultiImage> background; // the second image is highlighted
    Ref<CTweener> tweener;
};
