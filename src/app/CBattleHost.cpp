#include "app/CBattleHost.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CSceneManager.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "net/client/CServerHits.h"
#include "net/hits/CEndBattleRequest.h"

static CServerHits& Hits() { return CBaseGame::Instance()->ServerHits(); }
static CMenuManagerPersistent& Menus() { return CBaseGame::Instance()->PersistentMenuManager(); }

int CBattleHost::GetSkill(ESkillId skill) const { return Account().GetSkill(skill); }
bool CBattleHost::HasPerk(EPerkId perk) const { return Account().HasPerk(perk); }
int CBattleHost::PlayerLevel() const { return Account().playerLevel; }
EChapterId CBattleHost::MaxReachedChapter() const { return Account().MaxReachedChapter(); }
int CBattleHost::LevelsInChapter() const { return Account().playerProgress.LevelsInChapter; }
int CBattleHost::Gold() const { return Account().Gold(); }
void CBattleHost::AddGold(int amount, ECurrencyModificationSource source) { Account().AddGold(amount, source); }
void CBattleHost::OnRunSaved() { Account().Save(); }

void CBattleHost::EndBattle(const CEndBattleRequest& request, std::function<void(const CEndBattleResponse&)> answered,
                            std::function<void(EErrorState)> failed) {
    Hits().EndBattleRequestHit(request, std::move(answered), std::move(failed));
}

void CBattleHost::SetTutorialState(ETutorialState state, std::function<void()> stored,
                                   std::function<void(EErrorState)> failed) {
    Hits().SetTutorialState(
        state, [stored = std::move(stored)](const CSetTutorialStateResponse&) { stored(); }, std::move(failed));
}

void CBattleHost::ShowRetryError(EErrorState error, std::function<void()> retry) {
    CServerHits::ShowRetryError(std::move(retry), error);
}

// --- What nobody else answers yet ------------------------------------------------------------------------------------

static void Later(std::function<void()> call) {
    CBaseGame::Instance()->StartRoutine([](std::function<void()> call) -> Routine {
        co_await NextFrame();
        call();
    }(std::move(call)));
}

bool CBattleHost::IsChurnGame() const { return false; }
bool CBattleHost::UsesDeviceId() const { return true; }
void CBattleHost::SignIn(std::function<void(bool, bool)> done) {
    Later([done = std::move(done)] { done(false, false); });
}
void CBattleHost::TryPlayInterstitial(EAdSources, std::function<void()> then) { then(); }
void CBattleHost::TryPlayRewarded(EAdSources, std::function<void()> watched, std::function<void()>) {
    OnAdOpened.Invoke();
    Later(std::move(watched));
}
bool CBattleHost::IsRewardedReady() const { return true; }
float CBattleHost::GetOfferChance(ESmartSegmentationItem) const { return 1; }

// --- Persistent menus ------------------------------------------------------------------------------------------------

CMenuManagerBase& CBattleHost::PersistentMenus() { return Menus(); }
void CBattleHost::ShowError(const std::exception& exception) { Menus().ShowError(exception); }
void CBattleHost::ShowTooltip(std::string_view text) { Menus().ShowSimpleTooltip(text); }
void CBattleHost::ShowTooltipAt(Vec2 screen, std::string_view text, float width, float offset) {
    Menus().ShowTooltipAt({screen.x, screen.y, 0}, text, offset, width);
}
void CBattleHost::HideTooltip() { Menus().HideTooltip(); }

// --- Scenes ----------------------------------------------------------------------------------------------------------

void CBattleHost::LoadMainMenu(std::function<void()> covered) {
    CBaseGame::Instance()->SceneManager().LoadMainMenu(std::move(covered));
}
void CBattleHost::LoadConnectingScreen() { CBaseGame::Instance()->SceneManager().LoadConnectingScreen(); }
