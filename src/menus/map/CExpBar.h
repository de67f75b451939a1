#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

class Slider;
class Text;

// The player's level, and how near the next one is.
class CExpBar final : public CExtendedBehaviour {
    DESCRIBED(CExpBar)

public:
    void Init();
    void RaiseExp(int level, int fromExp, int toExp);

private:
    void SetLevel(int level);
    void SetExp(float exp);
    int Needed() const; // 0: there is no higher level
    Routine AnimateExp(int fromExp, int toExp);
    void OnButton();

    // authored
    Ref<Slider> slider;
    Ref<Text> LvlNumber, LvlNumberStats, ExpNumber;
    float IncreaseDuration = 1.5f; // for a whole level
    Curve IncreaseCurve = Curve::EaseInOut();

    int displayLevel = 0;
    int displayExp = 0;
};
