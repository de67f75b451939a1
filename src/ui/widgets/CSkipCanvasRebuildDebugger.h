#pragma once
#include "engine/CExtendedBehaviour.h"

// Whoever watches for costly layouts passes this object over.
class CSkipCanvasRebuildDebugger final : public CExtendedBehaviour {
    DESCRIBED(CSkipCanvasRebuildDebugger)
};
