/*
 * Declares the implementation of IBattleHost, so that a battle can work with the interface alone
 * and needs no access to the account, the server or the menus. Queries return their value
 * directly, while requests that take time report through callbacks. The class has no fields of its
 * own, so a new instance can take over without copying anything.
 */
#pragma once
#include "app/IBattleHost.h"

// Connects a battle to the account, the game server, ads and everything else outside the run.
class CBattleHost : public IBattleHost {
public:
    int GetSkill(ESkillId skill) const override;
    bool HasPerk(EPerkId perk) const override;
    int PlayerLevel() const override;
    EChapterId MaxReachedChapter() const override;
    int LevelsInChapter() const override;
    bool IsChurnGame() const override;
    int Gold() const override;
    void AddGold(int amount, ECurrencyModificationSource source) override;
    void OnRunSaved() override;
    bool UsesDeviceId() const override;
    void SignIn(std::function<void(bool, bool)> done) override;

    // A response that got lost reaches `failed` as InternalServerError, never as None. The same
    // holds for SetTutorialState.
    void EndBattle(const CEndBattleRequest& request, std::function<void(const CEndBattleResponse&)> answered,
                   std::function<void(EErrorState)> failed) override;
    void SetTutorialState(ETutorialState state, std::function<void()> stored,
                          std::function<void(EErrorState)> failed) override;
    void ShowRetryError(EErrorState error, std::function<void()> retry) override;

    // `then` stands for both outcomes, so the caller can't tell from it whether an ad was shown.
    void TryPlayInterstitial(EAdSources source, std::function<void()> then) override;
    void TryPlayRewarded(EAdSources source, std::function<void()> watched, std::function<void()> failed) override;
    bool IsRewardedReady() const override;
    float GetOfferChance(ESmartSegmentationItem item) const override;

    CMenuManagerBase& PersistentMenus() override;
    void ShowError(const std::exception& exception) override;
    void ShowTooltip(std::string_view text) override;
    void ShowTooltipAt(Vec2 screen, std::string_view text, float width, float offset) override;
    void HideTooltip() override;
    void LoadMainMenu(std::function<void()> covered) override;
    void LoadConnectingScreen() override;
};
