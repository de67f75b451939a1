/*
 * Forwards a battle's requests to the account, the server, the ads, the persistent menus and the
 * scene manager. The class keeps no state; its methods look up their targets when they are called,
 * so the root and the account must exist by then. EndBattle and SetTutorialState share one path:
 * CPendingRequest receives a lambda that sends the hit, a callback for the answer and one for the
 * failure, which LostAsError wraps first.
 */
#include "app/CBattleHost.h"
#include "account/CLocalUserInfo.h"
#include "app/CSceneManager.h"
#include "app/Root.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/settings/CUISettingsServiceButton.h"
#include "net/client/CServerHits.h"
#include "net/client/IAuthorizationService.h"
#include "net/hits/CEndBattleRequest.h"
#include "services/CChurnPrediction.h"
#include "services/CSmartSegmentation.h"
#include "services/ads/CAdsManagerVq.h"
#include "services/ads/CInterstitialHandler.h"

int CBattleHost::GetSkill(ESkillId skill) const { return Account().GetSkill(skill); }
bool CBattleHost::HasPerk(EPerkId perk) const { return Account().HasPerk(perk); }
int CBattleHost::PlayerLevel() const { return Account().playerLevel; }
EChapterId CBattleHost::MaxReachedChapter() const { return Account().MaxReachedChapter(); }
int CBattleHost::LevelsInChapter() const { return Account().playerProgress.LevelsInChapter; }
int CBattleHost::Gold() const { return Account().Gold(); }
void CBattleHost::AddGold(int amount, ECurrencyModificationSource source) { Account().AddGold(amount, source); }
void CBattleHost::OnRunSaved() { Account().Save(); }

// EErrorState::None means that no response arrived. Report it as an error, so that the end of a run doesn't wait for
// ever.
static auto LostAsError(std::function<void(EErrorState)> failed) {
    return [failed = std::move(failed)](EErrorState why) {
        // Only None is replaced: None becomes InternalServerError, while CantResolveHost, for
        // example, passes through unchanged.
        failed(why == EErrorState::None ? EErrorState::InternalServerError : why);
    };
}

void CBattleHost::EndBattle(const CEndBattleRequest& request, std::function<void(const CEndBattleResponse&)> answered,
                            std::function<void(EErrorState)> failed) {
    // The lambda holds its own copy of the request, so sending doesn't depend on how long the
    // caller's object lives. `ends` stands for the callbacks that CPendingRequest supplies; they
    // go on to the hit as they are.
    CPendingRequest().AskForAccount([request](auto... ends) { Hits().EndBattleRequestHit(request, ends...); },
                                    std::move(answered), LostAsError(std::move(failed)));
}

void CBattleHost::SetTutorialState(ETutorialState state, std::function<void()> stored,
                                   std::function<void(EErrorState)> failed) {
    // The callback in the middle drops the response and calls `stored` without arguments. `stored`
    // must not be empty, because calling an empty std::function throws.
    CPendingRequest().AskForAccount([state](auto... ends) { Hits().SetTutorialState(state, ends...); },
                                    [stored = std::move(stored)](const CSetTutorialStateResponse&) { stored(); },
                                    LostAsError(std::move(failed)));
}

void CBattleHost::ShowRetryError(EErrorState error, std::function<void()> retry) {
    // The order of the arguments is reversed here: the action goes first, then the error.
    CServerHits::ShowRetryError(std::move(retry), error);
}

// --- External services -----------------------------------------------------------------------------------------------

bool CBattleHost::IsChurnGame() const { return CBaseGame::Instance()->ChurnPrediction().IsChurnGame(); }

bool CBattleHost::UsesDeviceId() const {
    const IAuthorizationService* service = Hits().AuthService();
    // Having no service counts as using the device id. The null check has to come first, because
    // it guards the call to Type().
    return !service || service->Type() == ELoginService::DeviceId;
}
void CBattleHost::SignIn(std::function<void(bool, bool)> done) { CUISettingsServiceButton::DoLogin(std::move(done)); }

void CBattleHost::TryPlayInterstitial(EAdSources source, std::function<void()> then) {
    // `then` is passed for both callbacks, so the battle continues whichever of them the handler
    // calls. It is copied, since a function that was moved into the first argument couldn't serve
    // as the second.
    CBaseGame::Instance()->InterstitialHandler().TryPlayInterstitial(then, then, source);
}
void CBattleHost::TryPlayRewarded(EAdSources source, std::function<void()> watched, std::function<void()> failed) {
    CBaseGame::Instance()->Ads().TryPlayAd(EAdUnit::Rewarded, std::move(watched), std::move(failed), source);
}
bool CBattleHost::IsRewardedReady() const { return CBaseGame::Instance()->Ads().IsAdReady(EAdUnit::Rewarded); }
float CBattleHost::GetOfferChance(ESmartSegmentationItem item) const { return CSmartSegmentation::GetValue(item); }

// --- Persistent menus ------------------------------------------------------------------------------------------------

CMenuManagerBase& CBattleHost::PersistentMenus() { return Menus(); }
void CBattleHost::ShowError(const std::exception& exception) { Menus().ShowError(exception); }
void CBattleHost::ShowTooltip(std::string_view text) { Menus().ShowSimpleTooltip(text); }
void CBattleHost::ShowTooltipAt(Vec2 screen, std::string_view text, float width, float offset) {
    // `offset` is passed before `width`, the reverse of this method's parameters. Both are floats,
    // so the compiler wouldn't notice a mix-up: width 300 and offset 20 go out as 20, 300.
    Menus().ShowTooltipAt({screen.x, screen.y, 0}, text, offset, width);
}
void CBattleHost::HideTooltip() { Menus().HideTooltip(); }

// --- Scenes ----------------------------------------------------------------------------------------------------------

void CBattleHost::LoadMainMenu(std::function<void()> covered) {
    CBaseGame::Instance()->SceneManager().LoadMainMenu(std::move(covered));
}
void CBattleHost::LoadConnectingScreen() { CBaseGame::Instance()->SceneManager().LoadConnectingScreen(); }
