#pragma once
#include "data/ids/EEquipVisual.h"
#include "engine/bundles/SBundleLink.h"
#include "platform/content/Record.h"

class BuildContext;

// A piece in which a hero or a companion is dressed.
class CConfigEquipVisual final : public Record {
    DESCRIBED(CConfigEquipVisual)

public:
    void OnBuild(BuildContext& context);

    EEquipVisual Id = EEquipVisual::None;
    SBundleLink Model;
};
