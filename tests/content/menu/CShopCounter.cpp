#include "tests/content/menu/CShopCounter.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/ids/EBundleId.h"
#include "net/client/CServerHits.h"
#include "net/hits/CUserInfoRequest.h"
#include "platform/scene/Scenes.h"
#include "pools/CPoolHolder.h"
#include "server/CAccount.h"
#include "tests/content/account/CServerStage.h"

DESCRIBE(CShopCounter, CExtendedBehaviour)
    HANDLERS(Open, button_Midnight, button_Lose, button_Refuse, button_Offerwall)
END

namespace {
CServerStage& Server() { return *CServerStage::Current(); }

// He seems about to leave, has watched no ad yet, and his purse has room.
void Prepare(CAccount& account) {
    CTransportUserInfo& info = account.info;
    info.churnPredictionState = EChurnPredictionState::Active;
    info.nextFreeChestTime = 0;
    info.energy = 6;
    std::erase_if(info.items,
                  [](const STransportItem& item) { return CConfigGameValues::items().IsItemPremium(item.id); });
}
void AskAgain(std::function<void()> then) {
    CBaseGame::Instance()->ServerHits().UserInfoHit([then = std::move(then)](const CUserInfoResponse&) { then(); },
                                                    &CServerHits::ShowError);
}
} // namespace

void CShopCounter::OnStart() { Scenes::Keep(GetObject()); }

void CShopCounter::Open() { StartRoutine(OpenMenu()); }

Routine CShopCounter::OpenMenu() {
    CBaseGame& game = *CBaseGame::Instance();
    std::vector<int> bundles;
    for (EBundleId bundle :
         {EBundleId::MainMenuCore, EBundleId::Equpment, EBundleId::TutorialCore, EBundleId::OrwynEngine})
        bundles.push_back(static_cast<int>(bundle));
    co_await game.BundleManager()->HandleLoadBundles(std::make_shared<CLoadingProgressData>(), bundles);
    game.Pool().Init();
    Server().Change(Prepare);
    AskAgain([] {
        Account().lastOpenMenu.SetLastMenu(CLocalInfoLastOpenMenu::ELastOpenMenu::Shop);
        Scenes::Load("_MainMenu");
    });
}

void CShopCounter::button_Midnight() {
    if (const int64_t left = Account().dailyDeals.ValidUntil - ServerNow() - 150; left > 0)
        Server().Skip(left);
}
void CShopCounter::button_Lose() { Server().Lose(); }
void CShopCounter::button_Refuse() { Server().Refuse(); }

void CShopCounter::button_Offerwall() {
    Server().Change([](CAccount& account) {
        account.info.offerwall.rewards.push_back({120, 1, "first"});
        account.info.offerwall.rewards.push_back({300, 1.5f, "second"});
    });
    AskAgain([] {});
}
