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

// What a battle needs of the rest of the game: account, game server, ads and everything else outside the run.
class IBattleHost {
public:
    virtual ~IBattleHost() = default;

    // account
    virtual int GetSkill(ESkillId skill) const = 0; // level from 0; -1: not owned
    virtual bool HasPerk(EPerkId perk) const = 0;
    virtual int PlayerLevel() const = 0;
    virtual EChapterId MaxReachedChapter() const = 0;
    virtual int LevelsInChapter() const = 0; // cleared rooms in that chapter
    virtual bool IsChurnGame() const = 0;
    virtual int Gold() const = 0;
    virtual void AddGold(int amount, ECurrencyModificationSource source) = 0;
    virtual void OnRunSaved() = 0;         // also saves the gold that the run has spent
    virtual bool UsesDeviceId() const = 0; // true if the player isn't signed in to a service
    virtual void SignIn(std::function<void(bool signedIn, bool isNew)> done) = 0;

    // Game server. Exactly one of the two callbacks is called, in a later frame.
    virtual void EndBattle(const CEndBattleRequest& request, std::function<void(const CEndBattleResponse&)> answered,
                           std::function<void(EErrorState)> failed) = 0;
    virtual void SetTutorialState(ETutorialState state, std::function<void()> stored,
                                  std::function<void(EErrorState)> failed) = 0;
    virtual void ShowRetryError(EErrorState error, std::function<void()> retry) = 0;

    // ads
    // `then` is called whether an ad was played or not; immediately if none is due
    virtual void TryPlayInterstitial(EAdSources source, std::function<void()> then) = 0;
    virtual void TryPlayRewarded(EAdSources source, std::function<void()> watched,
                                 std::function<void()> failed) = 0; // only `failed` may be called immediately
    virtual bool IsRewardedReady() const = 0;
    virtual float GetOfferChance(ESmartSegmentationItem item) const = 0; // probability, 0 to 1
    CEvent<> OnAdOpened;

    // outside the run
    virtual CMenuManagerBase& PersistentMenus() = 0; // by EMenuPersistent
    virtual void ShowError(const std::exception& exception) = 0;
    // a short message that disappears by itself; already translated
    virtual void ShowTooltip(std::string_view text) = 0;
    virtual void ShowTooltipAt(Vec2 screen, std::string_view text, float width, float offset) = 0;
    virtual void HideTooltip() = 0;
    // covered: called when the loading screen hides the battle
    virtual void LoadMainMenu(std::function<void()> covered) = 0;
    virtual void LoadConnectingScreen() = 0;
};

IBattleHost& BattleHost(); // CLocalBattleHost until SetBattleHost is called
void SetBattleHost(std::unique_ptr<IBattleHost> host);
