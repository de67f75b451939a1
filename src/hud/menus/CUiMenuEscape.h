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

// The pause menu: the hero's stats and abilities, settings, and the buttons to resume or leave the run.
class CUiMenuEscape final : public CMenuIngameBase {
    DESCRIBED(CUiMenuEscape)

public:
    struct CStastRowsData {
        DESCRIBED(CStastRowsData)
        EEscapeMenuStatsRow type = EEscapeMenuStatsRow::None;
        Ref<Sprite> sprite;
        std::string langKey;
    };
    // The bonuses of active boosters, in percent.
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
    void MenuCloseStart() override;

private:
    void InitRows();
    void InitBoosters();
    std::string ValueOf(EEscapeMenuStatsRow row) const;
    void AddAbilities();
    void AskForAd(EAdSources source, void (CUiMenuEscape::*then)());
    void FitPanel();
    void Leave();
    void EndBattle();
    void OnBattleEnded();

    // authored
    std::vector<CStastRowsData> statRows;
    Ref<CUiMenuEscapeStatsRow> scrapRow;
    Ref<CUiMenuEscapeStatsRow> statsRowTemplate;
    Ref<CUiMenuEscapeAbility> abilityTemplate;
    Ref<SceneObject> abilitiesWrapper; // visible if there are any
    Ref<CUiGridBasedScrollRect> abilitiesList;
    Ref<CButton> goMainMenuButton;
    Ref<SceneObject> settingsButton; // visible if the settings menu exists
    std::vector<Ref<FitContent>> majorContentSizeFitter;
    CBoostersHeader boostersHeader;
    Ref<Transform> sheet; // at its maximum size

    OrderedMap<EEscapeMenuStatsRow, Ref<CUiMenuEscapeStatsRow>> statsRowsDb;
    OrderedMap<EAbilityId, int> currentInstancedAbilities;
    bool goToMenuPressed = false; // the run is being left
    bool isAskingForAd = false;   // an ad before the run is resumed or left
    Vec2 panelSize;
};
