/*
 * Covers the screen by scaling one of two images up from zero, then runs the caller's callback.
 * The cover stays up after that until ResetIntro hides it, which also restores the zero scale that
 * the next Run grows from.
 */
#include "hud/effects/CMenuEndTransition.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "platform/animation/Tweens.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Image.h"

DESCRIBE(CMenuEndTransition, CExtendedBehaviour)
    FIELDS(graphics, graphicsHero)
END

constexpr float grownScale = 130;
constexpr float growSeconds = 0.7f;

void CMenuEndTransition::OnCreate() { Init(); }
void CMenuEndTransition::Init() { ResetIntro(); }

void CMenuEndTransition::ResetIntro() {
    CachedCanvas()->SetEnabled(false);
    for (Image* grown : {graphics.Get(), graphicsHero.Get()}) {
        // A tween that is still running would go on scaling the image after the reset.
        Tweens::Kill(&grown->GetTransform());
        grown->GetTransform().SetLocalScale({});
    }
}

void CMenuEndTransition::Run(std::function<void()> onFinish, bool isHero) {
    CBaseGame::Instance()->PersistentMenuManager().FadeTooltips(); // their subject is no longer visible
    CachedCanvas()->SetEnabled(true);
    Transform& grown = (isHero ? graphicsHero : graphics)->GetTransform();
    // Runs in real time, so the transition also finishes while game time stands.
    Tweens::Scale(&grown, Vec3{grownScale, grownScale, grownScale}, growSeconds)
        .Ease(EaseKind::InExpo)
        .RealTime()
        .OnDone(std::move(onFinish));
}
