/*
 * Declares the menu that offers abilities in rows and hands the chosen one to a callback.
 * InitOpening takes the data of a single opening, where source tells a new level from the start of
 * a run. The offer can be reshuffled through an AdOffer or a GoldSale, and the menu owns the hold
 * that blocks the door.
 */
#pragma once
#include "data/ids/EAbilityDropSource.h"
#include "hud/menus/AdOffer.h"
#include "hud/menus/CMenuIngameBase.h"
#include "hud/menus/GoldSale.h"
#include "run/CUniformRandomDistribution.h"
#include <array>

class Button;
class CUiIngameAbilityRow;
class CUiSwitchableButton;
class LayoutGroup;
class Text;
enum class EChapterId : int32_t;
enum class EAbilityId : int32_t;

// The choice of an ability: one of three at each new level, one of three or four at the start of a run.
class CUiMenuLevelUp final : public CMenuIngameBase {
    DESCRIBED(CUiMenuLevelUp)

public:
    static constexpr float RESHUFFLE_AVALIBLE_CHANCE = 0.4f;
    static constexpr int MAX_ABILITIES = 4;

    INNER_ENUM(EAbilitySource, int32_t, None = 0, LevelUp = 1, Starting = 2)

    void InitOpening(int level, std::function<void(EAbilityId)> chosen, EAbilitySource source,
                     EAbilityDropSource dropSource, int rowsCount);
    // Denied on purpose: Escape would otherwise leave the menu without an ability having been
    // chosen.
    EMenuResult CanCloseByEscape() override { return EMenuResult::Denied; }
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    void SelectAbility(EAbilityId ability);
    void OnRowClicked();
    // Static with its whole situation passed in, so it can be asked without a menu at hand.
    static bool CanUseTopAbility(EChapterId chapter, bool isHero, bool isReshuffle, int gamesPlayedInChapter,
                                 bool isChurnGame);
    void button_Reshuffle();

protected:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;

private:
    void BuildOffer(bool isReshuffle);
    void ShowReshuffle();
    void DoReshuffle();
    void HideReshuffle();
    void OnReshuffleBought();
    Routine DoMarkContent();
    Routine DoPulse();

    // authored
    Ref<Text> levelText;
    Ref<CUiIngameAbilityRow> abilityRowTemplate;
    Ref<SceneObject> reshuffleButton;
    Ref<LayoutGroup> contentHolderLayoutGroup;
    std::vector<Ref<Button>> buttons; // disabled while the shop is open
    Ref<Text> buyForCurrencyText;
    Ref<CUiSwitchableButton> buyForCurrencyButton;
    Ref<SceneObject> reshuffleButtonsWrapper;

    // The defaults stand for no opening: source None and no rows.
    struct SOpening {
        int level = 0;
        EAbilitySource source = EAbilitySource::None;
        EAbilityDropSource dropSource = EAbilityDropSource::Nothing;
        int rowsCount = 0;
    };
    SOpening opening;
    // Fixed length, so the rowsCount of an opening must not exceed MAX_ABILITIES.
    std::array<Ref<CUiIngameAbilityRow>, MAX_ABILITIES> abilityRows;
    std::function<void(EAbilityId)> onAbilitySelected;
    AdOffer reshuffle; // also decided by a choice
    // Once initialised, a GoldSale holds the address of its menu and callbacks that capture the
    // sale itself, so this object must stay where it is.
    GoldSale sale;
    CUniformRandomDistribution reshuffleRandom;
    CBlockers::Hold door; // keeps the hero in the room
};
