/*
 * Shows an account as a list of buttons and lets it equip, select and fight against the
 * demonstration's server. A click changes the loadout, sends it and rebuilds the list; a refresh
 * of the account from the server rebuilds it too. Both kinds of run begin with StartBattle: Earn
 * reports an invented result at once, while Play prepares the player's data and loads the mission.
 * CBookHost leads back to this scene afterwards.
 */
#include "tests/content/account/CAccountDemo.h"
#include "account/CLocalUserInfo.h"
#include "app/CBattleHost.h"
#include "app/CSceneManager.h"
#include "app/Root.h"
#include "app/StartPlan.h"
#include "app/bundles/CBundleManager.h"
#include "data/ids/EArenaEvent.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "net/client/CServerHits.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "platform/maths/Random.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"
#include "pools/CPoolHolder.h"
#include "run/CInitialPlayerInfo.h"
#include "run/CPersistentPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "tests/content/account/CDemoServer.h"
#include "tests/content/account/CFakeMainMenu.h"

DESCRIBE(CAccountDemo, Component)
    FIELDS(menu, list, button, purse, lines)
    HANDLERS(Refresh, Earn, Play)
END

constexpr EChapterId chapter = EChapterId::Chapter1;

// Returns to this scene after a run.
class CBookHost final : public CBattleHost {
public:
    void LoadMainMenu(std::function<void()> covered) override {
        // GoToBattle kept the server alive across the scene change, so it has to be removed here
        // before the scene brings its own.
        if (CDemoServer* server = CDemoServer::Current())
            Destroy(&server->GetObject()); // the scene contains another one
        Scenes::Load("account");
        if (covered)
            covered();
    }
};

void CAccountDemo::OnStart() {
    Root().ConnectingScreenPassed = true;
    menu->OnLine.Add(Bind<&CAccountDemo::WriteLines>(this));
    // The list isn't filled here; it appears when the account reports its refresh.
    Account().OnServerRefresh += Bind<&CAccountDemo::Refresh>(this);
}

void CAccountDemo::Add(std::string_view name, std::function<void()> chosen) {
    SceneObject* made = Instantiate(button, list.Get());
    made->InChildren<Text>()->SetText(name);
    // Refresh comes last because it destroys all buttons of the list, including the one being
    // clicked.
    made->InChildren<Button>()->clicked.Add(Bind(this, [this, chosen = std::move(chosen)] {
        chosen();
        Account().loadout.SendToServer();
        Refresh();
    }));
}

void CAccountDemo::Refresh() {
    // Counts down from the last child, so the remaining indices stay valid even if a child leaves
    // the list at once. An empty list skips the loop.
    for (int i = list->ChildCount(); i-- > 0;)
        Destroy(&list->Child(i)->GetObject());
    const CLocalUserInfo& account = Account();
    purse->SetText(Format("{0}, level {1}   {2} gold, {3} silver, {4} energy, {5} scrap", account.playerName,
                          account.playerLevel, account.Gold(), account.Silver(), account.Energy(), account.scrap));
    // Levels are stored from 0 and shown from 1. The buttons capture the id and not the item, so
    // they don't depend on the item still existing at the click.
    for (const auto* item : account.items.GetAllItems())
        Add(Format("{0} {1}{2}", EnumName(item->Id), item->Level + 1,
                   account.loadout.IsItemEquipped(item->Id) ? ", worn" : ""),
            [id = item->Id] { Account().loadout.Equip(id); });
    for (const auto& [id, level] : account.champs.champs)
        Add(Format("{0} {1}{2}", EnumName(id), level + 1, account.loadout.Champ == id ? ", selected" : ""),
            [id = id] { Account().loadout.SelectChamp(id); });
}

void CAccountDemo::WriteLines() {
    constexpr size_t most = 16;
    const std::vector<std::string>& all = menu->lines;
    std::string text;
    // Comparing before subtracting keeps the unsigned difference from wrapping. With 20 lines the
    // text starts at index 4, with 16 or fewer at 0.
    for (size_t i = all.size() > most ? all.size() - most : 0; i < all.size(); i++)
        text += all[i] + "\n";
    lines->SetText(text);
}

void CAccountDemo::StartBattle(std::function<void(int id, int seed)> begun) const {
    // The energy is topped up on the server before it is asked for a battle. The callback runs
    // just when the battle is granted, after its id has been stored in the account; otherwise the
    // error is shown.
    CDemoServer::EnsureEnergy();
    Hits().StartBattleRequestHit(
        chapter, false, Account().loadout.GetEquipmentForBattle(), false, EArenaEvent::Standard,
        [begun = std::move(begun)](const CStartBattleResponse& response) {
            Account().SetBattleId(response.battleId);
            begun(response.battleId, response.battleSeed);
        },
        &CServerHits::ShowError);
}

void CAccountDemo::Earn() {
    StartBattle([](int id, int) {
        CEndBattleRequest run;
        run.battleId = id;
        run.chapter = chapter;
        // The other results follow from the rooms: 10 rooms give 60 kills, 400 soft currency and
        // 10 scrap.
        run.completedRooms = Random::Range(5, 30);
        run.killedEnemies = 6 * run.completedRooms;
        run.softCurrency = 40 * run.completedRooms;
        run.scrap = run.completedRooms;
        // The account is requested again once the end of the run has been answered, so that it can
        // include the rewards.
        Hits().EndBattleRequestHit(
            run, [](const CEndBattleResponse&) { Hits().UserInfoHit(nullptr, &CServerHits::ShowError); },
            &CServerHits::ShowError);
    });
}

void CAccountDemo::Play() {
    // An interrupted run continues from its save, without a new battle on the server and without
    // new player data.
    if (CSaveGameHandler::IsSaveValid(CSaveGameHandler::runName)) {
        StartRoutine(GoToBattle());
        return;
    }
    StartBattle([self = Ref<CAccountDemo>(this)](int, int seed) {
        // The answer arrives later, when this component may be gone.
        if (!self)
            return;
        // The player's data must be generated before it is fetched, and is given its chapter and
        // seed before it is handed on.
        Account().GenerateInitialPlayerInfo();
        const std::shared_ptr<CInitialPlayerInfo>& info = Account().GetPlayerInfoForBattle();
        info->chapter = chapter;
        info->serverSeed = seed;
        Root().PersistentPlayerInfo().SetInitialPlayerInfo(info);
        self->StartRoutine(self->GoToBattle());
    });
}

Routine CAccountDemo::GoToBattle() {
    auto progress = std::make_shared<CLoadingProgressData>();
    co_await Root().BundleManager()->HandleLoadBundles(progress, StartPlan::BundlesFor(false, chapter, 0));
    // If the bundles can't be unpacked, the routine ends before anything is saved or unloaded, and
    // the account scene stays as it was.
    if (!progress->BundleUnpackSuccess)
        co_return;
    Root().Pool().Init();
    Account().Save();
    menu->OnUnload();
    Scenes::Keep(CDemoServer::Current()->GetObject()); // so that the run can be sent
    // The host is replaced before the mission loads, so that leaving the battle leads to this
    // scene and not to the main menu.
    SetBattleHost(std::make_unique<CBookHost>());
    Root().SceneManager().LoadMission(ESceneId::Chapter1);
}
