#pragma once
#include "engine/CExtendedBehaviour.h"

// The mesh baker skips this object and everything below it.
class CSkipMeshbaker : public CExtendedBehaviour {
    DESCRIBED(CSkipMeshbaker)
};
