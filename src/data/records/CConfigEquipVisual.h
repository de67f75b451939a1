#pragma once
#include "data/ids/EEquipVisual.h"
#include "engine/bundles/SBundleLink.h"
#include "platform/content/Record.h"

class BuildContext;

// A piece of clothing or a body part of a champion, or a companion's model.
class CConfigEquipVisual final : public Record {
    DESCRIBED(CConfigEquipVisual)

public:
    void OnBuild(BuildContext& context);

    EEquipVisual Id = EEquipVisual::None;
    SBundleLink Model;
};
