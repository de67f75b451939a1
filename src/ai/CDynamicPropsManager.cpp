/*
 * Shows a random selection of the room animals on each spawn call, or none below the minimum
 * quality. The list is collected at build time.
 */
#include "ai/CDynamicPropsManager.h"
#include "ai/CDynamicProps.h"
#include "app/settings/CSettings.h"
#include "platform/maths/Random.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

DESCRIBE(CDynamicPropsManager, CExtendedBehaviour)
    FIELDS(minimumQuality, dynamicProps, chanceToSpawn)
END

void CDynamicPropsManager::SpawnDynamicProps() {
    // Comes before the quality check, so that animals from an earlier call don't stay visible at
    // lower quality.
    DisableDynamicProps();
    if (CSettings::Global().Quality() < minimumQuality)
        return;
    // Each animal rolls on its own: at 0.25 about one in four appears, sometimes none.
    for (const Ref<SceneObject>& prop : dynamicProps)
        if (prop)
            prop->SetActive(Random::Value() < chanceToSpawn);
}

void CDynamicPropsManager::DisableDynamicProps() {
    for (const Ref<SceneObject>& prop : dynamicProps)
        if (prop)
            prop->SetActive(false);
}

void CDynamicPropsManager::OnBuild(BuildContext&) {
    // A repeated build would otherwise list animals twice.
    dynamicProps.clear();
    for (CDynamicProps* prop : GetTransform().Root().AllInChildren<CDynamicProps>(true))
        dynamicProps.emplace_back(&prop->GetObject());
}
