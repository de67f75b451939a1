#pragma once
#include "engine/CExtendedBehaviour.h"

// Excludes its object from the detection of expensive layout updates.
class CSkipCanvasRebuildDebugger final : public CExtendedBehaviour {
    DESCRIBED(CSkipCanvasRebuildDebugger)
};
