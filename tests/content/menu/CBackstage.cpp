/*
 * Offers buttons that change the main menu's figures, announce new levels and complete a run
 * without playing it. The object is kept across scene changes, so the buttons that need the main
 * menu do nothing while there is none. A run goes through the real requests in order: start, end,
 * then a fresh fetch of the user info.
 */
#include "tests/content/menu/CBackstage.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "net/client/CServerHits.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "platform/scene/Scenes.h"

DESCRIBE(CBackstage, CExtendedBehaviour)
    HANDLERS(button_Gain, button_Level, button_Run)
END

void CBackstage::OnStart() { Scenes::Keep(GetObject()); }

void CBackstage::button_Gain(int times) {
    if (CMainMenu::IsNull())
        return;
    CStatusBar& purse = *CMainMenu::Instance()->StatusBar();
    // A negative count takes away instead, and times > 0 is then false.
    purse.IncreaseGold(50 * times, times > 0, ECurrencyModificationSource::None);
    purse.IncreaseSilver(1234 * times, times > 0, ECurrencyModificationSource::None);
    purse.IncreaseEnergy(3 * times, times > 0);
}

void CBackstage::button_Level() {
    if (!CMainMenu::IsNull())
        Account().WasLeveledUp(Account().playerLevel + 3, Account().playerLevel + 5, nullptr);
}

void CBackstage::button_Run() {
    CServerHits& hits = CBaseGame::Instance()->ServerHits();
    const EChapterId chapter = Account().MaxReachedChapter();
    hits.StartBattleRequestHit(
        chapter, false, Account().loadout.GetEquipmentForBattle(), false, EArenaEvent::Standard,
        [&hits, chapter](const CStartBattleResponse& started) {
            // The end can only be sent from here, because its battle id comes from the start's
            // response. The chapter is captured, so both requests name the same one.
            CEndBattleRequest run;
            run.battleId = started.battleId;
            run.chapter = chapter;
            run.completedRooms = 14;
            run.killedEnemies = 90;
            run.scrap = 20;
            hits.EndBattleRequestHit(
                run,
                [&hits](const CEndBattleResponse&) {
                    hits.UserInfoHit([](const CUserInfoResponse&) {}, &CServerHits::ShowError);
                },
                &CServerHits::ShowError);
        },
        &CServerHits::ShowError);
}
