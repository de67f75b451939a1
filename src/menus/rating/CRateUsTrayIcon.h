#pragma once
#include "ui/screens/CTrayIcon.h"

class ClipPlayer;

// A star at the map's edge that swings from time to time.
class CRateUsTrayIcon final : public CTrayIcon {
    DESCRIBED(CRateUsTrayIcon)

public:
    void SetActive(bool pState) override;
    void OnParentMenuActive(bool pActive) override;

protected:
    void OnCreate() override;

private:
    void SetAnimationActive(bool state);
    Routine Swing();

    Ref<ClipPlayer> clips;
    RoutineHandle animation;
};
