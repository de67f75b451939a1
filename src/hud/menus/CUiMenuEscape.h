#pragma once
#include "hud/menus/CMenuIngameBase.h"
#include "hud/menus/EEscapeMenuStatsRow.h"
#include "platform/core/OrderedMap.h"

class CButton;
class CUiGridBasedScrollRect;
class CUiMenuEscapeAbility;
class CUiMenuEscapeStatsRow;
class FitContent;
class Sprite;
class Text;
enum class EAbilityId : int32_t;
enum class EAdSources : int32_t;

// The pause menu: what the hero can do by now, and the ways back to the hunt and out of it.
class CUiMenuEscape final : public CMenuIngameBase {
    DESCRIBED(CUiMenuEscape)

public:
    struct CStastRowsData {
        DESCRIBED(CStastRowsData)
        EEscapeMenuStatsRow type = EEscapeMenuStatsRow::None;
        Ref<Sprite> sprite;
        std::string langKey;
    };
    // Percentages that boosters add.
    struct CBoostersHeader {
        DESCRIBED(CBoostersHeader)
        Ref<SceneObject> boostersWrapper;
        Ref<Text> softCurrency;
        Ref<Text> xpBoosters;
        Ref<Text> scrapBoost;
    };

    EMenuResult CanOpen() override;
    EMenuResult CanCloseByEscape() override;
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    void button_Settings();
    void button_BackToGame();
    void button_GoMainMenu();

protected:
    void MenuOpenStart() override;

private:
    void InitRows();
    void InitBoosters();
    std::string ValueOf(EEscapeMenuStatsRow row) const;
    void AddAbilities();
    void AskForAd(EAdSources source, void (CUiMenuEscape::*then)());
    void FitSheet();
    void Leave();
    void EndBattle();
    void OnBattleEnded();

    // authored
    std::vector<CStastRowsData> statRows;
    Ref<CUiMenuEscapeStatsRow> scrapRow;
    Ref<CUiMenuEscapeStatsRow> statsRowTemplate;
    Ref<CUiMenuEscapeAbility> abilityTemplate;
    Ref<SceneObject> abilitiesWrapper; // shown with the first one
    Ref<CUiGridBasedScrollRect> abilitiesList;
    Ref<CButton> goMainMenuButton;
    Ref<SceneObject> settingsButton; // shown where there are settings
    std::vector<Ref<FitContent>> majorContentSizeFitter;
    CBoostersHeader boostersHeader;
    Ref<Transform> sheet; // as large as it may become

    OrderedMap<EEscapeMenuStatsRow, Ref<CUiMenuEscapeStatsRow>> statsRowsDb;
    OrderedMap<EAbilityId, int> currentInstancedAbilities;
    bool goToMenuPressed = false; // who leaves, leaves
    bool isAskingForAd = false;   // before one of the ways out
    Vec2 sheetSize;
};
