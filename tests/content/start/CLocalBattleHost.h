/*
 * Implements IBattleHost with mostly fixed answers and a little state: the gold and the most rooms
 * completed change during play and last no longer than the host. Simple queries are answered
 * inline, while whatever needs menus, a scene or a later frame is in the source file.
 * CChapterStart writes the static scene name before a run, and LoadMainMenu reads it afterwards.
 */
#pragma once
#include "app/IBattleHost.h"
#include "data/ids/EChapterId.h"
#include "platform/scene/Scenes.h"
#include <optional>
#include <string>

// Host of battles that are started directly: provides a new player's account in memory, and starts the same
// demonstration again in place of the main menu.
class CLocalBattleHost : public IBattleHost {
public:
    // Static, because CChapterStart sets it without having a host at hand.
    static inline std::string demonstration; // the scene that started the last run; empty: churchyard

    int GetSkill(ESkillId) const override { return -1; }
    bool HasPerk(EPerkId) const override { return false; }
    int PlayerLevel() const override { return 1; }
    EChapterId MaxReachedChapter() const override { return EChapterId::Chapter1; }
    int LevelsInChapter() const override { return levelsInChapter; }
    bool IsChurnGame() const override { return false; }
    int Gold() const override { return gold; }
    // Changes the field only, nothing is stored: from 300, adding 50 makes Gold return 350.
    void AddGold(int amount, ECurrencyModificationSource) override { gold += amount; }
    void OnRunSaved() override {}
    bool UsesDeviceId() const override { return true; }
    void SignIn(std::function<void(bool, bool)> done) override;

    void EndBattle(const CEndBattleRequest& request, std::function<void(const CEndBattleResponse&)> answered,
                   std::function<void(EErrorState)> failed) override;
    void SetTutorialState(ETutorialState state, std::function<void()> stored,
                          std::function<void(EErrorState)> failed) override;
    void ShowRetryError(EErrorState error, std::function<void()> retry) override;

    // Goes on within the call itself, unlike TryPlayRewarded, which answers a frame later. The
    // function must not be empty, as calling it would throw.
    void TryPlayInterstitial(EAdSources, std::function<void()> then) override { then(); }
    void TryPlayRewarded(EAdSources source, std::function<void()> watched, std::function<void()> failed) override;
    // Can be true at any time, since TryPlayRewarded needs no loaded ad.
    bool IsRewardedReady() const override { return true; }
    float GetOfferChance(ESmartSegmentationItem) const override { return 1; }

    CMenuManagerBase& PersistentMenus() override;
    void ShowError(const std::exception& exception) override;
    void ShowTooltip(std::string_view text) override;
    void ShowTooltipAt(Vec2 screen, std::string_view text, float width, float offset) override;
    void HideTooltip() override;
    void LoadMainMenu(std::function<void()> covered) override;
    // Takes the same way as the main menu; the null becomes an empty function, which LoadMainMenu
    // skips.
    void LoadConnectingScreen() override { LoadMainMenu(nullptr); }

private:
    int gold = 300;
    int levelsInChapter = 0;
    // Empty until the first load.
    std::optional<SceneLoad> mainMenu;
};
