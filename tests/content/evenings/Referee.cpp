/*
 * Reads the state of the running game to tell whether a fight is on, whether the main menu is
 * idle, and whether phone and server hold the same account. Judge copies the account of the server
 * in this process and compares it with the phone's, first the plain numbers, then the items.
 * Differences are logged as errors, not returned. It belongs after IsAtRest, because requests
 * still on their way would show up as differences.
 */
#include "tests/content/evenings/Referee.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/IMainMenu.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "data/ids/EArenaEvent.h"
#include "data/ids/EItemId.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "net/client/CDeviceId.h"
#include "net/client/CServerHits.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include "platform/services/ServicePanel.h"
#include "platform/text/Format.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"

static bool LiesSomethingOver() {
    return CBaseGame::Instance()->PersistentMenuManager().IsActive() || ServicePanel::IsOpen();
}

bool Referee::IsTraining() { return Level().ArenaEvent() == EArenaEvent::Training; }

// The training ground has no end: whoever has seen enough of it leaves.
static bool HasTrainedEnough() {
    // After a minute IsFighting turns false in training, so the finger goes back to looking for
    // buttons and can find the way out.
    constexpr float enough = 60;
    return Referee::IsTraining() && Time::SinceLevelLoad() > enough;
}

bool Referee::IsFighting() {
    // The controller is tested before Level() is asked for its room. A time scale of zero counts
    // as no fight, so a paused game is handled through its buttons.
    return !Battlefield::IsOver() && Game().LevelController && Level().CurrentRoom && Battlefield::Hero() &&
           !Game().MenuManager()->IsActive() && !LiesSomethingOver() && Time::Scale() > 0 && !HasTrainedEnough();
}

bool Referee::IsAtRest() {
    // Hits that wait and hits being processed must both be gone before the two accounts can be
    // compared.
    return !CBaseGame::IsNull() && IMainMenu::Current() && !LiesSomethingOver() && !Account().IsResolving() &&
           IMainMenu::Current()->AnimationsLeft() == 0 && CBaseGame::Instance()->ServerHits().HitsInQueue() == 0 &&
           !CBaseGame::Instance()->ServerHits().IsAnyHitProcessing();
}

static void JudgeItems(const CLocalInfoItems& here, const std::vector<STransportItem>& there) {
    // The loop below follows the server's list, so an item that only the phone has shows up in
    // this count alone.
    if (here.items.Size() != there.size())
        Log::Error(Format("Phone and server differ: {0} items here and {1} there", here.items.Size(), there.size()));
    // An item that the phone lacks is reported as -1+0 here.
    for (const STransportItem& item : there)
        if (const auto* own = here[item.id]; !own || own->Level != item.level || own->Parts != item.partsOnCurrentLevel)
            Log::Error(Format("Phone and server differ: {0} is {1}+{2} here and {3}+{4} there", EnumName(item.id),
                              own ? own->Level : -1, own ? own->Parts : 0, item.level, item.partsOnCurrentLevel));
}

void Referee::Judge() {
    CAccount own;
    // The callback only copies the account out. With no server running, or no account for this
    // device, there is nothing to compare and the error is all that is logged.
    if (!CLocalServer::Running() ||
        !CLocalServer::Running()->Desk().Change(ELoginService::DeviceId, CDeviceId().UserId(),
                                                [&](CAccount& kept) { own = kept; }))
        return Log::Error("The server doesn't know this player");
    const CLocalUserInfo& phone = Account();
    const struct {
        const char* what;
        int64_t here, there;
    } all[] = {{"gold", phone.Gold(), own.info.actualHardCurrency},
               {"silver", phone.Silver(), own.info.actualSoftCurrency},
               {"holy water", phone.HolyWater(), own.info.holyWater},
               {"scrap", phone.scrap, own.info.scrap},
               {"level", phone.playerLevel, own.info.level},
               {"experience", phone.exp, own.info.xpOnCurrentLevel},
               {"skill points", phone.FreeSkillPoints(), own.info.freeSkillPoints},
               {"perk points", phone.FreePerkPoints(), own.info.freePerkPoints}};
    for (const auto& [what, here, there] : all)
        if (here != there)
            Log::Error(Format("Phone and server differ: {0} is {1} here and {2} there", what, here, there));
    JudgeItems(phone.items, own.info.items);
}

std::string Referee::Story() {
    const CLocalUserInfo& phone = Account();
    return Format("{0}, level {1}, {2} silver, {3} gold, {4} runs", EnumName(phone.MaxReachedChapter()),
                  phone.playerLevel, phone.Silver(), phone.Gold(), phone.totalGamesPlayed);
}
