/*
 * Restarts the main menu on a chosen demo account and builds one button per quest. Open and
 * button_Begin both run the OpenMenu routine, which gets rid of an old menu or loads what the
 * first one needs, replaces the server's account, and then requests the user info.
 */
#include "tests/content/menu/CTutorialMenuDemo.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "data/ids/EBundleId.h"
#include "data/ids/EQuestId.h"
#include "menus/guidance/CGoToController.h"
#include "net/client/CServerHits.h"
#include "net/hits/CUserInfoRequest.h"
#include "platform/scene/Scenes.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"
#include "pools/CPoolHolder.h"
#include "server/CAccount.h"
#include "tests/content/account/CDemoAccount.h"
#include "tests/content/account/CDemoServer.h"

DESCRIBE(CTutorialMenuDemo, CExtendedBehaviour)
    FIELDS(accounts, questTemplate, quests)
    HANDLERS(Open, button_Begin)
END

void CTutorialMenuDemo::OnStart() {
    // This object has to outlive the scene changes below, since its routine and buttons go on
    // working across them.
    Scenes::Keep(GetObject());
    for (int quest = 1; quest <= static_cast<int>(EQuestId::WinArenaEvent); quest++) {
        SceneObject* button = Instantiate(questTemplate.Get(), quests.Get());
        button->InChildren<Text>(true)->SetText(ToText(quest));
        // The quest number is captured by value, because the loop variable is gone when the button
        // is clicked.
        button->Get<Button>()->clicked.Add(Bind(this, [quest] {
            if (!CMainMenu::IsNull())
                CMainMenu::Instance()->GoToController()->GoToQuest(quest);
        }));
    }
}

void CTutorialMenuDemo::Open() { StartRoutine(OpenMenu(0)); }
void CTutorialMenuDemo::button_Begin(int account) {
    // Ignores clicks while no menu is there, as during a change that is already running.
    if (!CMainMenu::IsNull())
        StartRoutine(OpenMenu(account));
}

Routine CTutorialMenuDemo::OpenMenu(int account) {
    CBaseGame& game = *CBaseGame::Instance();
    if (CMainMenu::IsNull()) {
        std::vector<int> bundles;
        for (EBundleId bundle :
             {EBundleId::MainMenuCore, EBundleId::Equpment, EBundleId::TutorialCore, EBundleId::OrwynEngine})
            bundles.push_back(static_cast<int>(bundle));
        co_await game.BundleManager()->HandleLoadBundles(std::make_shared<CLoadingProgressData>(), bundles);
        game.Pool().Init();
    } else {
        Scenes::Load("_Blank");
        // The account is replaced only once the old menu is gone.
        co_await Until([] { return CMainMenu::IsNull(); });
    }
    CDemoServer::Current()->Change([&](CAccount& own) {
        // Starts from a new account, so nothing of the previous choice remains under what Fill
        // sets.
        own = CAccount::New("", 0);
        accounts[static_cast<size_t>(account)]->Fill(own);
    });
    // The menu scene loads only after the server has answered; an error is shown instead.
    game.ServerHits().UserInfoHit([](const CUserInfoResponse&) { Scenes::Load("_MainMenu"); }, &CServerHits::ShowError);
}
