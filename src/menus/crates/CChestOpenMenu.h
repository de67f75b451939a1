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

// A crate falls, bursts, and gives what it holds: coins first, the rarest thing last, each until a tap.
// CRewardAnimationPlayer opens it for every crate in the queue:
//
//     menu.InitScene();             // behind a curtain
//     ... until menu.IsReady(), then the manager opens it ...
//     menu.StartOpening(crate);
//     ... until menu.IsFinished()
//     menu.GiveRemaining();              // whatever interrupted it
//
// Parts count when their panel is filled; coins are paid by whoever opened it.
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
    void GiveRemaining(); // the parts that nobody has seen yet
    bool BonusClaimed() const;

    static ECrateType VisualToCrate(ERewardVisualId visual) { return ::VisualToCrate(visual); }
    static std::string VisualToTitle(ERewardVisualId visual) { return ::VisualToTitle(visual); }

protected:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    void OnLateUpdate() override;

private:
    enum class EScene : uint8_t { None, Loading, Loaded, Failed };
    struct SContent; // a currency or a thing

    Routine Open();
    Routine Switch(SContent content);
    Routine ShowRecap();
    Routine PanelIn();
    Routine PanelOut();
    void Skip();
    void PrepareModel(const SContent& content);
    void SetCurrency(int amount);
    void SetItem(const CTransportRewardItem& item);
    void ShowProgress(int owned, int ownLevel, ERarity rarity);
    std::vector<SContent> Contents() const;
    CCrateRecapitulationMenu* Recap() const;

    // authored: the panel below the view
    Ref<Text> parts, itemName, level, itemsLeft, sliderText, compensatedSilver, rarityText;
    Ref<Slider> slider;
    Ref<Image> upgradeArrow, sliderFill, rarityBg;
    Ref<CanvasGroup> guiElements, newSticker, specs, compensationCG;
    Ref<Sprite> greenArrow, blueArrow, greenFill, blueFill;
    Ref<Material> scrollMaterial;
    Ref<Button> skipAllBtn;
    // and the light around what comes out
    Ref<TextureImage> renderImage;
    Ref<Image> rays, cone, panelLine;

    Ref<Button> fullscreenBtn;
    Ref<CanvasGroup> skipButtonCG;
    Ref<CTweener> upgradeArrowTweener;
    Ref<Animator> uiAnimator;
    Ref<CCrateOpeningController> crateController;
    EScene sceneState = EScene::None;
    float shadowDistance = 0; // before it opened
    Vec2 fog;                 // likewise

    Crate crate;
    std::vector<CTransportRewardItem> itemsToOpen; // the rarest last
    size_t nextItem = 0;                           // the first one whose parts the account hasn't yet
    int totalItemsToOpen = 0;
    RoutineHandle opening;
    bool hasExploded = false;
    bool clicked = false;
    bool skipInProgress = false;
};
