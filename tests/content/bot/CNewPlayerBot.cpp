/*
 * Clicks through the menus as a new player would, mixing sensible presses with random ones, until
 * the last tutorial is completed. About every 0.6 s `OnUpdate` takes one action: `AnswerDialog`
 * has priority, and `UseMenu` follows if there was nothing to answer. A touch spans two frames,
 * with `isDown` carrying it from `Tap` to the release. Between actions `CheckBlocker` watches for
 * a locked main menu. The program quits either there, with an error, or in `CompareWithServer`,
 * once client and server have been compared.
 */
#include "tests/content/bot/CNewPlayerBot.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "battle/CGameController.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/TutorialSteps.h"
#include "data/ids/EItemId.h"
#include "menus/guidance/CTutorialHighlight.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/ETurn.h"
#include "menus/map/CMapMenu.h"
#include "net/client/CDeviceId.h"
#include "net/client/CServerHits.h"
#include "platform/core/Log.h"
#include "platform/device/Screen.h"
#include "platform/device/SimulatedInput.h"
#include "platform/maths/Random.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/services/ServicePanelView.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/RectTransform.h"
#include "server/CAccount.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"
#include "ui/widgets/CClickBlocker.h"
#include <cstdio>

DESCRIBE(CNewPlayerBot, CExtendedBehaviour)
END

namespace {
constexpr int ownFinger = 2; // CBot uses the others
// Works on the server's record, not on the client's `Account()`. The callers read variables
// captured by `change` right afterwards, so it has to have run by the time this returns.
void ChangeAccount(const std::function<void(CAccount&)>& change) {
    CLocalServer::Running()->Dispatcher().Change(ELoginService::DeviceId, CDeviceId().UserId(), change);
}
// The world position serves as a touch position unchanged, which fits elements whose world units
// are screen pixels.
Vec2 MiddleOf(const Component& element) {
    const Vec3 center = RectTransform::On(element).WorldCenter();
    return {center.x, center.y};
}
Vec2 RandomPosition() {
    const Size screen = Screen::Current();
    return {Random::Range(0.0f, static_cast<float>(screen.width)),
            Random::Range(0.0f, static_cast<float>(screen.height))};
}
} // namespace

void CNewPlayerBot::OnStart() {
    // Has to come before the load, which would otherwise remove this object along with its scene.
    Scenes::Keep(GetObject());
    Scenes::Load("_ConnectingScreen");
}

void CNewPlayerBot::OnUpdate() {
    // Comes before the timer, so the finger goes up in the next frame instead of staying down
    // until the next action. Nothing else happens in that frame.
    if (std::exchange(isDown, false))
        return SimulatedInput::Up(ownFinger);
    const float now = Time::ForegroundSinceStart();
    // Without a main menu there is nothing to be locked, so the waiting time starts anew.
    if (CMainMenu::IsNull())
        blockedSince = now;
    else
        CheckBlocker();
    if (now < nextAction || CBaseGame::IsNull())
        return;
    nextAction = now + 0.6f;
    if (!AnswerDialog() && !CMainMenu::IsNull())
        UseMenu();
}

void CNewPlayerBot::Tap(Vec2 position) {
    SimulatedInput::Down(ownFinger, position);
    isDown = true;
}

// Answers the questions of the store, ads and the system, but never quits the game.
bool CNewPlayerBot::AnswerDialog() {
    if (const auto* panel = ServicePanel::IsOpen() ? Find::First<ServicePanelView>() : nullptr) {
        std::vector<Button*> answers = panel->AllInChildren<Button>(false);
        if (!answers.empty())
            Tap(MiddleOf(*Random::Pick(std::span(answers))));
        // Also returned while the panel shows no button, so that `UseMenu` doesn't press what lies
        // behind it.
        return true;
    }
    if (!CGameController::IsNull())
        return false; // CBot plays
    CMenuManagerPersistent& menus = CBaseGame::Instance()->PersistentMenuManager();
    // For each open menu the three paths are tried in this order, and the first visible button
    // gets the tap. One answer per action is enough, since a dialog that remains is found again
    // next time.
    for (const auto& menu : menus.OpenedMenus())
        for (std::string_view answer : {"Sheet/Accept", "Sheet/Buttons/No", "Sheet/Buttons/Ok"})
            if (const Transform* button = menu ? menu->GetTransform().Find(answer) : nullptr;
                button && button->GetObject().IsActiveInTree()) {
                Tap(MiddleOf(*button));
                return true;
            }
    return false;
}

void CNewPlayerBot::UseMenu() {
    CMainMenu& menu = *CMainMenu::Instance();
    const bool isLearning = menu.TutorialController()->RunningPhase() != ETutorialState::None;
    auto& light = static_cast<CTutorialHighlight&>(*menu.MainMenuManager()->GetMenu(EMenuMain::TutorialHighlight));
    // One random value decides the whole action, so the ranges below depend on each other. With a
    // highlighted target, values under 0.4 tap it, and the map branch under 0.2 is never reached.
    // Without one, 0.3 is a random tap, 0.8 a swipe and 0.95 the Escape key.
    const float choice = Random::Value();
    if (light.IsActive() && light.Target() && choice < 0.4f)
        return Tap(MiddleOf(*light.Target()));
    if (!isLearning && choice < 0.2f) {
        auto& map = *menu.GetMenu<CMapMenu>();
        // Not while a battle or crate is about to appear: after a restart, the game would continue with it.
        if (menu.WhoseTurn() == ETurn::Pack) {
            // The order counts: a weapon first, because no battle begins without it, then the
            // check for the end, and only then energy and a battle. Each of these uses up the
            // action, so after equipping, the battle has to wait for a later one.
            if (Account().loadout[EEquipmentSlotId::Gun] == EItemId::None)
                return EquipWeapon();
            if (HasCompleted(Account().tutorialState, tutorialSteps.back()))
                return CompareWithServer();
            AddLevel();
            return Tap(MiddleOf(map.BattleButtonTransform()));
        }
        // Doesn't return, so a random tap follows in the same action.
        map.SwitchToThis(true, true);
    }
    if (choice > 0.9f)
        return SimulatedInput::Press(Key::Escape);
    Tap(RandomPosition());
    // Down and move happen in one frame and the release in the next, which makes the touch a
    // swipe.
    if (choice > 0.7f)
        SimulatedInput::Move(ownFinger, RandomPosition());
}

// Random presses may have taken it off, and no battle begins without one.
void CNewPlayerBot::EquipWeapon() {
    // Without any weapon among the items, the loadout is sent unchanged, and `UseMenu` tries again
    // at a later action.
    for (const auto* item : Account().items.GetAllItems())
        if (CConfigGameValues::items()[item->Id]->type == EItemType::Weapon)
            Account().loadout.Equip(item->Id);
    Account().loadout.SendToServer();
}

void CNewPlayerBot::AddLevel() const {
    const ETutorialState tutorial = Account().tutorialState;
    int missingEnergy = 0; // also told to the client, so that no response contradicts it
    ChangeAccount([tutorial, &missingEnergy](CAccount& own) {
        // Fills up to 25 and never takes energy away: 10 gets 15 more, 40 gets 0.
        missingEnergy = std::max(0, 25 - own.info.energy);
        own.info.energy += missingEnergy;
        // A point is given just in the state directly after the phase named: a skill point after
        // equipping, a perk point after the skills. Calling this again in the same state adds
        // another point, whereas the level is a minimum of 2 or 5 and doesn't grow further.
        own.info.freeSkillPoints += tutorial == ETutorialState::MenuEquipPhaseCompleted ? 1 : 0;
        own.info.freePerkPoints += tutorial == ETutorialState::MenuSkillPhaseCompleted ? 1 : 0;
        own.info.level = own.info.lastSeenlevel =
            std::max(own.info.level, tutorial == ETutorialState::MenuSkillPhaseCompleted ? 5 : 2);
    });
    // Adds the same amount as at the server instead of setting 25, since the client's value may
    // differ.
    Account().SetEnergy(Account().Energy() + missingEnergy);
}

void CNewPlayerBot::CheckBlocker() {
    const CClickBlocker* blocker = CMainMenu::Instance()->ClickBlocker();
    const float now = Time::ForegroundSinceStart();
    const CServerHits& hits = CBaseGame::Instance()->ServerHits();
    // without a window the game runs faster than the server responds
    const bool isRequestPending = hits.HitsInQueue() + hits.ProcessingHits() > 0;
    // `blockedSince` is the last moment at which the menu was free or a request was under way, so
    // the 10 seconds must pass without interruption.
    if (!blocker || !blocker->Active() || isRequestPending)
        blockedSince = now;
    if (now - blockedSince < 10)
        return;
    Log::Error(Format("The menu is locked for too long, last tutorial: {0}", Account().tutorialState));
    App::Quit();
    // If more frames run before the program ends, the error isn't logged in each of them.
    blockedSince = now;
}

void CNewPlayerBot::CompareWithServer() {
    ETutorialState known = ETutorialState::None;
    ChangeAccount([&known](CAccount& own) { known = own.info.tutorialState; });
    // A difference adds an error, but the line with the time is printed in either case.
    if (known != Account().tutorialState)
        Log::Error(Format("Last tutorial: {0} at the server, {1} at the client", known, Account().tutorialState));
    std::puts(Format("run 1: all tutorials completed after {0:0} s", Time::ForegroundSinceStart()).c_str());
    std::fflush(stdout);
    App::Quit();
}
