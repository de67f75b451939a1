#pragma once
#include "app/config/CConfigDebug.h"
#include "engine/CExtendedBehaviour.h"
#include <vector>

class BuildContext;

// Small animals that decorate the rooms and take no part in the fight. Each new room shows a few of them.
class CDynamicPropsManager final : public CExtendedBehaviour {
    DESCRIBED(CDynamicPropsManager)

public:
    void SpawnDynamicProps();
    void DisableDynamicProps();
    void OnBuild(BuildContext& context); // collects them from the rooms

private:
    // authored
    EQuality minimumQuality = EQuality::High; // hidden at lower quality
    std::vector<Ref<SceneObject>> dynamicProps;
    float chanceToSpawn = 0.25f;
};
