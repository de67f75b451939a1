/*
 * Drives the button of the super item: its charge, its pulse, the remaining time of the effect and
 * its transparency. Init either hides everything or subscribes to the run and the hero. From then
 * on, the charge sets the fill and the pulse, an activation of the item starts the countdown, and
 * each late update fades the button by the distance to the hero. A press is only passed to the
 * input.
 */
#include "hud/CUiSuperItem.h"
#include "agents/actions/CAgentActionActivateSuperItem.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/input/CInput.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemSuper.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/Time.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/PointerTracker.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CUiSuperItem, CExtendedBehaviour)
    FIELDS(icon, durationText, bgImageWithFill, superItemGraphicsWrapper)
    ATTRIBUTES(NEEDED(icon, durationText, bgImageWithFill, superItemGraphicsWrapper))
    HANDLERS(button_UseSuperItem)
END

constexpr float slideSeconds = 0.2f;
constexpr float pulseScale = 1.08f, pulseSeconds = 0.7f;

void CUiSuperItem::Init(EItemId superItemId) {
    durationText->SetText("");
    // Without an item nothing is subscribed, so no event can bring the button back.
    if (superItemId == EItemId::None) {
        SetEnabled(false);
        superItemGraphicsWrapper->SetActive(false);
        return;
    }
    if (auto* config = CResources::GetItemConfig<CConfigItemSuper>(superItemId))
        icon->SetSprite(config->icon.Get());
    Run().OnSuperItemCooldownChanged.Add(Bind<&CUiSuperItem::SetCooldown>(this));
    // The actions belong to the hero, so this has to wait until he spawns.
    Game().PlayerReference().AddOnPlayerInitialSpawn([this](CPlayer& player) {
        player.AgentActionHandler.OnAgentAction.Add(Bind<&CUiSuperItem::OnAgentAction>(this));
    });
    // The event reports only later changes, so the present charge is set here.
    SetCooldown(Run().SuperItemCooldown());
}

void CUiSuperItem::SetCooldown(float charge) {
    // The fill covers the missing part: a charge of 0.25 gives 0.75.
    float missing = 1 - charge;
    Tweens::Kill(bgImageWithFill.Get());
    // A gain in charge slides, from 0.75 to 0.5 for example; a loss, such as from 0 to 1 after
    // use, jumps. The old slide is stopped first, or it would overwrite the new value.
    if (bgImageWithFill->Fill() > missing)
        Tweens::Fill(bgImageWithFill.Get(), missing, slideSeconds).RealTime();
    else
        bgImageWithFill->SetFill(missing);
    SetPulsing(charge >= 1);
}

void CUiSuperItem::SetPulsing(bool state) {
    // The handle of the tween is the state, so repeated calls at full charge don't restart the
    // pulse.
    if (state == pulse.IsRunning())
        return;
    Transform& wrapper = superItemGraphicsWrapper->GetTransform();
    if (state) {
        pulse = Tweens::Scale(&wrapper, {pulseScale, pulseScale, pulseScale}, pulseSeconds)
                    .Loops(-1, LoopKind::Yoyo)
                    .RealTime();
        return;
    }
    pulse.Kill();
    // The tween can stop at any size between 1 and 1.08.
    wrapper.SetLocalScale({1, 1, 1});
}

void CUiSuperItem::OnAgentAction(CAgentAction& action) {
    auto* activation = action.As<CAgentActionActivateSuperItem>();
    if (activation && activation->IsActive())
        PlayDuration(activation->Duration);
}

void CUiSuperItem::PlayDuration(float seconds) {
    // A new activation replaces the running countdown. A duration of 0 clears the label, which the
    // stopped routine would leave as it was.
    StopRoutine(showingDuration);
    if (seconds > 0)
        showingDuration = StartRoutine(DoPlayDuration(seconds));
    else
        durationText->SetText("");
}

// A wait ends with a frame: subtract the delay from the next wait.
Routine CUiSuperItem::DoPlayDuration(float seconds) {
    constexpr float step = 0.1f;
    float late = 0;
    // Counts whole tenths, so rounding errors don't add up: 2.5 seconds give 25 steps, from "2.5s"
    // down to a tenth.
    for (int tenths = RoundHalfEven(seconds * 10.0); tenths > 0;) {
        durationText->SetText(ToText(static_cast<float>(tenths) / 10) + "s");
        // While time is blocked the loop keeps waiting, but the number stands still.
        if (!CBaseGame::Instance()->TimeHandler().IsBlocked())
            tenths--;
        const float wait = step - late;
        const double began = Time::ForegroundSinceStart();
        co_await RealSeconds(wait);
        // If a wait of 0.1 takes 0.117 seconds, the next one is 0.083. The upper limit keeps the
        // next wait from being negative, so a longer stall is not made up for.
        late = std::clamp(static_cast<float>(Time::ForegroundSinceStart() - began) - wait, 0.0f, step);
    }
    durationText->SetText("");
}

// On wide screens, the lower right corner of a room is below the button: make it translucent when the hero is near.
void CUiSuperItem::OnLateUpdate() {
    const CPlayer* player = Game().PlayerReference().Player.Get();
    CanvasGroup* group = CachedCanvasGroup();
    if (!player || !group)
        return;
    const RectTransform& button = RectTransform::On(*this);
    const auto corners = button.Corners();
    const Vec3 way = CurrentBattle::OnScreen(player->Position()) - button.WorldCenter();
    // Distance from the centre of the button to the hero, in widths of the button, so it doesn't
    // depend on the resolution.
    const float widths = Length(Vec2{way.x, way.y}) / (corners[2].x - corners[0].x);
    // At 1.5 widths or more the button is opaque, at 1 width its alpha is 0.5, and from 0.85
    // widths inwards it stays at 0.35.
    group->SetAlpha(std::clamp(widths - 0.5f, 0.35f, 1.0f));
}

bool CUiSuperItem::CanBePressed() const {
    const Vec3 center = RectTransform::Of(&superItemGraphicsWrapper->GetTransform())->WorldCenter();
    // False when something else receives a press at the centre, such as a panel in front.
    return PointerTracker::ReceiverAt({center.x, center.y}) == superItemGraphicsWrapper;
}

// Acts like a key press; the item is not activated here.
void CUiSuperItem::button_UseSuperItem() { CInput::SetKeyDown(EInputKey::UseSuperItem); }
