/*
 * Starts the widgets of a small menu page once, then answers each tap with a hint and a burst of
 * coins at the same point.
 */
#include "tests/content/widgets/CWidgetsDemo.h"
#include "platform/ui/PointerEvent.h"
#include "ui/screens/CHintBubbleBase.h"
#include "ui/widgets/CDropChanceBar.h"
#include "ui/widgets/CVandParticles.h"
#include "ui/widgets/CVandParticlesModule.h"

DESCRIBE(CWidgetsDemo, Component)
    FIELDS(chances, hint, particles)
END

void CWidgetsDemo::OnStart() {
    constexpr int chapters[] = {1, 6, 12};
    // Stops at the shorter list: two authored bars show chapters 1 and 6, and a fourth would stay
    // unset.
    for (size_t i = 0; i < std::min(chances.size(), std::size(chapters)); i++) {
        chances[i]->Init();
        chances[i]->Set(chapters[i]);
    }
    hint->Init();
    particles->Init();
}

void CWidgetsDemo::OnClick(PointerEvent& event) {
    const Vec3 point{event.position.x, event.position.y, 0};
    hint->ShowAt(point, 40);
    CVandParticlesModule& coins = *(*particles)[EParticlesModuleID::GoldCoins];
    coins.GetTransform().SetPosition(point);
    coins.Emit(CVandParticles::GetItemParticleAmount(40));
}
