#pragma once
#include "engine/CExtendedBehaviour.h"

// Ground that only the navigation mesh uses.
class CNavmeshBakeSurface final : public CExtendedBehaviour {
    DESCRIBED(CNavmeshBakeSurface)

public:
    void SetActive(bool state);
};
