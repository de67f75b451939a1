#pragma once
#include "engine/CExtendedBehaviour.h"

// Ground that exists for the navigation mesh alone.
class CNavmeshBakeSurface final : public CExtendedBehaviour {
    DESCRIBED(CNavmeshBakeSurface)

public:
    void SetActive(bool state);
};
