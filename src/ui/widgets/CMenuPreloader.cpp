/*
 * SetActive swaps the visibility of the preloader's own group and the groups it replaces, and
 * OnUpdate turns the icon while it is active.
 */
#include "ui/widgets/CMenuPreloader.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/ui/CanvasGroup.h"

DESCRIBE(CMenuPreloader, CExtendedBehaviour)
    FIELDS(loadBar, hideOnActive)
    ATTRIBUTES(NEEDED(loadBar))
END

void CMenuPreloader::OnCreate() { mainCG = Get<CanvasGroup>(); }

void CMenuPreloader::SetActive(bool state) {
    // The first SetActive(false) changes nothing, so the authored visibility must already fit the
    // inactive state.
    if (isActive == state)
        return;
    isActive = state;
    if (mainCG)
        CExtension::SetEnableCanvas(*mainCG, state);
    for (const Ref<CanvasGroup>& group : hideOnActive)
        if (group)
            CExtension::SetEnableCanvas(*group, !state);
}

void CMenuPreloader::OnUpdate() {
    constexpr float degreesPerSecond = 55;
    // Real time keeps it turning while game time stands still.
    if (isActive)
        loadBar->Turn({0, 0, degreesPerSecond * Time::RealDelta()});
}
