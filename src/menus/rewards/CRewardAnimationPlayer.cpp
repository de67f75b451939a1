#include "menus/rewards/CRewardAnimationPlayer.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUILoadingScreen.h"
#include "menus/crates/CChestOpenMenu.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CStatusBar.h"
#include "platform/scene/Time.h"
#include "ui/widgets/CClickBlocker.h"
#include "ui/widgets/CVandParticles.h"
#include "ui/widgets/CVandParticlesModule.h"
#include "ui/widgets/UICFullscreenBlend.h"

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

namespace {
constexpr float blends = 0.3f, longestWait = 20; // seconds
constexpr int blendOrder = 100;

CMenuManagerPersistent& Covers() { return CBaseGame::Instance()->PersistentMenuManager(); }

// Runs the call behind a curtain, and goes on while that opens again.
Routine BehindCurtain(std::function<void()> call) {
    UICFullscreenBlend& curtain = *Covers().FullscreenBlend();
    const auto isCovered = std::make_shared<bool>(false);
    const RoutineHandle blend = curtain.StartRoutine(curtain.Blend(
        blends, blends, [isCovered] { *isCovered = true; }, nullptr, blendOrder, false, true));
    const std::function<bool()> isOver = [isCovered, blend] { return *isCovered || !blend.IsRunning(); };
    co_await Until(isOver);
    call();
}

// Keeps fingers away, and leaves the blocker as it was: it is one switch for everybody.
class Hold {
public:
    Hold() : blocker(Menu().ClickBlocker()), wasActive(blocker && blocker->Active()) { Set(true); }
    ~Hold() { Release(); }
    void Release() {
        if (!wasActive)
            Set(false);
        blocker = nullptr;
    }
    void Set(bool state) {
        if (blocker)
            blocker->Enable(state, CClickBlocker::EInputType::None, nullptr);
    }

private:
    Ref<CClickBlocker> blocker;
    bool wasActive;
};

// The whole show, as long as nothing stops it.
Routine Show(CRewardAnimationPlayer::Crate crate, Ref<CChestOpenMenu> menu) {
    Hold fingers;
    co_await BehindCurtain([menu] {
        if (menu)
            menu->InitScene();
    });
    const float begun = Time::RealSinceStart();
    co_await Until(
        [&] { return !menu || menu->IsReady() || menu->HasFailed() || Time::RealSinceStart() - begun > longestWait; });
    if (!menu || !menu->IsReady())
        co_return;
    Covers().LoadingScreen()->SetActive(false);
    Menu().MainMenuManager()->OpenMenu(EMenuMain::ChestOpening, nullptr, nullptr, true);
    const float asked = Time::RealSinceStart();
    co_await Until([&] {
        return !menu || menu->MenuState() == EMenuState::Opened || Time::RealSinceStart() - asked > longestWait;
    });
    if (!menu || menu->MenuState() != EMenuState::Opened)
        co_return;
    fingers.Set(false); // also when others hold it: they wait for the crate
    menu->StartOpening(crate);
    co_await Until([&] { return !menu || menu->IsFinished(); });
    fingers.Set(true);
    co_await BehindCurtain([] { Menu().MainMenuManager()->CloseMenu(EMenuMain::ChestOpening); });
}
} // namespace

// Whatever ends the show, the crate is given, once.
Routine CRewardAnimationPlayer::AnimateChest(Crate pReward) {
    CMainMenuManager* menus = Menu().MainMenuManager();
    const Ref<CChestOpenMenu> menu = menus && menus->HasMenu(EMenuMain::ChestOpening)
                                         ? dynamic_cast<CChestOpenMenu*>(menus->GetMenu(EMenuMain::ChestOpening))
                                         : nullptr;
    pReward->Start();
    if (menu)
        co_await Show(pReward, menu);
    if (menu && menu->HasShown(*pReward))
        menu->GiveRest();
    else
        for (const CTransportRewardItem& item : pReward->Items)
            Account().items.AddItem(item.itemId, item.transportItemReward.addedParts);
    QueueCoinsOf(*pReward, menu && menu->BonusClaimed());
    co_await NextFrame();
    pReward->End();
    Menu().ShowOfferAfterCrate();
    co_await NextFrame();
}
