#include "menus/rewards/CRewardAnimationPlayer.h"
#include "account/CLocalUserInfo.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "ui/widgets/CVandParticles.h"
#include "ui/widgets/CVandParticlesModule.h"

using Queue = CRewardAnimationQueue;

static CMainMenu& Menu() { return *CMainMenu::Instance(); }

Routine CRewardAnimationPlayer::AnimateReward(Queue::Animation pReward) {
    if (auto coins = std::dynamic_pointer_cast<Queue::CCurrencyRewardAnimation>(pReward))
        co_await AnimateCoins(coins);
    else if (auto crate = std::dynamic_pointer_cast<Queue::CChestRewardAnimation>(pReward))
        co_await AnimateChest(crate);
}

// --- Coins -----------------------------------------------------------------------------------------------------------

namespace {
using Flight = std::optional<Queue::CCurrencyParticleVisual>;

Transform* StartOf(const Flight& flight) {
    return flight && flight->Amount > 0 ? flight->StartPosition.Get() : nullptr;
}

CVandParticlesModule* Module(EParticlesModuleID id) {
    CVandParticles* particles = Menu().Particles();
    return particles ? (*particles)[id] : nullptr;
}

void Fly(EParticlesModuleID id, const Flight& flight) {
    CVandParticlesModule* module = Module(id);
    if (!module || !flight || flight->Amount <= 0)
        return;
    module->SetStart(StartOf(flight));
    module->Emit(flight->Amount);
}

void GiveSpins(const Flight& spins) {
    const int amount = Queue::CCurrencyRewardAnimation::Amount(spins);
    if (amount <= 0)
        return;
    Account().luckyWheelRemainingSpins += amount;
    CVandParticlesModule *flying = Module(EParticlesModuleID::LuckyWheels),
                         *water = Module(EParticlesModuleID::HolyWater);
    if (flying && water)
        flying->SetEnd(water->End());
    Fly(EParticlesModuleID::LuckyWheels, spins);
}
} // namespace

Routine CRewardAnimationPlayer::AnimateCoins(Coins pReward) {
    const Queue::CCurrencyRewardAnimation& coins = *pReward;
    if (CStatusBar* purse = Menu().StatusBar()) {
        const int silver = coins.GetSilver(), gold = coins.GetGold(), energy = coins.GetEnergy();
        purse->IncreaseSilver(silver, silver > 0, coins.modificationSource, StartOf(coins.silver));
        purse->IncreaseGold(gold, gold > 0, coins.modificationSource, StartOf(coins.gold));
        purse->IncreaseEnergy(energy, energy > 0, StartOf(coins.energy));
    }
    GiveSpins(coins.luckyWheelSpins);
    Fly(EParticlesModuleID::HolyWater, coins.holyWater);
    Account().SetHolyWater(Account().HolyWater() + coins.Amount(coins.holyWater));
    pReward->Start();
    co_await NextFrame();
    pReward->End();
}

// --- Crates ----------------------------------------------------------------------------------------------------------

static void QueueCoinsOf(const Queue::CChestRewardAnimation& crate, bool isBonusClaimed) {
    int gold = crate.gold, silver = crate.silver;
    if (Account().battlePass.PremiumEnabled())
        gold += crate.goldenSafeGold;
    for (const CTransportRewardItem& item : crate.Items)
        silver += item.transportItemReward.softCurrency;
    if (isBonusClaimed && crate.itemForAd)
        silver += crate.itemForAd->transportItemReward.softCurrency;
    auto goOn = [] {
        CTutorialMenuController* lessons = Menu().TutorialController();
        if (!lessons || Account().tutorialState != ETutorialState::MenuChestPhaseCompleted || Account().IsResolving())
            return;
        lessons->StartTutorial();
        lessons->CanContinue(true, 0, ETutorialState::MenuChestPhaseCompleted);
    };
    using Amount = Queue::CCurrencyParticleVisual;
    Menu().RewardAnimationQueue()->Add<Queue::CCurrencyRewardAnimation>(
        Amount{gold}, Amount{silver}, Amount{crate.energy}, Amount{crate.holyWater}, std::nullopt,
        crate.currencyModificationSource, nullptr, goOn);
}

Routine CRewardAnimationPlayer::AnimateChest(Crate pReward) {
    for (const CTransportRewardItem& item : pReward->Items)
        Account().items.AddItem(item.itemId, item.transportItemReward.addedParts);
    QueueCoinsOf(*pReward, false);
    co_await NextFrame();
    pReward->End();
    Menu().ShowOfferAfterCrate();
    co_await NextFrame();
}
