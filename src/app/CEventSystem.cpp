/*
 * Keeps touch input across scene changes and scales its drag threshold with the screen's width.
 */
#include "app/CEventSystem.h"
#include "platform/device/Screen.h"
#include "platform/scene/Scenes.h"
#include "platform/ui/PointerInput.h"

DESCRIBE(CEventSystem, CExtendedBehaviourBase)
END

PointerInput* CEventSystem::Current() { return PointerInput::Current(); }

void CEventSystem::OnCreate() { Scenes::Keep(GetObject()); }

void CEventSystem::OnStart() {
    constexpr float threshold = 80, screen = 1080;
    // Width 1080 gives 80 pixels; 720 gives 53.3, cut to 53.
    Get<PointerInput>()->SetDragThreshold(std::trunc(static_cast<float>(Screen::Current().width) * threshold / screen));
}
