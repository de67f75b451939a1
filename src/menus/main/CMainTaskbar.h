#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

// The task bar at the bottom of the screen. It moves out of view while a page has its own bottom bar.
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
