#pragma once
#include "data/RewardVisuals.h"
#include "data/ids/ERarity.h"
#include "menus/main/CMenuMainBase.h"
#include "menus/rewards/CRewardAnimationQueue.h"

class Button;
class CanvasGroup;
class CCrateOpeningController;
class CCrateRecapitulationMenu;
class CTweener;
class Animator;
class Image;
class Material;
class Slider;
class Sprite;
class Text;
class TextureImage;
struct SCrateContent;

// Opens a crate and shows its contents one after another, each until a tap. CRewardAnimationPlayer opens this menu for
// every crate in the queue:
//
//     menu.InitScene();        // behind a screen cover
//     ... until menu.IsReady(), then the manager opens it ...
//     menu.StartOpening(crate);
//     ... until menu.IsFinished()
//     menu.GiveRemaining();    // even if it was interrupted
//
// Parts are credited when their panel appears, currencies by the caller.
class CChestOpenMenu final : public CMenuMainBase<EMenuMain::ChestOpening> {
    DESCRIBED(CChestOpenMenu)

public:
    using Crate = std::shared_ptr<CRewardAnimationQueue::CChestRewardAnimation>;

    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    void InitScene();
    bool IsReady() const { return crateController && sceneState == EScene::Loaded; }
    bool HasFailed() const { return sceneState == EScene::Failed; }
    void RegisterChestController(CCrateOpeningController& controller);

    void StartOpening(Crate newCrate);
    bool IsFinished() const { return !opening.IsRunning(); }
    bool HasShown(const CRewardAnimationQueue::CChestRewardAnimation& other) const { return crate.get() == &other; }
    void GiveRemaining(); // credits the parts that weren't shown
    bool BonusClaimed() const;

    static ECrateType VisualToCrate(ERewardVisualId visual) { return ::VisualToCrate(visual); }
    static std::string VisualToTitle(ERewardVisualId visual) { return ::VisualToTitle(visual); }

protected:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    void OnLateUpdate() override;

private:
    enum class EScene : uint8_t { None, Loading, Loaded, Failed };

    Routine Open();
    Routine Switch(SCrateContent content); // shows it, and credits it if it is an item
    Routine ShowRecap();
    Routine PanelIn();
    Routine PanelOut();
    void Skip();
    void PrepareModel(const SCrateContent& content);
    void SetCurrency(int amount);
    void SetItem(const CTransportRewardItem& item);
    void ShowProgress(int owned, int ownLevel, ERarity rarity);
    CCrateRecapitulationMenu* Recap() const;

    // authored: the panel below the crate
    Ref<Text> parts, itemName, level, itemsLeft, sliderText, compensatedSilver, rarityText;
    Ref<Slider> slider;
    Ref<Image> upgradeArrow, sliderFill, rarityBg;
    Ref<CanvasGroup> guiElements, newSticker, specs, compensationCG, itemsLeftCG;
    Ref<Sprite> greenArrow, blueArrow, greenFill, blueFill;
    Ref<Material> scrollMaterial;
    Ref<Button> skipAllBtn;
    // authored: the view of the crate, and the light behind its contents
    Ref<TextureImage> renderImage;
    Ref<Image> rays, cone, panelLine;

    Ref<Button> fullscreenBtn;
    Ref<CanvasGroup> skipButtonCG;
    Ref<CTweener> upgradeArrowTweener;
    Ref<Animator> uiAnimator;
    Ref<CCrateOpeningController> crateController;
    EScene sceneState = EScene::None;
    float shadowDistance = 0; // before this menu opened
    Vec2 fog;                 // likewise

    Crate crate;
    std::vector<CTransportRewardItem> itemsToOpen; // the rarest last
    size_t nextItem = 0;                           // first item whose parts aren't credited yet
    int totalItemsToOpen = 0;
    RoutineHandle opening;
    bool hasExploded = false;
    bool clicked = false;
    bool skipInProgress = false;
};
