#pragma once
#include "data/ids/ECrateType.h"
#include "engine/bundles/SBundleLink.h"
#include "platform/content/Record.h"

class BuildContext;
class Sprite;

class CConfigCrate final : public Record {
    DESCRIBED(CConfigCrate)

public:
    void OnBuild(BuildContext& context);

    ECrateType type = ECrateType::None;
    std::string moves = "Small"; // the template in crates/ on which its model is based
    Ref<Sprite> graphics2D;
    Ref<Sprite> graphics2DSmall;
    SBundleLink graphics3D;
};
