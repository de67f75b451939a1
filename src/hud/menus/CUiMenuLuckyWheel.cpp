/*
 * Fills a wheel with rewards, fixes the winner, turns the wheel to it and pays. GenerateContent
 * sets rewardElement and rewardPosition before anything moves; StartWheelTurn then runs
 * DoWheelTurn, which spins, pays and either queues the closing of the menu or lets RefreshRewards
 * lay out a second set for an ad. isPaid keeps a spin from paying twice, because CollectReward may
 * pay it early. isSpinning holds the menu open and is passed on to the elements, which come from
 * two pools and go back through Reset.
 */
#include "hud/menus/CUiMenuLuckyWheel.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "app/IBattleHost.h"
#include "app/menus/CUiSimpleTooltip.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/ids/EChapterId.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/CUiHud.h"
#include "hud/menus/AbilityTooltip.h"
#include "hud/menus/CUiMenuLuckyWheelElementBase.h"
#include "hud/menus/WheelRules.h"
#include "platform/animation/Animator.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include "platform/scene/Time.h"
#include "platform/ui/Image.h"
#include "platform/ui/Tweens.h"
#include "run/CAbilityGenerator.h"
#include "run/CPlayerInfo.h"
#include "services/CSoundEngine.h"
#include "services/EAdSources.h"
#include "services/ECurrencyModificationSource.h"
#include "services/UiSounds.h"
#include "ui/widgets/CUiSheetParticleModule.h"

DESCRIBE(CUiMenuLuckyWheel, CMenuIngameBase)
    FIELDS(wheel, wheelPoints, wheelBgHighlight, currencyElementTemplate, abilityElementTemplate, whelRotationCurve,
           sheetHardCurrency, sheetSoftCurrency, softCurrencySheetTargetPos, buttonCanvasGroup, backButtonAnimator,
           spinAgainAnimator, wonAbility)
    ATTRIBUTES(NEEDED(wheel, currencyElementTemplate, abilityElementTemplate, sheetHardCurrency, sheetSoftCurrency,
                      softCurrencySheetTargetPos, buttonCanvasGroup, backButtonAnimator, spinAgainAnimator, wonAbility))
    HANDLERS(OnButtonBackClick, OnButtonSpinAgainClick)
END

namespace {
constexpr uint32_t spinSound = 598796463, spinDuration = 389822240;
constexpr int SPIN_BUTTON_ANIM = Hash("SpinAgainAnim"), BACK_BUTTON_ANIM = Hash("BackAnim");
constexpr int maxFlyingCoins = 30;
constexpr float coinsArrive = 0.45f;
} // namespace

// --- Rewards ---------------------------------------------------------------------------------------------------------

void CUiMenuLuckyWheel::CElementsPool::Init(CUiMenuLuckyWheelElementBase& original, int preloaded) {
    elementTemplate = &original;
    for (int i = 0; i < preloaded; i++)
        Return(Instantiate(&original, original.GetTransform().Parent()));
    // The original serves only as a model and never enters the queue, so it is hidden once the
    // first copies exist.
    original.GetObject().SetActive(false);
}

CUiMenuLuckyWheelElementBase* CUiMenuLuckyWheel::CElementsPool::Get() {
    CUiMenuLuckyWheelElementBase* element = nullptr;
    if (queue.empty()) {
        element = Instantiate(elementTemplate.Get(), elementTemplate->GetTransform().Parent());
    } else {
        element = queue.front().Get();
        queue.pop_front();
    }
    // Return has switched off the queued elements, and a copy of the hidden original starts hidden
    // as well.
    element->GetObject().SetActive(true);
    return element;
}

void CUiMenuLuckyWheel::CElementsPool::Return(CUiMenuLuckyWheelElementBase* element) {
    element->GetObject().SetActive(false);
    // The element keeps its old parent and reward until its next Init. It joins the back of the
    // queue, so the one that has waited longest is used first.
    queue.emplace_back(element);
}

CMenuBase& CUiMenuLuckyWheel::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    currenciesPool.Init(*currencyElementTemplate, 5);
    abilitiesPool.Init(*abilityElementTemplate, 3);
    sheetHardCurrency->Init();
    sheetSoftCurrency->Init();
    wonAbility->Init();
    return CMenuIngameBase::Init(manager, isResourceMenu);
}

void CUiMenuLuckyWheel::InitWheel(std::vector<SLuckyWheelReward> newRewards, std::function<void()> onComplete,
                                  bool turnWheel, bool isReroll) {
    onDismish = std::move(onComplete);
    // Has to come before GenerateContent: Reset finds the pool of an element through the reward it
    // still carries.
    Reset();
    rewards = std::move(newRewards);
    // Silver is adjusted to the chapter once, before the elements copy their rewards, so the
    // amount shown is also the amount paid.
    for (SLuckyWheelReward& reward : rewards)
        if (reward.softCurrency)
            reward.softCurrency =
                CConfigStaticBasicValues::GetBalancedSoftCurrency(Level().ChapterId(), *reward.softCurrency);
    GenerateContent(isReroll);
    // rewardElement is null if GenerateContent refused the rewards. Then nothing spins, and
    // MenuOpenEnd closes the menu. Otherwise an active menu turns at once and a hidden one waits
    // for MenuOpenStart.
    spinsWhenOpen = turnWheel && rewardElement;
    if (spinsWhenOpen && IsActive())
        StartWheelTurn();
}

// Depends only on whether an ability is set, so an element goes back to the pool it came from as
// long as its reward is unchanged.
CUiMenuLuckyWheel::CElementsPool& CUiMenuLuckyWheel::PoolOf(const SLuckyWheelReward& reward) {
    return reward.ability ? abilitiesPool : currenciesPool;
}

void CUiMenuLuckyWheel::Reset() {
    for (auto& element : activeElements)
        PoolOf(element->Reward()).Return(element.Get());
    activeElements.clear();
    rewardElement = nullptr;
}

void CUiMenuLuckyWheel::GenerateContent(bool isReroll) {
    // Each reward needs a point of its own. On a mismatch the wheel stays empty, since Reset has
    // already taken the old elements away.
    if (rewards.size() != wheelPoints.size())
        return Log::Error("Nevhodny pocet polozek", this);
    // degrees drives the animation and field picks the paid element, so both must come from the
    // same roll.
    WheelRules::SStop stop = WheelRules::Roll(isReroll, BattleHost().PlayerLevel());
    rewardPosition = stop.degrees;
    // A reroll keeps currentAngle, because the wheel still stands where the last spin left it.
    if (!isReroll)
        currentAngle = 0;
    for (size_t i = 0; i < rewards.size(); i++) {
        CUiMenuLuckyWheelElementBase* element = PoolOf(rewards[i]).Get();
        Tweens::Tint(wheelBgHighlight[i].Get(), rewards[i].bgColor, isReroll ? 0.2f : 0).RealTime();
        element->Init(rewards[i], *wheelPoints[i]);
        activeElements.emplace_back(element);
    }
    // The elements were added in the order of the rewards, so field 2 is the element of
    // rewards[2].
    rewardElement = activeElements[static_cast<size_t>(stop.field)];
}

// --- Spin ------------------------------------------------------------------------------------------------------------

void CUiMenuLuckyWheel::SetSpinning(bool state) {
    isSpinning = state;
    for (auto& element : activeElements)
        element->OnSpinning(state);
}

// Needs a rewardElement. Clearing isPaid allows one payment for the new spin, and isSpinning is
// set before the routine starts, so CollectReward works from the first frame.
void CUiMenuLuckyWheel::StartWheelTurn() {
    spinsWhenOpen = isPaid = false;
    Run().SetLuckyWheelsSpun(Level().LuckyWheelsSeen); // a resumed run has no wheel: one not reached doesn't count
    SetSpinning(true);
    StartRoutine(DoWheelTurn(rewardPosition));
}

Routine CUiMenuLuckyWheel::DoWheelTurn(float degreesToRotate) {
    co_await DoSpin(degreesToRotate);
    rewardElement->DoPulse();
    if (const std::optional<EAbilityId> ability = rewardElement->Reward().ability) {
        if (again.IsDecided()) // the menu closes soon
            BattleHost().ShowTooltip(AbilityMessage(*ability));
        else
            wonAbility->SetText(AbilityMessage(*ability));
    }
    CSoundEngine::PlaySound(UiSounds::won, &GetObject());
    co_await RealSeconds(0.5f);
    // If CollectReward has paid in the meantime, this only shows the coins.
    AddRewardToPlayer(*rewardElement);
    co_await RealSeconds(0.75f);
    // Only the menu's own flag falls here, which ends IsHeld. The elements still count as
    // spinning, so their info buttons don't react while the menu closes or the rewards are
    // exchanged.
    isSpinning = false;
    if (again.IsDecided()) {
        QueuCloseThisMenu();
        co_return;
    }
    for (auto& element : activeElements)
        element->DoScale();
    // RefreshRewards puts these elements back into their pools, so without the wait they would
    // vanish before they could shrink.
    co_await RealSeconds(0.3f);
    RefreshRewards();
    // Follows RefreshRewards so that it reaches the elements now on the wheel; recycled ones still
    // carry true from the spin.
    SetSpinning(false);
}

Routine CUiMenuLuckyWheel::DoSpin(float degrees) {
    float duration = Random::Range(3.0f, 3.6f);
    // Only the part within a full circle is kept: after a turn to 1125 degrees currentAngle is 45,
    // which looks the same, and the next spin starts there without a jump.
    const float from = std::exchange(currentAngle, std::fmod(degrees, 360.0f));
    // Set before the sound starts, so the sound knows the random duration from its beginning.
    CSoundEngine::SetRTPCValue(spinDuration, duration);
    CSoundEngine::PlaySound(spinSound, &GetObject());
    for (float time = 0; time < duration;) {
        time += Time::RealDelta();
        wheel->SetLocalEuler({0, 0, -Lerp(from, degrees, whelRotationCurve.Evaluate(time / duration))});
        co_await NextFrame();
    }
    // The last frame usually passes the duration, so the final angle is set exactly and doesn't
    // depend on the end of the curve.
    wheel->SetLocalEuler({0, 0, -degrees});
}

void CUiMenuLuckyWheel::GiveReward(const SLuckyWheelReward& reward) {
    // CollectReward and the end of the spin both come here; whichever is second pays nothing.
    if (std::exchange(isPaid, true))
        return;
    // An ability ends the payment, so amounts of silver or gold in the same reward aren't looked
    // at.
    if (reward.ability)
        return Game().PlayerReference().Player->AddAbility(*reward.ability);
    if (int silver = reward.softCurrency.value_or(0); silver > 0) {
        // The HUD, if there is one, takes over the silver and adds it with a delay; without it the
        // run gets the silver directly.
        if (CUiHud* hud = Game().Hud())
            hud->AddCoinsLater(silver, coinsArrive);
        else
            Run().AddSoftCurrency(silver, true);
    }
    if (int gold = reward.hardCurrency.value_or(0); gold > 0) {
        // Gold is booked twice on purpose: with the host, whose balance the menus read, and in the
        // record of this run.
        BattleHost().AddGold(gold, ECurrencyModificationSource::IngameLuckyWheelReward);
        Run().AddHardCurrency(gold);
    }
}

void CUiMenuLuckyWheel::AddRewardToPlayer(const CUiMenuLuckyWheelElementBase& newReward) {
    const SLuckyWheelReward& reward = newReward.Reward();
    GiveReward(reward);
    const Vec3 field = newReward.Position();
    auto fly = [&](CUiSheetParticleModule& coins, int amount, Vec3 target) {
        if (amount <= 0)
            return;
        // The limit applies to the coins drawn, not to the sum: 250 silver emits 30 coins, and the
        // full 250 is still passed along.
        coins.Emit(std::min(amount, maxFlyingCoins), 0.1f, field, target, amount);
        CSoundEngine::PlaySound(UiSounds::gain, &GetObject());
    };
    fly(*sheetSoftCurrency, reward.softCurrency.value_or(0), softCurrencySheetTargetPos->Position());
    fly(*sheetHardCurrency, reward.hardCurrency.value_or(0), field); // a run shows no gold counter
}

// The result is known before the wheel turns. The run is saved next, and a resumed run has no wheel.
void CUiMenuLuckyWheel::CollectReward() {
    if (isSpinning)
        GiveReward(rewardElement->Reward());
}

// --- Another spin for an ad ------------------------------------------------------------------------------------------

void CUiMenuLuckyWheel::RefreshRewards() {
    buttonCanvasGroup->SetActive(true);
    taps.OnOffered(); // the player may have tapped during the spin
    spinAgainAnimator->Play(SPIN_BUTTON_ANIM);
    backButtonAnimator->Play(BACK_BUTTON_ANIM);
    // Asks for a single ability. If the generator has none, the rewards are built from an empty
    // optional.
    auto offer =
        Game().AbilityGenerator().GetAbilitiesPriorityBased(1, EAbilityDropSource::LevelUp,
                                                            EChapterId::Tutorial, // abilities that new players have
                                                            ERandomType::Ability, true);
    // onDismish is moved into the parameter and InitWheel moves it back, so the callback survives
    // the new set. turnWheel is false: the result rolled now waits until the ad has been watched.
    InitWheel(WheelRules::AdRewards(offer.chosenAbilities.empty() ? std::nullopt
                                                                  : std::optional(offer.chosenAbilities.front())),
              std::move(onDismish), false, true);
    for (auto& element : activeElements) {
        // Init has just restored the full scale, so Grow has to come after it to start from zero.
        element->Grow();
        element->DoPulse();
    }
}

void CUiMenuLuckyWheel::OnButtonSpinAgainClick() {
    if (isSpinning || taps.AreRepeated())
        return;
    // The callback turns the wheel to the position that RefreshRewards has already rolled. The
    // buttons are hidden first, as DoWheelTurn closes the menu after this spin.
    if (again.Ask(*this, EAdSources::IngameLuckyWheel, [this] {
            buttonCanvasGroup->SetActive(false);
            StartWheelTurn();
        }))
        CSoundEngine::PlaySound(UiSounds::press, &GetObject());
}

EMenuResult CUiMenuLuckyWheel::CanCloseByEscape() { return IsHeld() ? EMenuResult::Denied : EMenuResult::Success; }

void CUiMenuLuckyWheel::OnButtonBackClick() {
    if (IsHeld())
        return;
    CSoundEngine::PlaySound(UiSounds::press, &GetObject());
    QueuCloseThisMenu();
}

// --- Opening and closing ---------------------------------------------------------------------------------------------

void CUiMenuLuckyWheel::MenuOpenStart() {
    CMenuIngameBase::MenuOpenStart();
    // Comes before StartWheelTurn, whose routine asks again.IsDecided() to choose between closing
    // and a new offer.
    again.Begin();
    buttonCanvasGroup->SetActive(false);
    if (spinsWhenOpen) // a hidden menu can't run the animation
        StartWheelTurn();
}

void CUiMenuLuckyWheel::MenuOpenEnd() {
    CMenuIngameBase::MenuOpenEnd();
    if (!rewardElement) // the field is empty
        QueuCloseThisMenu();
}
