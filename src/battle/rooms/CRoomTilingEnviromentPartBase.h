#pragma once
#include "engine/CExtendedBehaviour.h"

// A piece of the border that all rooms of a chapter share.
class CRoomTilingEnviromentPartBase : public CExtendedBehaviour {
    DESCRIBED(CRoomTilingEnviromentPartBase)

public:
    float Priority() const { return priority; }
    void SetActive(bool state);

protected:
    float priority = 1; // authored; weight in the random choice
};
