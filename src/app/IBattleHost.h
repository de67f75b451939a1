#pragma once
#include "data/ids/EErrorState.h"
#include "data/ids/EPerkId.h"
#include "data/ids/ESkillId.h"
#include "engine/CEvent.h"
#include "platform/maths/Maths.h"
#include <exception>
#include <functional>
#include <memory>
#include <string_view>

class CEndBattleRequest;
class CEndBattleResponse;
class CMenuManagerBase;
enum class EAdSources : int32_t;
enum class EChapterId : int32_t;
enum class ECurrencyModificationSource : int32_t;
enum class ESmartSegmentationItem : int32_t;
enum class ETutorialState : int32_t;

// The rest of the game as a battle sees it: account, game server, ads and everything beyond the run.
class IBattleHost {
public:
    virtual ~IBattleHost() = default;

    // account
    virtual int GetSkill(ESkillId skill) const = 0; // level from 0; -1: not owned
    virtual bool HasPerk(EPerkId perk) const = 0;
    virtual int PlayerLevel() const = 0;
    virtual EChapterId MaxReachedChapter() const = 0;
    virtual int LevelsInChapter() const = 0; // rooms cleared in that chapter
    virtual bool IsChurnGame() const = 0;
    virtual int Gold() const = 0;
    virtual void AddGold(int amount, ECurrencyModificationSource source) = 0;
    virtual void OnRunSaved() = 0;         // what it has spent is kept together with it
    virtual bool UsesDeviceId() const = 0; // no sign-in service yet
    virtual void SignIn(std::function<void(bool signedIn, bool isNew)> done) = 0;

    // game server: one of the two callbacks comes, in a later frame
    virtual void EndBattle(const CEndBattleRequest& request, std::function<void(const CEndBattleResponse&)> answered,
                           std::function<void(EErrorState)> failed) = 0;
    virtual void SetTutorialState(ETutorialState state, std::function<void()> stored,
                                  std::function<void(EErrorState)> failed) = 0;
    virtual void ShowRetryError(EErrorState error, std::function<void()> retry) = 0;

    // ads
    virtual void TryPlayInterstitial(EAdSources source, std::function<void()> then) = 0; // played or not; when none is
                                                                                         // due, inside the call
    virtual void TryPlayRewarded(EAdSources source, std::function<void()> watched,
                                 std::function<void()> failed) = 0; // only "failed" may come inside the call
    virtual bool IsRewardedReady() const = 0;
    virtual float GetOfferChance(ESmartSegmentationItem item) const = 0; // 0 to 1
    CEvent<> OnAdOpened;

    // beyond the run
    virtual CMenuManagerBase& PersistentMenus() = 0; // EMenuPersistent
    virtual void ShowError(const std::exception& exception) = 0;
    virtual void ShowTooltip(std::string_view text) = 0; // short and rising; the caller translates
    virtual void ShowTooltipAt(Vec2 screen, std::string_view text, float width, float offset) = 0;
    virtual void HideTooltip() = 0;
    virtual void LoadMainMenu(std::function<void()> covered) = 0; // covered: the loading screen hides the battle
    virtual void LoadConnectingScreen() = 0;
};

IBattleHost& BattleHost(); // CLocalBattleHost until another is set
void SetBattleHost(std::unique_ptr<IBattleHost> host);
