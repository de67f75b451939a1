#pragma once
#include "ui/screens/CTrayIcon.h"

class ClipPlayer;

// The rating icon on the map, which is animated from time to time.
class CRateUsTrayIcon final : public CTrayIcon {
    DESCRIBED(CRateUsTrayIcon)

public:
    void SetActive(bool state) override;
    void OnParentMenuActive(bool active) override;

protected:
    void OnCreate() override;

private:
    void SetAnimationActive(bool state);
    Routine Swing();

    Ref<ClipPlayer> clips;
    RoutineHandle animation;
};
