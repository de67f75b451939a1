/*
 * Credits rewards to the account and shows them. Currencies are added and sent flying as particles
 * without waiting for their arrival. A crate is opened in its own menu behind a screen cover;
 * afterwards its items are credited and its currencies return to the queue as an entry of their
 * own. An opening that breaks off early reaches the same crediting step, while the destructors of
 * the cover and the input block restore the screen and the controls.
 */
#include "menus/rewards/CRewardAnimationPlayer.h"
#include "account/AccountChecks.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUILoadingScreen.h"
#include "data/CResources.h"
#include "data/ids/ECurrencyType.h"
#include "data/records/CConfigCurrency.h"
#include "menus/crates/CChestOpenMenu.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CStatusBar.h"
#include "menus/wheel/CLuckyWheelMenu.h"
#include "net/records/Currencies.h"
#include "platform/render/Sprite.h"
#include "platform/scene/Time.h"
#include "ui/widgets/CClickBlocker.h"
#include "ui/widgets/CVandParticles.h"
#include "ui/widgets/CVandParticlesModule.h"
#include "ui/widgets/UICFullscreenBlend.h"

using Queue = CRewardAnimationQueue;

static CMainMenu& Menu() { return *CMainMenu::Instance(); }

Routine CRewardAnimationPlayer::AnimateReward(Queue::Animation reward) {
    if (auto coins = std::dynamic_pointer_cast<Queue::CCurrencyRewardAnimation>(reward))
        co_await AnimateCoins(coins);
    else if (auto crate = std::dynamic_pointer_cast<Queue::CChestRewardAnimation>(reward))
        co_await AnimateChest(crate);
}

// --- Currencies ------------------------------------------------------------------------------------------------------

static void GiveSpins(int amount) {
    auto* wheel = Menu().GetMenu<CLuckyWheelMenu>();
    // The spins are handed to the wheel's menu or to the account, not to both, or they would count
    // twice.
    if (wheel)
        wheel->IncreaseAvailableSpins(amount);
    else
        Account().Add(ECurrencyType::WheelSpins, amount);
    CVandParticlesModule *flying = Menu().Particles(EParticlesModuleID::LuckyWheels),
                         *holyWater = Menu().Particles(EParticlesModuleID::HolyWater);
    // Give calls this before it emits, so the particles already have their target: the end point
    // of the holy water while the wheel is closed.
    if (flying && holyWater)
        flying->SetEnd(wheel && wheel->IsOpened() ? nullptr : holyWater->End());
}

// Currencies without particles of their own use those of items.
static CVandParticlesModule* PrepareFlight(ECurrencyType currency) {
    if (currency == ECurrencyType::HolyWater)
        return Menu().Particles(EParticlesModuleID::HolyWater);
    if (currency == ECurrencyType::WheelSpins)
        return Menu().Particles(EParticlesModuleID::LuckyWheels);
    CVandParticlesModule* particles = Menu().Particles(EParticlesModuleID::Items);
    if (particles)
        particles->SetSprite(CResources::GetCurrency(currency)->Icon.Get(), false, false);
    return particles;
}

static void Give(ECurrencyType currency, int amount, ECurrencyModificationSource source, Transform* start) {
    // The status bar takes over the whole job for its currencies, so nothing may be added to the
    // account here as well.
    if (CStatusBar* statusBar = Menu().StatusBar(); statusBar && IsInStatusBar(currency))
        return statusBar->Increase(currency, amount, source, start);
    if (currency == ECurrencyType::WheelSpins)
        GiveSpins(amount);
    else
        Account().Add(currency, amount);
    // A negative amount is still booked above but has no flight: -50 changes the balance and emits
    // nothing.
    if (CVandParticlesModule* flight = amount > 0 ? PrepareFlight(currency) : nullptr) {
        flight->SetStart(start);
        const bool isItem = flight->ModuleId() == EParticlesModuleID::Items;
        // Holy water and spins emit one particle per unit, so 12 spins give 12. For items
        // GetItemParticleAmount decides the number.
        flight->Emit(isItem ? CVandParticles::GetItemParticleAmount(amount) : amount);
    }
}

Routine CRewardAnimationPlayer::AnimateCoins(Coins reward) {
    // Each entry of the table names the field of the reward that holds its currency. An amount in
    // a field outside the table is not credited here.
    for (const SCurrency& one : Currencies())
        if (const int amount = reward->reward.*one.reward; amount != 0)
            Give(one.id, amount, reward->modificationSource, reward->starts.currencies[one.id].Get());
    reward->Start();
    co_await NextFrame();
    reward->End();
}

// --- Crates ----------------------------------------------------------------------------------------------------------

static void QueueCoinsOf(const Queue::CChestRewardAnimation& crate, bool isBonusClaimed) {
    // Works on a copy, since the additions below must not change the crate's own reward.
    CTransportRewardData coins = crate.reward;
    // With premium, 20 hard currency and 5 from the golden safe are paid as 25.
    if (Account().battlePass.PremiumEnabled())
        coins.hardCurrency += coins.goldenSafeCurrency;
    // The bonus item joins the list because the constructor of the currency entry adds up the soft
    // currency of all listed items.
    if (isBonusClaimed && coins.bonusItem)
        coins.rewards.push_back(*coins.bonusItem);
    // Passed as the end action, so the tutorial goes on only after the coins were credited. The
    // state is checked at that moment, not when the entry is queued.
    auto goOn = [] {
        CTutorialMenuController* tutorial = Menu().TutorialController();
        if (!tutorial || Account().tutorialState != ETutorialState::MenuChestPhaseCompleted || Account().IsResolving())
            return;
        tutorial->StartTutorial();
        tutorial->CanContinue(true, 0, ETutorialState::MenuChestPhaseCompleted);
    };
    // The queue is still busy with the crate, so this entry waits until the crate has ended and
    // earlier entries have had their turn.
    Menu().RewardAnimationQueue()->Add<Queue::CCurrencyRewardAnimation>(
        std::move(coins), SRewardStarts(), crate.currencyModificationSource, nullptr, goOn);
}

namespace {
constexpr float fadeTime = 0.3f, loadingScreenDelay = 0.5f, timeout = 20; // seconds
constexpr int coverOrder = 100;

CMenuManagerPersistent& Covers() { return CBaseGame::Instance()->PersistentMenuManager(); }

// Covers the screen while the menu changes to the crate and back. Uncovers it in any case at the end.
class ScreenCover {
public:
    ~ScreenCover() { FadeOut(); }
    Routine FadeIn() {
        if (cover && cover->IsActive()) // it may still fade after the last crate
            co_await Until([this] { return !cover || !cover->IsActive(); });
        if (!cover)
            co_return;
        // Set before the blend, so that the destructor also uncovers the screen if the routine
        // ends halfway through it.
        isShown = true;
        co_await cover->Blend(fadeTime, 0, nullptr, nullptr, coverOrder, false, false);
    }
    void FadeOut() {
        // The exchange makes a second call harmless: after an explicit FadeOut the destructor does
        // nothing, nor does it if the cover was never shown.
        if (std::exchange(isShown, false) && cover)
            cover->DoBlendOut(fadeTime, nullptr, false);
    }

private:
    Ref<UICFullscreenBlend> cover = Covers().FullscreenBlend();
    bool isShown = false;
};

// Decides about the menu's input until the crate is closed, whatever ends or begins below it meanwhile.
class InputBlock {
public:
    ~InputBlock() { Set({}); }
    // True blocks the input, false lets it through, and an empty value gives up the override.
    void Set(std::optional<bool> state) {
        if (blocker)
            blocker->Override(state);
    }

private:
    Ref<CClickBlocker> blocker = Menu().ClickBlocker();
};

Routine WaitFor(Ref<CChestOpenMenu> menu, EMenuState state) {
    const double start = Time::ForegroundSinceStart();
    // Also ends after the timeout or when the menu is gone, so callers that depend on the state
    // must check it afterwards.
    co_await Until(
        [&] { return !menu || menu->MenuState() == state || Time::ForegroundSinceStart() - start > timeout; });
}

// Normally the scene was loaded long before.
Routine Prepare(Ref<CChestOpenMenu> menu) {
    if (menu)
        menu->InitScene();
    const double start = Time::ForegroundSinceStart();
    // Both limits count from the same start: the loading screen appears after 0.5 seconds, and
    // waiting ends 20 seconds after the start, not 20.5. A scene ready after 0.3 seconds never
    // brings up the loading screen. Failure ends the wait as well, which is why Show asks
    // IsReady() again.
    auto isOver = [&](float limit) {
        return !menu || menu->IsReady() || menu->HasFailed() || Time::ForegroundSinceStart() - start > limit;
    };
    co_await Until([&] { return isOver(loadingScreenDelay); });
    CUILoadingScreen& loading = *Covers().LoadingScreen();
    if (!isOver(timeout) && !loading.IsActive())
        loading.Init(nullptr, true);
    co_await Until([&] { return isOver(timeout); });
    loading.SetActive(false);
}

// The whole opening, unless something interrupts it.
Routine Show(CRewardAnimationPlayer::Crate crate, Ref<CChestOpenMenu> menu) {
    // Declared before the cover and therefore destroyed after it: on every exit the screen starts
    // to clear before the input is released.
    InputBlock inputBlock;
    inputBlock.Set(true);
    ScreenCover screenCover;
    co_await Menu().WaitForTurn(ETurn::Crate);
    co_await screenCover.FadeIn();
    co_await Prepare(menu);
    if (!menu || !menu->IsReady())
        co_return;
    Menu().MainMenuManager()->ReplaceMenu(EMenuMain::ChestOpening);
    co_await WaitFor(menu, EMenuState::Opened);
    if (!menu || menu->MenuState() != EMenuState::Opened)
        co_return;
    // The player gets control only for the opening itself. StartOpening precedes FadeOut, so the
    // crate is already set up when the cover starts to lift.
    inputBlock.Set(false);
    menu->StartOpening(crate);
    screenCover.FadeOut();
    co_await Until([&] { return !menu || menu->IsFinished(); });
    inputBlock.Set(true);
    // The menu changes back behind the cover, which its destructor removes once the menu is closed
    // or the wait has timed out.
    co_await screenCover.FadeIn();
    Menu().MainMenuManager()->CloseMenu(EMenuMain::ChestOpening);
    co_await WaitFor(menu, EMenuState::Closed);
}
} // namespace

// Credits the crate exactly once, whatever ends its opening.
Routine CRewardAnimationPlayer::AnimateChest(Crate reward) {
    CMainMenuManager* menus = Menu().MainMenuManager();
    const Ref<CChestOpenMenu> menu = menus && menus->HasMenu(EMenuMain::ChestOpening)
                                         ? dynamic_cast<CChestOpenMenu*>(menus->GetMenu(EMenuMain::ChestOpening))
                                         : nullptr;
    reward->Start();
    if (menu)
        co_await Show(reward, menu);
    // Exactly one branch credits the items. If the menu has shown this crate, it hands out what is
    // left; if it was missing, failed to load or timed out, the parts are added here directly.
    if (menu && menu->HasShown(*reward))
        menu->GiveRemaining();
    else
        for (const CTransportRewardItem& item : reward->reward.rewards)
            Account().items.AddItem(item.itemId, item.transportItemReward.addedParts);
    QueueCoinsOf(*reward, menu && menu->BonusClaimed());
    co_await NextFrame();
    // Comes after the items were credited and the coins queued, so the crate's end action finds
    // both done.
    reward->End();
    Menu().ShowOfferAfterCrate();
    co_await NextFrame();
}
