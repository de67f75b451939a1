#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

class Slider;
class Text;

// The player's level and his progress to the next one.
class CExpBar final : public CExtendedBehaviour {
    DESCRIBED(CExpBar)

public:
    void Init();
    void RaiseExp(int level, int fromExp, int toExp);

private:
    void SetLevel(int level);
    void SetExp(float exp);
    int Needed() const; // experience for the next level; 0: highest level reached
    Routine AnimateExp(int fromExp, int toExp);
    void OnButton();

    // authored
    Ref<Slider> slider;
    Ref<Text> LvlNumber, LvlNumberStats, ExpNumber;
    float IncreaseDuration = 1.5f; // seconds for a whole level
    Curve IncreaseCurve = Curve::EaseInOut();

    int displayLevel = 0;
    int displayExp = 0;
};
