/*
 * Shows three totals of the equipped items and lets their changes float away. Refresh works out
 * the next totals, and ResolveAnimations moves the numbers to them and hands each difference to
 * ParticleOnChange. The flights are kept in tweens, so that they can be completed early or killed
 * with the object. timesLoaded decides which of the two methods updates the numbers.
 */
#include "menus/gear/CVandInventorySpecs.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/gear/CPulsatingNumber.h"
#include "menus/main/CMainMenu.h"
#include "platform/animation/Sequence.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include "run/CInitialPlayerInfo.h"
#include "services/UiSounds.h"
#include <cmath>

DESCRIBE(CVandInventorySpecs, CExtendedBehaviour)
    FIELDS(damagePerSecText, maxHPText, powerText, dpsParticle, HPParticle, powerParticle, helpBtn, particleStartOffset,
           particleEndOffset, particleDuration, positiveParticle, negativeParticle, particleParent)
    ATTRIBUTES(NEEDED(damagePerSecText, maxHPText, powerText, dpsParticle, HPParticle, powerParticle, helpBtn))
END

void CVandInventorySpecs::Init() {
    CButtonDebugger::OnClickAddListener(helpBtn.Get(), Bind<&CVandInventorySpecs::ShowHelp>(this));
    for (const auto& number : {damagePerSecText, maxHPText, powerText})
        number->Init(false);
}

void CVandInventorySpecs::OnDestroy() {
    for (Tween& tween : tweens)
        tween.Kill();
}

void CVandInventorySpecs::ShowHelp() {
    CMainMenu::Instance()->PlaySound(UiSounds::press);
    Explain("Menu.Inventory.InfoPanel.Help");
}

void CVandInventorySpecs::Refresh() {
    const auto& info = Account().GetPlayerInfoForBattle();
    // Without battle info, the previous totals stay and the call doesn't count as a load.
    if (!info)
        return;
    const float attackSpeed = info->attackSpeed.CombinedValue();
    // attackSpeed is the time per attack, so it divides: 50 damage at 0.5 gives 100 per second.
    // Zero gives 0 instead of a division by zero.
    nextDPSValue = attackSpeed == 0 ? 0 : info->damage.CombinedValue() / attackSpeed;
    nextHPValue = info->health.CombinedValue();
    nextPowerValue = static_cast<float>(Account().loadout.GetTotalPower());
    // The calls that find 0 or 1 write the numbers directly. Later ones only store the totals for
    // ResolveAnimations.
    if (timesLoaded > 1)
        return;
    timesLoaded++;
    damagePerSecText->SetValue(nextDPSValue);
    maxHPText->SetValue(nextHPValue);
    powerText->SetValue(nextPowerValue);
}

void CVandInventorySpecs::ResolveAnimations() {
    // Old flights end first, because ParticleOnChange takes the label's present parent as the one
    // to return to.
    StopAnimations();
    if (timesLoaded <= 1)
        return;
    ParticleOnChange(damagePerSecText->UpdateValue(nextDPSValue, true), *dpsParticle, *damagePerSecText);
    ParticleOnChange(maxHPText->UpdateValue(nextHPValue, true), *HPParticle, *maxHPText);
    ParticleOnChange(powerText->UpdateValue(nextPowerValue, false), *powerParticle, *powerText);
}

void CVandInventorySpecs::StopAnimations() {
    // The list is emptied before the tweens complete, so the member holds no finished flights
    // afterwards.
    for (Tween& tween : std::exchange(tweens, {}))
        tween.Complete();
}

// Gains float up from their total, losses down.
void CVandInventorySpecs::ParticleOnChange(float diff, Text& label, const CPulsatingNumber& start) {
    // Changes below one whole point get no label, though the number itself is updated.
    if (std::abs(diff) < 1)
        return;
    const float direction = diff < 0 ? -1 : 1;
    const Color color = diff < 0 ? negativeParticle : positiveParticle;
    // Same colour with zero opacity, so the tints below change only the opacity.
    const Color transparent{color.r, color.g, color.b, 0};
    label.SetText(ToText(diff, "+0;-0"));
    label.SetColor(transparent);
    Transform& transform = label.GetTransform();
    const Ref<Transform> oldParent = transform.Parent();
    transform.SetParent(particleParent.Get());
    // The offsets are in canvas units but the positions are in world space. At scale 2, an offset
    // of 20 becomes 40.
    const float scale = Canvas::Of(label)->Root().ScaleFactor();
    const Vec3 from = start.Position() + Vec3{0, direction * particleStartOffset * scale, 0};
    const Vec3 to = start.Position() + Vec3{0, direction * particleEndOffset * scale, 0};
    transform.SetPosition(from);
    Sequence flight;
    // With a duration of 1, the label appears from 0.3 to 0.6, moves from 0.3 to 1.3 and
    // disappears from 1 to 1.3, so movement and fade end together.
    flight.Wait(0.3f)
        .Append(Tweens::Move(&transform, to, particleDuration, Space::World).Ease(EaseKind::OutSine))
        .Insert(0.3f, Tweens::Tint(&label, color, 0.3f))
        .Insert(particleDuration, Tweens::Tint(&label, transparent, 0.3f))
        .OnDone([&label, oldParent, number = Ref<const Component>(&start)] {
            // The label goes back only if its old parent and the number still exist when the
            // flight ends.
            if (oldParent && number)
                label.GetTransform().SetParent(oldParent.Get());
        });
    tweens.push_back(flight);
}
