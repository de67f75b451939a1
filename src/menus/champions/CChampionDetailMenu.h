/*
 * Declares the tab that shows one champion, chosen by Set or SetAndSwitchToThis. Both take his id
 * and the behaviour for the back button of the surrounding CChampionsMenu, whose enum is reused
 * here. The chosen id is held in currentChamp, which CanUpgrade() and CurrentChamp() read. The
 * shop enters through the IChampionPage interface and needs no knowledge of tabs or back buttons.
 */
#pragma once
#include "data/ids/EChampionId.h"
#include "menus/champions/CChampionsMenu.h"
#include "menus/shop/IChampionPage.h"

// Forward declarations are enough because this header uses these types only through Ref, pointers
// and references.
class CanvasGroup;
class CChampionBonus;
class CHeroRender;
class CItemDetailRow;
class CModelRotator;
class CMultiImage;
class CUiMenuEscapeAbility;
class CUiSwitchableButton;
class ClipPlayer;
class Image;
class Slider;
class Text;
class TextureImage;
struct CChampionData;

// The page of one champion: his values, ability, next level and price. Upgrades count immediately and are sent when the
// page is left.
class CChampionDetailMenu final : public CVandTabContent, public IChampionPage {
    DESCRIBED(CChampionDetailMenu)

public:
    using EBackButtonBehaviour = CChampionsMenu::EBackButtonBehaviour;

    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void OnCloseStart() override;
    void Close() override;
    void AnimateUpwardOpen() override;
    // Both directions share one animation, so a change to the upward pair changes the downward
    // pair too.
    void AnimateDownwardOpen() override { AnimateUpwardOpen(); }
    void AnimateUpwardClose(std::function<void()> onFinish) override;
    void AnimateDownwardClose(std::function<void()> onFinish) override { AnimateUpwardClose(std::move(onFinish)); }

    // onlyUpgrade: the same champion after an upgrade. What has changed is animated.
    void Set(EChampionId id, bool onlyUpgrade, EBackButtonBehaviour behaviour);
    void SetAndSwitchToThis(EChampionId id, EBackButtonBehaviour behaviour);
    // Passing Shop matters: with it, CChampionsMenu::Back leaves for the shop tab instead of the
    // selection.
    void ShowFromShop(EChampionId champion) override { SetAndSwitchToThis(champion, EBackButtonBehaviour::Shop); }

    bool CanUpgrade() const { return CanUpgrade(currentChamp); }
    // Static, so it can answer for a champion without a page that shows him; the overload above
    // passes the current one.
    static bool CanUpgrade(EChampionId id);
    bool CanBuy() const;
    void OnUpgrade();
    void OnCannotUpgrade();
    void button_Buy();
    void OnSelect();
    void OnTry();
    EChampionId CurrentChamp() const { return currentChamp; }
    // Dereferences without a check, so upgradeButton has to be assigned before this is called.
    CUiSwitchableButton& UpgradeButton() const { return *upgradeButton; }

private:
    const CChampionData& Data() const;
    int Level() const; // counts from 0; -1: not owned
    CHeroRender& HeroRender() const;
    bool IsShownInGear() const;
    void Redraw();

    void ShowChampion();
    void ShowLevel();
    void ShowRarity();
    void ShowPrices();
    void ShowButtons();
    void ShowStats(bool onlyUpgrade);
    void ShowBonuses(bool animate);

    void Buy();
    void OnBought();
    void BuyAnimation();
    void EnableRotator(bool state);

    // authored
    Ref<Text> nameText, levelText, descriptionTop, descriptionBottom, buyCost, upgradeCostText, holyWaterText,
        abilityTitle, rarityText, levelToReachText, selectText;
    Ref<SceneObject> buyGold, buySilver; // coin icons beside the price
    Ref<CMultiImage> selectImage;
    Ref<CUiSwitchableButton> upgradeButton, buyButton;
    Ref<Button> selectButton, tryButton;
    Ref<CanvasGroup> maxLevelCG, notMaxLevelCG, buyOverlay, levelToReachCG, rays;
    Ref<ClipPlayer> burst; // after an upgrade
    Ref<TextureImage> renderImage;
    Ref<CModelRotator> rotator;
    Ref<Slider> levelSlider;
    Ref<CItemDetailRow> healthRow, damageRow;
    Ref<CUiMenuEscapeAbility> specialAbility;
    std::vector<Ref<CChampionBonus>> bonuses;
    Ref<Image> rarityBg;
    Color enoughColor, missingColor;

    // None until a champion has been set, so CurrentChamp() can return None.
    EChampionId currentChamp = EChampionId::None;
    EChampionId purchaseInProgress = EChampionId::None;
    Vec3 defaultHeroRotation;
    RoutineHandle celebration;
};
