#pragma once
#include "engine/CExtendedBehaviour.h"

// The room's baker leaves this object and everything below it alone.
class CSkipMeshbaker : public CExtendedBehaviour {
    DESCRIBED(CSkipMeshbaker)
};
