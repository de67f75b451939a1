/*
 * Plays rewards one after another. Add appends an entry and starts Play if it is idle, and Play
 * passes each entry to the callback from Init until nothing is left. An entry whose callback
 * throws is logged and ended, so those behind it still get their turn. Boosters bypass the queue:
 * they are credited immediately, and only their particles are spread over time.
 */
#include "menus/rewards/CRewardAnimationQueue.h"
#include "account/CLocalUserInfo.h"
#include "data/CResources.h"
#include "data/records/CConfigBooster.h"
#include "menus/main/CMainMenu.h"
#include "net/records/CTransportReward.h"
#include "platform/core/Log.h"
#include "ui/widgets/CVandParticlesModule.h"
#include <algorithm>

DESCRIBE(CRewardAnimationQueue, CExtendedBehaviour)
END

constexpr float pauseAfterCoins = 0.2f, betweenBoosters = 0.1f; // seconds

CRewardAnimationQueue::CCurrencyRewardAnimation::CCurrencyRewardAnimation(CTransportRewardData newReward,
                                                                          SRewardStarts starts,
                                                                          ECurrencyModificationSource source,
                                                                          Action onStart, Action onEnd)
    : CRewardAnimationBase(ERewardVisualId::CurrencyGain, std::move(onStart), std::move(onEnd)),
      reward(std::move(newReward)), starts(std::move(starts)), modificationSource(source) {
    // Coins inside items are added to the total, so 100 with two items of 20 and 30 becomes 150.
    // The coins of a crate's items are paid this way too.
    for (const CTransportRewardItem& item : reward.rewards)
        reward.softCurrency += item.transportItemReward.softCurrency;
}

CRewardAnimationQueue::CChestRewardAnimation::CChestRewardAnimation(const CTransportReward& crate,
                                                                    ECurrencyModificationSource source, Action onEnd)
    : CRewardAnimationBase(crate.rewardVisualVisual, nullptr, std::move(onEnd)), reward(crate.reward),
      currencyModificationSource(source) {}

void CRewardAnimationQueue::Init(std::function<Routine(Animation)> newAnimationCallback, Action onQueueFinished) {
    // Entries still waiting are dropped without their End(), so this belongs before the first Add.
    toAnimateQueue.clear();
    isRunning = false;
    animationCallback = std::move(newAnimationCallback);
    onFinished = std::move(onQueueFinished);
}

void CRewardAnimationQueue::Add(Animation data) {
    Require(animationCallback != nullptr, "Queue was not initialized");
    toAnimateQueue.push_back(std::move(data));
    // An entry added during playback, such as the coins of a crate, is picked up by the loop
    // already running.
    if (!isRunning)
        StartRoutine(Play());
}

bool CRewardAnimationQueue::IsEmpty() {
    // Null entries are removed only once they reach the front. Play relies on this: after a false
    // result the front is a real reward.
    while (!toAnimateQueue.empty() && !toAnimateQueue.front())
        toAnimateQueue.pop_front();
    return toAnimateQueue.empty();
}

static bool IsChest(const CRewardAnimationQueue::Animation& animation) {
    return dynamic_cast<CRewardAnimationQueue::CChestRewardAnimation*>(animation.get());
}

bool CRewardAnimationQueue::HoldsCrate() const {
    // The entry being played has already left the queue, so the flag stands in for it. The flag
    // keeps its last value when the loop ends and counts only together with isRunning.
    return (isRunning && isOpeningCrate) || std::ranges::any_of(toAnimateQueue, IsChest);
}

int CRewardAnimationQueue::SpinsWaiting() const {
    int spins = 0;
    // Covers only entries that have not begun: with 5 and 10 spins waiting the result is 15,
    // whatever the current entry brings.
    for (const Animation& animation : toAnimateQueue)
        if (const auto* coins = dynamic_cast<CCurrencyRewardAnimation*>(animation.get()))
            spins += coins->reward.luckyWheelSpins;
    return spins;
}

Routine CRewardAnimationQueue::Play() {
    isRunning = true;
    while (!IsEmpty()) {
        // Taken out before the wait, because other code may add entries meanwhile. The local
        // pointer keeps the reward alive until it has been played.
        const Animation animation = std::move(toAnimateQueue.front());
        toAnimateQueue.pop_front();
        isOpeningCrate = IsChest(animation);
        co_await PlayOne(animation);
        const auto* coins = dynamic_cast<CCurrencyRewardAnimation*>(animation.get());
        // Only gold, silver or energy earn a pause. After a crate or an entry with nothing but
        // spins the next one follows directly.
        if (coins && (coins->GetGold() != 0 || coins->GetSilver() != 0 || coins->GetEnergy() != 0))
            co_await Seconds(pauseAfterCoins);
    }
    // Cleared before the callback, so that a reward added from within it starts a new loop.
    isRunning = false;
    if (onFinished)
        onFinished();
}

// A reward that can't be shown still ends: this confirms it to the server, and the next one can start.
Routine CRewardAnimationQueue::PlayOne(Animation animation) {
    try {
        co_await animationCallback(animation);
        // Skips the End() below, since AnimateCoins and AnimateChest have called it themselves.
        co_return;
    } catch (const std::exception& error) {
        Log::Error(std::string("A reward could not be shown: ") + error.what(), this);
    }
    // Guarded separately, because End() may throw too and would otherwise stop the whole loop with
    // rewards still waiting.
    try {
        animation->End();
    } catch (const std::exception& error) {
        Log::Error(std::string("A reward could not be confirmed: ") + error.what(), this);
    }
}

// --- Boosters --------------------------------------------------------------------------------------------------------

void CRewardAnimationQueue::AnimateBoosterParticles(const std::vector<EBoosterId>& boosters, Transform* start) {
    std::vector<std::pair<EBoosterId, int>> counts;
    for (EBoosterId booster : boosters) {
        // Equal boosters share one emission: kinds 1, 2, 1 become two of kind 1, then one of kind
        // 2.
        if (auto* known = FindIn(counts, booster, &std::pair<EBoosterId, int>::first))
            known->second++;
        else
            counts.emplace_back(booster, 1);
        // Credited before any particle flies, so the boosters don't depend on the routine below.
        Account().boosters.AddBooster(booster, false);
    }
    StartRoutine(EmitBoosters(std::move(counts), start));
}

// Takes its arguments by value, because it goes on after the caller has returned.
Routine CRewardAnimationQueue::EmitBoosters(std::vector<std::pair<EBoosterId, int>> counts, Ref<Transform> start) {
    const Ref<CVandParticlesModule> particles = CMainMenu::Instance()->Particles(EParticlesModuleID::Items);
    for (const auto& [id, count] : counts) {
        const CConfigBooster* look = CResources::GetBooster(id);
        // Without particles or a known look only the display is skipped.
        if (particles && look) {
            particles->SetStart(start.Get());
            particles->SetSprite(look->SmallIcon.Get(), false, false);
            particles->Emit(count, 0); // at once: the next kind would have to wait for the end of this emission
        }
        co_await Seconds(betweenBoosters);
    }
}
