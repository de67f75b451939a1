#pragma once
#include "engine/CExtendedBehaviour.h"

// A group of rooms on the line below a chapter's name.
class CProgressDisplayPoint final : public CExtendedBehaviour {
    DESCRIBED(CProgressDisplayPoint)

public:
    void SetActive(bool state) { GetObject().SetActive(state); }
    void SetPlace(float part); // of the line
    void SetCleared(bool state);

private:
    Ref<Image> pointFill; // authored
};
