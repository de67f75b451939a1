#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

// The bar under the thumb. It sinks while a page has a foot of its own.
class CMainTaskbar final : public CExtendedBehaviour {
    DESCRIBED(CMainTaskbar)

public:
    void Init();
    void Hide(bool hide);
    void EnableCanvas(bool state);

private:
    Vec3 originalPosition;
    bool isHidden = false;
};
