/*
 * Plays the opening of a crate: it falls, bursts and shows its contents one by one until a tap,
 * then a summary follows. The crate stands in a scene of its own, whose controller registers here;
 * StartOpening needs it. Open is the main routine and runs Switch for each content, while Skip
 * ends its waits through skipInProgress. nextItem marks how far the items have been credited, so
 * that shown and skipped ones together are added exactly once. MenuOpenStart changes render
 * settings for the crate scene and MenuCloseEnd puts them back.
 */
#include "menus/crates/CChestOpenMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CSceneManager.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/records/CConfigCurrency.h"
#include "data/records/CConfigItemBase.h"
#include "data/records/CConfigRarity.h"
#include "engine/AsyncResult.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/crates/CCrateOpeningController.h"
#include "menus/crates/CCrateRecapitulationMenu.h"
#include "menus/crates/CrateOrder.h"
#include "menus/gear/CItemProgress.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/models/CMenuCameraPool.h"
#include "menus/rewards/RewardLook.h"
#include "platform/animation/Animator.h"
#include "platform/render/Light.h"
#include "platform/render/Material.h"
#include "platform/render/Render.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"
#include "platform/ui/TextureImage.h"
#include "ui/widgets/CTweener.h"
#include <algorithm>

DESCRIBE(CChestOpenMenu, CMenuBase)
    FIELDS(parts, itemName, level, itemsLeft, sliderText, compensatedSilver, rarityText, slider, upgradeArrow,
           sliderFill, rarityBg, guiElements, newSticker, specs, compensationCG, itemsLeftCG, greenArrow, blueArrow,
           greenFill, blueFill, scrollMaterial, skipAllBtn, renderImage, rays, cone, panelLine)
    ATTRIBUTES(NEEDED(parts, itemName, level, itemsLeft, sliderText, compensatedSilver, rarityText, slider,
                      upgradeArrow, sliderFill, rarityBg, guiElements, newSticker, specs, compensationCG, itemsLeftCG,
                      skipAllBtn, rays, cone, panelLine))
END

namespace {
constexpr uint32_t skipSound = 3619696220;
// beforeRecap is in seconds; shadowsReach is the shadow distance while the crate is on screen.
constexpr float beforeRecap = 1, shadowsReach = 4;

CSceneManager& SceneManager() { return CBaseGame::Instance()->SceneManager(); }
} // namespace

CMenuBase& CChestOpenMenu::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    fullscreenBtn = Get<Button>();
    // A tap only sets a flag. Open polls it and decides when a tap counts.
    fullscreenBtn->clicked.Add(Bind(this, [this] { clicked = true; }));
    skipAllBtn->clicked.Add(Bind(this, [this] { Skip(); }));
    skipButtonCG = skipAllBtn->Get<CanvasGroup>();
    uiAnimator = Get<Animator>();
    upgradeArrowTweener = upgradeArrow->Get<CTweener>();
    InitScene();
    CMenuBase::Init(manager, isResourceMenu);
    SetCanCloseByEscape(false);
    return *this;
}

// --- Scene -----------------------------------------------------------------------------------------------------------

void CChestOpenMenu::InitScene() {
    // Repeated calls do nothing while the scene loads or once it is there. After a failure, the
    // next call tries again.
    if (sceneState == EScene::Loading || sceneState == EScene::Loaded)
        return;
    // Set before the request, so that a callback that comes at once isn't overwritten by Loading.
    sceneState = EScene::Loading;
    auto ends = [this](EScene state) { return Bind(this, [this, state] { sceneState = state; }); };
    SceneManager().LoadCrateScene(ends(EScene::Loaded), ends(EScene::Failed));
}

void CChestOpenMenu::RegisterChestController(CCrateOpeningController& controller) { crateController = &controller; }

void CChestOpenMenu::MenuOpenStart() {
    // Without a controller there is no crate scene to show, so this only asks for it to be loaded.
    if (!crateController)
        InitScene();
    else {
        CMainMenu& menu = *CMainMenu::Instance();
        SceneManager().CrateSceneActive(true);
        Render::SetPixelLights(1);
        // Must be read before the next line replaces it, as MenuCloseEnd restores this value.
        shadowDistance = Render::ShadowDistance();
        Render::SetShadowDistance(shadowsReach);
        fog = Render::Fog(); // the fog of the current page would hide the crate
        Render::SetFog(0, 0);
        if (Light* light = menu.Main3DLight())
            light->SetEnabled(false);
        crateController->SetEnabled(true, renderImage.Get());
        menu.CameraPool()->ActiveOverride(std::array{crateController->Cam()});
        menu.SetMainMenuVisible(false);
    }
    CMenuBase::MenuOpenStart();
}

void CChestOpenMenu::MenuCloseEnd() {
    // Undoes MenuOpenStart. Shadow distance and fog return to the saved values, while pixel lights
    // go back to a fixed 0.
    if (crateController && crateController->Cam()) {
        CMainMenu& menu = *CMainMenu::Instance();
        Render::SetPixelLights(0);
        Render::SetShadowDistance(shadowDistance);
        Render::SetFog(fog.x, fog.y);
        SceneManager().CrateSceneActive(false);
        if (Light* light = menu.Main3DLight())
            light->SetEnabled(true);
        crateController->FadeOutComplete();
        crateController->SetEnabled(false);
        menu.CameraPool()->RemoveOverrides();
        menu.SetMainMenuVisible(true);
    }
    CMenuBase::MenuCloseEnd();
}

void CChestOpenMenu::OnLateUpdate() {
    if (!crateController || !crateController->Cam())
        return;
    const Color shine = crateController->Shine();
    rays->SetColor(shine);
    // The cone shares the colour of the rays but takes its opacity from the beam, so it can fade
    // separately.
    cone->SetColor({shine.r, shine.g, shine.b, crateController->Beam()});
}

// --- Opening ---------------------------------------------------------------------------------------------------------

void CChestOpenMenu::StartOpening(Crate newCrate) {
    crate = std::move(newCrate);
    // nextItem is an index into this list, yet it advances as Open walks through
    // CrateOrder::Contents. Both must therefore have the items in the same order, or GiveRemaining
    // would credit the wrong ones.
    itemsToOpen = CrateOrder::Items(crate->reward);
    nextItem = 0;
    // Must be cleared before the routine starts, or a skip of the previous crate would end this
    // one at once.
    skipInProgress = false;
    crateController->SetCrateType(crate->Visual);
    opening = StartRoutine(Open());
}

Routine CChestOpenMenu::Open() {
    const std::vector<SCrateContent> contents = CrateOrder::Contents(crate->reward);
    totalItemsToOpen = static_cast<int>(contents.size());
    itemsLeft->SetText(ToText(totalItemsToOpen));
    CExtension::SetEnableCanvas(*skipButtonCG, true);
    CExtension::SetEnableCanvas(*itemsLeftCG, true);
    CExtension::SetEnableCanvas(*guiElements, false);

    // Reset before the callback is registered and the crate starts, so the wait below can't miss
    // the explosion or see an old one.
    hasExploded = false;
    crateController->OnExplode([this] { hasExploded = true; });
    StartRoutine(crateController->DropCrate());
    // The first model has to be ready before the crate opens. An empty crate opens as Common,
    // skips the loop and goes straight to the summary.
    if (!contents.empty())
        PrepareModel(contents.front());
    StartRoutine(crateController->OpenCrate(contents.empty() ? ERarity::Common : contents.front().rarity));
    co_await Until([this] { return hasExploded || skipInProgress; });

    for (const SCrateContent& content : contents) {
        if (skipInProgress)
            break;
        // The panel changes while the crate brings up its next content. The loop goes on only when
        // both are done.
        const RoutineHandle panel = StartRoutine(Switch(content));
        if (&content != &contents.front()) // the first one appears with the opening crate
            co_await crateController->HideAndShowNext(content.rarity);
        co_await panel;
        clicked = false; // ignore taps during the animation
        co_await Until([this] { return clicked || skipInProgress; });
    }
    co_await ShowRecap();
}

// The content is taken by value, so the routine keeps its own copy across its waits.
Routine CChestOpenMenu::Switch(SCrateContent content) {
    PrepareModel(content);
    co_await PanelOut();
    // Skip may have come during the animation and has then credited this item through
    // GiveRemaining. Going on would credit it twice.
    if (skipInProgress)
        co_return;
    if (content.item) {
        // Must come before AddItem: SetItem reads what the player owns and adds the new parts
        // itself. The other way round, the parts would count twice and a new item would lose its
        // sticker.
        SetItem(*content.item);
        Account().items.AddItem(content.item->itemId, content.item->transportItemReward.addedParts);
        nextItem++;
    } else
        SetCurrency(content.amount);
    // Lowered before it is shown: with 4 contents the label starts at 4, reads 3 beside the first
    // and 0 beside the last.
    itemsLeft->SetText(ToText(--totalItemsToOpen));
    co_await PanelIn();
}

void CChestOpenMenu::PrepareModel(const SCrateContent& content) {
    if (content.item)
        crateController->SetNextItemModel(content.item->itemId);
    else
        crateController->SetNextItemModel(content.currency);
}

void CChestOpenMenu::Skip() {
    // A second skip, or one after the routine has ended, has no effect.
    if (skipInProgress || IsFinished())
        return;
    crateController->Cancel();
    CMainMenu::Instance()->PlaySound(skipSound);
    GiveRemaining();
    // Releases the waits in Open, which then leaves its loop and shows the summary.
    skipInProgress = true;
}

void CChestOpenMenu::GiveRemaining() {
    // Continues at nextItem and leaves it at the end, so another call adds nothing. With 3 items
    // of which 2 were shown, only itemsToOpen[2] is credited.
    for (; nextItem < itemsToOpen.size(); nextItem++)
        Account().items.AddItem(itemsToOpen[nextItem].itemId, itemsToOpen[nextItem].transportItemReward.addedParts);
}

// --- Panel -----------------------------------------------------------------------------------------------------------

static Routine PlayThrough(Animator& animator, int state) {
    // Held as a Ref so that the wait below can notice when the animator is gone and end, instead
    // of using it.
    const Ref<Animator> own = &animator;
    own->Play(state);
    // Right after Play, the animator may still report the previous state, whose time can already
    // be past 1. The wait would then end at once.
    co_await NextFrame();
    co_await Until([own] { return !own || own->Now().time > 1; });
}

Routine CChestOpenMenu::PanelIn() {
    // Enabled before the clip starts, or its animation would not be seen.
    CExtension::SetEnableCanvas(*guiElements, true);
    co_await PlayThrough(*uiAnimator, Hash("ChestOpenMenu_Open"));
}

Routine CChestOpenMenu::PanelOut() {
    if (guiElements->Alpha() == 0)
        co_return; // nothing is shown yet
    co_await PlayThrough(*uiAnimator, Hash("ChestOpenMenu_Close"));
    // Only after the clip, so the panel can be seen closing.
    CExtension::SetEnableCanvas(*guiElements, false);
}

void CChestOpenMenu::SetCurrency(int amount) {
    // These parts of the panel describe items. They may still be on from the previous content, so
    // they are switched off here.
    for (const Ref<CanvasGroup>& part : {newSticker, specs, compensationCG})
        CExtension::SetEnableCanvas(*part, false);
    parts->SetText(GroupDigits(amount) + "x");
}

void CChestOpenMenu::SetItem(const CTransportRewardItem& item) {
    const STransportItemReward& reward = item.transportItemReward;
    CExtension::SetEnableCanvas(*specs, true);
    CExtension::SetEnableCanvas(*compensationCG, reward.compensatedParts > 0);
    compensatedSilver->SetText("+" + GroupDigits(reward.softCurrency));

    // Null if the player doesn't own the item yet. It then counts as level 0 with 0 parts and gets
    // the sticker.
    const CLocalInfoItems::CLocalInfoItem* own = Account().items[item.itemId];
    CExtension::SetEnableCanvas(*newSticker, !own);
    const int ownLevel = own ? own->Level : 0;
    const ERarity rarity = CConfigGameValues::items().GetRarityItem(item.itemId);
    // Stored levels count from 0, the label from 1: a new item reads as level 1.
    level->SetText(Format("{0} {1}", CTranslation::Instance()->GetText("Menu.Chest.Level"), ownLevel + 1));
    // The bar already includes the parts of this crate: 12 owned and 5 added are shown as 17.
    ShowProgress((own ? own->Parts : 0) + reward.addedParts, ownLevel, rarity);

    parts->SetText(GroupDigits(RewardLook::PartsIn(reward)) + "x");
    const auto* look = CResources::GetItemConfig<CConfigItemBase>(item.itemId);
    itemName->SetText(look ? look->DisplayName() : "");
    rarityText->SetText(CConfigRarity::NameOf(rarity));
    // Without a configuration for the rarity, the panel keeps the colours it had before.
    if (const CConfigRarity* colors = CResources::GetRarity(rarity)) {
        colors->ModifyFontMaterial(*rarityText);
        rarityBg->SetColor(colors->PrimaryColor);
        panelLine->SetColor(colors->PrimaryColor);
    }
}

void CChestOpenMenu::ShowProgress(int owned, int ownLevel, ERarity rarity) {
    const CConfigStaticItemBase& items = CConfigGameValues::items();
    // At the highest level there is no next threshold, so 0 is passed and the table isn't read.
    const int needed = ownLevel < items.GetMaxLevelItem(rarity) ? items.GetLevelUpThreshold(ownLevel).amount : 0;
    const bool isFull =
        CItemProgress::ShowParts(owned, needed, *sliderText, *slider, *sliderFill, scrollMaterial.Get());
    // Arrow and bar turn green together when ShowParts reports enough parts, and blue otherwise.
    // The arrow moves only in the green case, so it has to be stopped when the next item falls
    // short.
    upgradeArrow->SetSprite((isFull ? greenArrow : blueArrow).Get());
    sliderFill->SetSprite((isFull ? greenFill : blueFill).Get());
    if (isFull)
        upgradeArrowTweener->Tween();
    else
        upgradeArrowTweener->Stop();
}

// --- Summary ---------------------------------------------------------------------------------------------------------

CCrateRecapitulationMenu* CChestOpenMenu::Recap() const {
    // Null if there is no such menu or it has another type, so callers must check the result.
    return dynamic_cast<CCrateRecapitulationMenu*>(Manager()->GetMenu(EMenuMain::CrateRecapitulation));
}

bool CChestOpenMenu::BonusClaimed() const {
    const CCrateRecapitulationMenu* recap = Recap();
    return recap && recap->BonusClaimed();
}

Routine CChestOpenMenu::ShowRecap() {
    CExtension::SetEnableCanvas(*skipButtonCG, false);
    CExtension::SetEnableCanvas(*itemsLeftCG, false); // it would appear again while the summary closes
    // Not awaited: the panel closes during the pause below.
    StartRoutine(PanelOut());
    // After a skip, the controller has already been told to cancel, so there is no last content to
    // hide.
    if (!skipInProgress)
        StartRoutine(crateController->HideLast());
    co_await Seconds(beforeRecap);
    if (const Ref<CCrateRecapitulationMenu> recap = Recap()) {
        // Both callbacks hold a copy and complete the same result, so the routine goes on
        // whichever of them is called.
        const AsyncResult<> opened; // done when the menu opens or is refused
        Manager()->OpenMenu(
            EMenuMain::CrateRecapitulation,
            [opened, crate = crate, items = itemsToOpen](CMenuBase& menu) {
                opened();
                static_cast<CCrateRecapitulationMenu&>(menu).Set(*crate, items);
            },
            [opened](EMenuResult) { opened(); });
        co_await opened;
        // The summary is checked again on each poll: if it has gone, the wait ends instead of
        // blocking the opening.
        co_await Until([&recap] { return !recap || recap->IsFinished(); });
    }
    crateController->Finish();
}
