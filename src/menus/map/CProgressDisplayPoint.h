#pragma once
#include "engine/CExtendedBehaviour.h"

// A point on the progress bar of a chapter. It stands for a group of rooms.
class CProgressDisplayPoint final : public CExtendedBehaviour {
    DESCRIBED(CProgressDisplayPoint)

public:
    void SetActive(bool state) { GetObject().SetActive(state); }
    void SetPosition(float part); // 0 to 1 on the bar
    void SetCleared(bool state);

private:
    Ref<Image> pointFill; // authored
};
