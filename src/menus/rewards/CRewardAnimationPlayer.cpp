#include "menus/rewards/CRewardAnimationPlayer.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUILoadingScreen.h"
#include "data/ids/ECurrencyType.h"
#include "menus/crates/CChestOpenMenu.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CStatusBar.h"
#include "menus/wheel/CLuckyWheelMenu.h"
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
    auto* wheel = Menu().GetMenu<CLuckyWheelMenu>();
    if (wheel)
        wheel->IncreaseAvailableSpins(amount);
    else
        Account().Add(ECurrencyType::WheelSpins, amount);
    CVandParticlesModule *flying = Module(EParticlesModuleID::LuckyWheels),
                         *water = Module(EParticlesModuleID::HolyWater);
    if (flying && water)
        flying->SetEnd(wheel && wheel->IsOpened() ? nullptr : water->End());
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
constexpr float blends = 0.3f, longestDark = 0.5f, longestWait = 20; // seconds
constexpr int blendOrder = 100;

CMenuManagerPersistent& Covers() { return CBaseGame::Instance()->PersistentMenuManager(); }

// Hides how the menu and the crate's page take turns. It lifts whatever ends the show.
class Curtain {
public:
    ~Curtain() { Lift(); }
    Routine Fall() {
        co_await Until([this] { return !cover || !cover->IsActive(); }); // it still lifts after the crate before
        if (!cover)
            co_return;
        isDown = true;
        co_await cover->Blend(blends, 0, nullptr, nullptr, blendOrder, false, false);
    }
    void Lift() {
        if (std::exchange(isDown, false) && cover)
            cover->DoBlendOut(blends, nullptr, false);
    }

private:
    Ref<UICFullscreenBlend> cover = Covers().FullscreenBlend();
    bool isDown = false;
};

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

Routine WaitFor(Ref<CChestOpenMenu> menu, EMenuState state) {
    const float asked = Time::RealSinceStart();
    co_await Until([&] { return !menu || menu->MenuState() == state || Time::RealSinceStart() - asked > longestWait; });
}

// The stage stands long before the first crate, unless it has yet to be fetched.
Routine Prepare(Ref<CChestOpenMenu> menu) {
    if (menu)
        menu->InitScene();
    const float begun = Time::RealSinceStart();
    auto isOver = [&](float patience) {
        return !menu || menu->IsReady() || menu->HasFailed() || Time::RealSinceStart() - begun > patience;
    };
    co_await Until([&] { return isOver(longestDark); });
    CUILoadingScreen& loading = *Covers().LoadingScreen();
    if (!isOver(longestWait) && !loading.IsActive())
        loading.Init(nullptr, true);
    co_await Until([&] { return isOver(longestWait); });
    loading.SetActive(false);
}

// The whole show, as long as nothing stops it.
Routine Show(CRewardAnimationPlayer::Crate crate, Ref<CChestOpenMenu> menu) {
    Hold fingers;
    Curtain curtain;
    co_await curtain.Fall();
    co_await Prepare(menu);
    if (!menu || !menu->IsReady())
        co_return;
    Menu().MainMenuManager()->OpenMenu(EMenuMain::ChestOpening, nullptr, nullptr, true);
    co_await WaitFor(menu, EMenuState::Opened);
    if (!menu || menu->MenuState() != EMenuState::Opened)
        co_return;
    fingers.Set(false); // also when others hold it: they wait for the crate
    menu->StartOpening(crate);
    curtain.Lift();
    co_await Until([&] { return !menu || menu->IsFinished(); });
    fingers.Set(true);
    co_await curtain.Fall();
    Menu().MainMenuManager()->CloseMenu(EMenuMain::ChestOpening);
    co_await WaitFor(menu, EMenuState::Closed);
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
