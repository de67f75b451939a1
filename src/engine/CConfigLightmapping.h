#pragma once
#include "engine/CScriptableSingleton.h"

// Settings for tools that bake the lighting of a scene.
class CConfigLightmapping final : public CScriptableSingleton<CConfigLightmapping> {
    DESCRIBED(CConfigLightmapping)

public:
    static constexpr CAssetPathAttribute assetPath{"CConfigLightmapping"};
    static constexpr float C_INCRESING_Y_VALUE = 200;
};
