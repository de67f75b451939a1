/*
 * Runs the stage by setting animator triggers and then waiting until the animator reaches a state
 * or calls back. SetNextItemModel only stores the coming model; event_OnNext puts it on the stage
 * at the moment that the animation chooses. The canceled flag ends the waits of the routines, and
 * DropCrate clears it for the next crate. The materials of the crate and the current item are kept
 * so that Dissolve can switch their effect on and off. Finish clears the contents, while the crate
 * itself stays until FadeOutComplete.
 */
#include "menus/crates/CCrateOpeningController.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/RewardVisuals.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigCrate.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/crates/CChestOpenMenu.h"
#include "menus/crates/CCrateAnimations.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/models/CMenu3DModel.h"
#include "menus/models/CMenuCamera.h"
#include "menus/models/CMenuCameraPool.h"
#include "menus/models/CMenuCameraSettings.h"
#include "menus/models/CMenuModelManager.h"
#include "platform/animation/Animator.h"
#include "platform/content/Layers.h"
#include "platform/core/Log.h"
#include "platform/render/Particles.h"
#include "platform/scene/Time.h"
#include <bit>

DESCRIBE(CCrateOpeningController, CExtendedBehaviour)
    FIELDS(cameraHolder, objectsToDisable, modelHolder, resetOnStart, particlesToCancel, shine, beam)
    ATTRIBUTES(NEEDED(cameraHolder, modelHolder))
    HANDLERS(event_OnIdle, event_OnExplode, event_OnNext)
END

namespace {
constexpr int fall = Hash("Fall"), open = Hash("Open"), hideItem = Hash("HideItem"), show = Hash("Show"),
              turn = Hash("Turn"), rarityOfNext = Hash("Rarity"), itemIdle = Hash("CrateOpening_ItemIdle"),
              itemHide = Hash("CrateOpening_ItemHide");
constexpr uint32_t fallSound = 1118142025, openSound = 1266353322, hideSound = 75545831, nextSound = 4046788540;
constexpr float dissolveTime = 1, hopTime = 0.6f; // seconds

// Entries can be null, which SetDissolving skips. The list is taken once per model, so it must be
// collected again when the model changes.
std::vector<Ref<Material>> MaterialsOf(const SceneObject& object) {
    std::vector<Ref<Material>> materials;
    for (Renderer* renderer : object.AllInChildren<Renderer>(true))
        materials.emplace_back(renderer->OwnMaterial()); // a copy: other objects with this material don't change
    return materials;
}

void SetDissolving(const std::vector<Ref<Material>>& materials, bool state) {
    for (const Ref<Material>& material : materials) {
        if (!material)
            continue;
        // The start time is written only when the effect is switched on, so switching it on again
        // restarts it from the present moment.
        material->SetKeyword("_DISSOLVE_ON", state);
        if (state)
            material->Set(Hash("_DissolveStartTime"), Time::SinceLevelLoad());
    }
}

// Rarer items are shown larger.
float SizeOf(ERarity rarity) {
    // Counts trailing zero bits, which relies on rarities being single bits: 1 has none and gives
    // 1.25, 8 has three and gives 1.46. A value of 0 would count as 32 and give 3.49; RarityToInt
    // replaces None and unknown rarities by Common before that.
    const auto bit = static_cast<uint32_t>(CCrateOpeningController::RarityToInt(rarity));
    return 1.25f + 0.07f * static_cast<float>(std::countr_zero(bit));
}

void SetAllActive(const std::vector<Ref<SceneObject>>& objects, bool state) {
    for (const Ref<SceneObject>& object : objects)
        if (object)
            object->SetActive(state);
}
} // namespace

void CCrateOpeningController::OnStart() {
    // Must be stored before SetEnabled, which uses it. The stage is switched off before the menu
    // gets to know it.
    animator = Get<Animator>();
    CMainMenuManager* menus = CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->MainMenuManager();
    auto* menu = menus ? dynamic_cast<CChestOpenMenu*>(menus->GetMenu(EMenuMain::ChestOpening)) : nullptr;
    SetEnabled(false);
    if (menu)
        menu->RegisterChestController(*this);
    else
        Log::Info("Null reference: chest open menu");
}

// Takes a camera from the pool only if none is held, so repeated calls with true keep the first
// one. Without an image the objects appear but no camera is taken. The animator is off after
// either call, until DropCrate starts it.
void CCrateOpeningController::SetEnabled(bool state, TextureImage* image) {
    SetAllActive(objectsToDisable, state);
    if (state && image && !cam) {
        cam = &CMainMenu::Instance()->CameraPool()->GetCamera();
        cam->ShowIn(*image, *cameraHolder);
    } else if (!state && cam) {
        cam->ReturnToPool();
        cam = nullptr;
    }
    animator->SetEnabled(false);
}

// --- Crate -----------------------------------------------------------------------------------------------------------

void CCrateOpeningController::SetCrateType(ERewardVisualId visual) {
    if (currentCrate)
        Destroy(currentCrate.Get());
    const CConfigCrate* config = CResources::GetCrateConfig(VisualToCrate(visual));
    currentCrate =
        config ? CBaseGame::Instance()->BundleManager()->Instantiate<SceneObject>(config->graphics3D, &GetTransform())
               : nullptr;
    Require(currentCrate && currentCrate->Get<CCrateAnimations>(), "There is no such crate");
    currentCrate->SetName("Crate"); // the clips find it by this name
    currentCrate->SetLayerOfTree(Layers::Index("UI3D"));
    currentCrate->GetTransform().SetFirst(); // the animator moves the first model that it finds
    currentCrateAnimations = currentCrate->Get<CCrateAnimations>();
    // The crate's own clips take the place of the ones with these names, so the same animator
    // states and triggers serve different crates.
    animator->Replace("SupplyCrate_Small_Fall", currentCrateAnimations->FallAnimation());
    animator->Replace("SupplyCrate_Small_Idle", currentCrateAnimations->IdleAnimation());
    animator->Replace("SupplyCrate_Small_Open", currentCrateAnimations->OpenAnimation());
    currentCrateMaterials = MaterialsOf(*currentCrate);
    // Comes last, because Dissolve works on the stored animations and materials, which now belong
    // to the new crate.
    Dissolve(false);
}

bool CCrateOpeningController::IsIn(int state) const { return animator->Now().state == state; }

Routine CCrateOpeningController::DropCrate() {
    // A crateIdling left over from the previous crate would end the wait below at once. Clearing
    // canceled also tells a timer still pending from Cancel to leave this crate alone.
    canceled = crateIdling = isNextExpected = false;
    // SetEnabled and Finish leave the animator off, so it has to be switched on for each crate.
    animator->SetEnabled(true);
    animator->Rebind();
    animator->SetInt(rarityOfNext, 0);
    animator->SetTrigger(fall);
    CMainMenu::Instance()->PlaySound(fallSound);
    co_await NextFrame();
    co_await Until([this] { return crateIdling || canceled; });
}

Routine CCrateOpeningController::OpenCrate(ERarity rarity) {
    // Waits for the idle crate itself, so it doesn't depend on DropCrate having ended.
    co_await Until([this] { return crateIdling || canceled; });
    if (!canceled)
        co_await Seconds(hopTime);
    // Tested again, because the player may also skip during the pause. The open trigger and its
    // sound are then left out.
    if (canceled)
        co_return;
    animator->SetInt(rarityOfNext, RarityToInt(rarity));
    animator->SetTrigger(open);
    CMainMenu::Instance()->PlaySound(openSound);
    co_await NextFrame();
    co_await Until([this] { return IsIn(itemIdle) || canceled; });
}

void CCrateOpeningController::event_OnExplode() {
    // The action is taken out before it runs, so a second event can't repeat it, and the action
    // may itself register a new one.
    if (const std::function<void()> call = std::exchange(onExplode, nullptr))
        call();
}

int CCrateOpeningController::RarityToInt(ERarity rarity) {
    return static_cast<int>(rarity != ERarity::None && CResources::GetRarity(rarity) ? rarity : ERarity::Common);
}

// --- Contents --------------------------------------------------------------------------------------------------------

// There is only one model per item, so event_OnNext returns the old one before it shows the next.
void CCrateOpeningController::SetNextItemModel(ECurrencyType type) {
    // Nothing is visible yet. The flag is set even if the manager returned no model, so that
    // event_OnNext can tell a failed load from an empty crate.
    nextModel = CMainMenu::Instance()->ModelManager()->GetCurrency(type);
    nextSize = SizeOf(ERarity::Common);
    isNextExpected = true;
}

void CCrateOpeningController::SetNextItemModel(EItemId item) {
    nextModel = CMainMenu::Instance()->ModelManager()->GetItem(item, EMenuModelCategory::Crate);
    nextSize = SizeOf(CConfigGameValues::items().GetRarityItem(item));
    isNextExpected = true;
}

void CCrateOpeningController::ReturnModel() {
    // The manager hands out the same model again later, so the effect must go off while its
    // materials are still listed; otherwise it would come back dissolving.
    SetDissolving(currentItemMaterials, false);
    currentItemMaterials.clear();
    // Another menu may have taken the model meanwhile.
    if (currentModel && currentModel->GetTransform().Parent() == modelHolder.Get())
        currentModel->ReturnToManager();
    currentModel = nullptr;
}

void CCrateOpeningController::event_OnNext() {
    // After a skip the current item stays on the stage and dissolves there, until Finish returns
    // it.
    if (canceled)
        return;
    ReturnModel();
    if (nextModel) {
        // Emptying nextModel means that another event without a new SetNextItemModel clears the
        // stage and doesn't show this model again.
        currentModel = std::exchange(nextModel, nullptr);
        currentModel->Set(*modelHolder);
        currentModel->SetCrateScale(nextSize);
        animator->SetTrigger(turn);
        currentItemMaterials = MaterialsOf(currentModel->GetObject());
    } else if (isNextExpected)
        Log::Error("Next model was not loaded", this);
    isNextExpected = false;
    Dissolve(false);
}

Routine CCrateOpeningController::Hide() {
    animator->SetTrigger(hideItem);
    animator->SetInt(rarityOfNext, 0); // turns its light off too
    // The sound waits for the hiding state, not for the trigger.
    co_await Until([this] { return IsIn(itemHide) || canceled; });
    CMainMenu::Instance()->PlaySound(hideSound);
}

Routine CCrateOpeningController::HideAndShowNext(ERarity rarity) {
    co_await Hide();
    if (canceled)
        co_return;
    animator->SetTrigger(show);
    // A trigger reads as true until a transition uses it, so this waits for the animator to begin
    // showing. Only then does the rarity, which Hide had set to 0, get its new value.
    co_await Until([this] { return !animator->GetBool(show) || canceled; });
    animator->SetInt(rarityOfNext, RarityToInt(rarity));
    CMainMenu::Instance()->PlaySound(nextSound);
    // Leaving the idle state is awaited first; otherwise an animator still idling with the former
    // item would end the second wait at once.
    co_await Until([this] { return !IsIn(itemIdle) || canceled; });
    co_await Until([this] { return IsIn(itemIdle) || canceled; });
}

Routine CCrateOpeningController::HideLast() {
    co_await Hide();
    co_await Until([this] { return animator->Now().time > 1 || canceled; });
    if (!canceled)
        Dissolve(true); // or the empty crate would be visible again while the summary closes
}

// --- End -------------------------------------------------------------------------------------------------------------

void CCrateOpeningController::Cancel() {
    // Releases the waiting routines. The animator and the particles run on for dissolveTime, so
    // the stage keeps moving while it dissolves, and are stopped by the timer.
    canceled = true;
    animator->SetInt(rarityOfNext, 0);
    CTimerExtensionsForBehaviour::Timer(
        *this,
        [this] {
            if (!canceled)
                return; // the next crate is falling already
            animator->SetEnabled(false);
            if (Particles* own = currentCrate ? currentCrate->InChildren<Particles>(true) : nullptr)
                own->Stop();
            for (const Ref<Particles>& particles : particlesToCancel)
                if (particles)
                    particles->Stop();
        },
        dissolveTime);
    Dissolve(true);
}

// Covers crate and item together. Calling it with false is also how a skipped stage becomes fully
// visible again for its next use.
void CCrateOpeningController::Dissolve(bool state) {
    if (currentCrateAnimations)
        currentCrateAnimations->Dissolve(state);
    SetDissolving(currentItemMaterials, state);
    SetDissolving(currentCrateMaterials, state);
}

void CCrateOpeningController::Finish() {
    // May run twice, here and again from FadeOutComplete: with no current model it only clears
    // what is already clear.
    ReturnModel();
    nextModel = nullptr;
    animator->SetEnabled(false);
    SetAllActive(resetOnStart, false);
}

void CCrateOpeningController::FadeOutComplete() {
    Finish(); // the menu may have been closed in the middle
    // Has to come before the crate and its list of materials go, since it works on both.
    Dissolve(false);
    if (currentCrate)
        Destroy(currentCrate.Get());
    currentCrate = nullptr;
    currentCrateMaterials.clear();
}
