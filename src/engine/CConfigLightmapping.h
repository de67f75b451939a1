#pragma once
#include "engine/CScriptableSingleton.h"

// What tools need that light a scene in advance.
class CConfigLightmapping final : public CScriptableSingleton<CConfigLightmapping> {
    DESCRIBED(CConfigLightmapping)

public:
    static constexpr CAssetPathAttribute assetPath{"CConfigLightmapping"};
    static constexpr float C_INCRESING_Y_VALUE = 200;
};
