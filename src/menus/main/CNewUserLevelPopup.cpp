/*
 * Shows the reward for one level, credits it at once and tells the server that the level was seen.
 * SetValues() fills the window, and the button leads to Confirm(), which sends the request, closes
 * the window and credits the reward; the response later replaces the credited points with the
 * server's totals. confirmMutex marks a collected reward, so that MenuCloseEnd() can tell a normal
 * close from an interrupted one. Input is blocked when the window starts to close and is released
 * when the next one opens or nothing more follows.
 */
#include "menus/main/CNewUserLevelPopup.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CAccountRules.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/TutorialSteps.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CStatusBar.h"
#include "menus/map/CMapMenu.h"
#include "menus/map/CStatsBar.h"
#include "menus/rewards/CRewardClaims.h"
#include "net/client/CServerHits.h"
#include "net/hits/CLevelSeenRequest.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include "services/CAnalytics.h"
#include "ui/widgets/CVandParticlesModule.h"

DESCRIBE(CNewUserLevelPopup, CMenuBase)
    FIELDS(claimButton, levelNumber, goldReward, energyReward, skillPointsReward, perkPointsReward, perkReward, window,
           around)
    ATTRIBUTES(
        NEEDED(claimButton, levelNumber, goldReward, energyReward, skillPointsReward, perkPointsReward, perkReward))
END

namespace {
constexpr uint32_t levelSound = 1008418306;
constexpr float flightSeconds = 1;
constexpr const CConfigStaticLevelUpRewards& rewards = CConfigStaticBasicValues::levelUpRewards;

// Does nothing for a count of 0 or if the scene lacks this kind of particles.
void Emit(EParticlesModuleID kind, int count) {
    if (CVandParticlesModule* module = count > 0 ? CMainMenu::Instance()->Particles(kind) : nullptr)
        module->Emit(count);
}
} // namespace

CMenuBase& CNewUserLevelPopup::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    CMenuBase::Init(manager, isResourceMenu);
    CButtonDebugger::OnClickAddListener(claimButton.Get(), Bind<&CNewUserLevelPopup::Confirm>(this));
    // Stored before any closing animation moves the window, which is put back here afterwards.
    originalWindowPosition = window->LocalPosition();
    return *this;
}

void CNewUserLevelPopup::SetValues(int newLastSeenLevel, int level, std::function<void()> newOnFinish) {
    lastSeenLevel = newLastSeenLevel;
    currentLevel = level;
    onFinish = std::move(newOnFinish);
    // Each window shows one level: with a lastSeenLevel of 4 and a currentLevel of 7, this one
    // shows 5.
    const int shown = lastSeenLevel + 1;
    // With 5 levels per perk point, levels 5 and 10 bring one and level 6 doesn't. The first check
    // also prevents a division by zero.
    perkGained = rewards.levelsPerPerkPoint > 0 && shown % rewards.levelsPerPerkPoint == 0;
    // Kept in a field, so that Credit() adds the number that the window has shown, even if the
    // perk is gained in between.
    skillPoints = CAccountRules::GetSkillPointsPerLevel(Account().HasPerk(EPerkId::GoodStudent));
    levelNumber->SetText(ToText(shown));
    goldReward->SetText(Format("+{0}", rewards.goldCoinsPerLevelUp));
    energyReward->SetText(Format("+{0}", rewards.energyPerLevelUp));
    skillPointsReward->SetText(Format("+{0}", skillPoints));
    perkPointsReward->SetText("+1");
    perkReward->GetObject().SetActive(perkGained); // when hidden, the layout closes the gap
}

// --- The window ------------------------------------------------------------------------------------------------------

void CNewUserLevelPopup::MenuOpenStart() {
    CMenuBase::MenuOpenStart();
    confirmMutex = false;       // even if the response for the last level is still pending
    Tweens::Kill(window.Get()); // the window of the last level may still be moving
    for (const Ref<CanvasGroup>& group : around) {
        Tweens::Kill(group.Get());
        group->SetAlpha(1);
    }
    // Ends the block that MenuCloseStart() set for the window of the level before.
    CMainMenu::Instance()->ReleaseInput();
    CMainMenu::Instance()->PlaySound(levelSound);
}

void CNewUserLevelPopup::MenuOpenEnd() {
    CMenuBase::MenuOpenEnd();
    // A click during the opening was only noted by Confirm() and is carried out now. The exchange
    // clears the note, so it counts once.
    if (std::exchange(alreadyClicked, false))
        CTimerExtensionsForBehaviour::Timer(
            *this, [this] { Confirm(); }, 0.01f);
}

void CNewUserLevelPopup::MenuCloseStart() {
    CMenuBase::MenuCloseStart();
    if (const auto* map = CMainMenu::Instance()->GetMenu<CMapMenu>()) // towards the player's avatar
        Tweens::Move(window.Get(), map->TargetOf(map->Stats()->AvatarRect()).Position(), flightSeconds, Space::World);
    // Shrinks the window to nothing, then restores its scale and place for the next level. The
    // callback holds copies and not this popup, and checks the window, which may be gone by then.
    Tweens::Scale(window.Get(), {}, flightSeconds).OnEnd([window = window, home = originalWindowPosition] {
        if (!window)
            return;
        window->SetLocalScale({1, 1, 1});
        window->SetLocalPosition(home);
    });
    for (const Ref<CanvasGroup>& group : around)
        Tweens::Fade(group.Get(), 0, 0.2f).RealTime();
    // Keeps the player from tapping the pages between two levels, or before a crate or tutorial
    // that follows.
    CMainMenu::Instance()->BlockInput();
}

// True if a tutorial or a crate follows.
static bool IsMoreComing() {
    const CLocalUserInfo& account = Account();
    if (!account.IsResolving()) // a new record has ended the results below the menu
        return CMainMenu::Instance()->IsTutorialRunning();
    return !HasCompleted(account.tutorialState, tutorialSteps.back()) || CRewardClaims::IsCrateComing();
}

// After the last level, let the player go on while the counters still run. Perhaps no later step releases the input.
void CNewUserLevelPopup::MenuCloseEnd() {
    CMenuBase::MenuCloseEnd();
    // If another menu, such as a crate, has closed it before the player collected the reward, show it again.
    if (!confirmMutex && onFinish)
        return CMainMenu::Instance()->ShowLevelUp(lastSeenLevel, currentLevel, std::exchange(onFinish, nullptr));
    // With a lastSeenLevel of 4, a currentLevel of 5 makes this the last window. With 7, those for
    // 6 and 7 are still to come and the input stays blocked.
    const bool isLast = lastSeenLevel + 1 >= currentLevel;
    if (isLast && !IsMoreComing())
        CMainMenu::Instance()->ReleaseInput();
}

// --- The rewards -----------------------------------------------------------------------------------------------------

static void LevelUpConfirmed(const CLevelSeenResponse& response) {
    // The response may arrive when the next level is already on screen. This function changes the
    // account only and not the window, so the order doesn't matter to the popup.
    CAnalytics::ServerCurrencyChanged(response.analyticsData);
    CLocalUserInfo& account = Account();
    if (!account.upgradeOrders.AreWaiting()) { // otherwise the response still contains points that he has spent
        account.SetFreePerkPoints(response.newData.freePerkPoints);
        account.SetFreeSkillPoints(response.newData.freeSkillPoints);
    }
    account.SetLastSeenLevel(response.newData.lastSeenLevel);
    account.SetFinals(response.newData);
}

void CNewUserLevelPopup::Confirm() {
    // A second click, or the timer of MenuOpenEnd() after a click, must not credit the reward
    // twice.
    if (confirmMutex)
        return;
    if (MenuState() != EMenuState::Opened) {
        alreadyClicked = true;
        return;
    }
    // Has to be set before CloseMenu(), or MenuCloseEnd() would take this for an interrupted close
    // and show the same level again.
    confirmMutex = true;
    CPendingRequest().AskForAccount([](auto... ends) { Hits().LevelSeenRequestHit(ends...); }, &LevelUpConfirmed,
                                    [] {});
    Manager()->CloseMenu(GetMenuId());
    Credit();
    // Reports the level just shown as seen: 5, if lastSeenLevel was 4.
    Account().WasLeveledUp(lastSeenLevel + 1, currentLevel, onFinish);
}

// Credits the reward before the server has responded. The response contains the totals.
void CNewUserLevelPopup::Credit() {
    if (CStatusBar* statusBar = CMainMenu::Instance()->StatusBar()) {
        statusBar->IncreaseGold(rewards.goldCoinsPerLevelUp, true, ECurrencyModificationSource::LevelUp);
        statusBar->IncreaseEnergy(rewards.energyPerLevelUp, true);
    }
    CLocalUserInfo& account = Account();
    // Adds to the present points, because the player may still have some unspent. The response
    // sets totals and doesn't add, so nothing is counted twice.
    account.SetFreePerkPoints(account.FreePerkPoints() + (perkGained ? 1 : 0));
    account.SetFreeSkillPoints(account.FreeSkillPoints() + skillPoints);
    Emit(EParticlesModuleID::SkillPoints, skillPoints);
    Emit(EParticlesModuleID::PerkPoints, perkGained ? 1 : 0);
}
