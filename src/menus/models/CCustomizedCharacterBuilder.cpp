/*
 * Keeps the model of a champion in step with the player's loadout. AssembleByLoadout compares what
 * is spawned with what is equipped and lets SetPart, SetGun and SetMinion replace what differs;
 * JustGun and DefaultEquipOverride change the mode, mark it as changed and assemble again. The
 * head leads: the gun hangs from its joint, and SyncAnimators copies its animator to the other
 * rigged parts. Init has to come first, because spawned parts and companions are put on the layer
 * it looks up.
 */
#include "menus/models/CCustomizedCharacterBuilder.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigEquipVisual.h"
#include "data/records/CConfigItemMinion.h"
#include "menus/main/CMainMenu.h"
#include "menus/models/CCustomizedCharacterPartRigged.h"
#include "menus/models/CMenu3DModel.h"
#include "menus/models/CMenuModelManager.h"
#include "platform/animation/Clip.h"
#include "platform/content/Layers.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include "platform/render/Figure.h"
#include "platform/scene/Transform.h"

DESCRIBE(CCustomizedCharacterBuilder, CExtendedBehaviour)
    FIELDS(minionHolders, enviroment)
END

static CBundleManager& GameBundles() { return *CBaseGame::Instance()->BundleManager(); }

const CPlayerLoadout& CCustomizedCharacterBuilder::Loadout() const { return Account().loadout; }

constexpr float celebration = 3.5f; // seconds

void CCustomizedCharacterBuilder::Init() { layerId = Layers::Index("UI3D"); }

// --- Clothes ---------------------------------------------------------------------------------------------------------

void CCustomizedCharacterBuilder::AssembleByLoadout() {
    const EChampionId champion = IsOverridden() ? defaultEquipOverride : Loadout().Champ;
    const bool isNewChampion = champion != currentChamp;
    // An override with the player's own champion leaves the id as it was but still needs the
    // default parts, hence the second condition.
    const bool isAllNew = isNewChampion || (IsOverridden() && overrideWasChanged);
    const CConfigChampion* config = CResources::GetChampionConfig(champion);
    if (!config)
        return Log::Error("Unknown champion", this);

    if (isAllNew) {
        // The gun hangs below the head, so it must go back to its manager before the old head is
        // destroyed, or it would be destroyed too. SetGun comes last because it needs the new
        // head.
        UnsetGun();
        for (EPart part : {EPart::Head, EPart::Headgear, EPart::BootLeft, EPart::BootRight})
            SetPart(part);
        SetGun();
    } else {
        if (justGunChanged || HasChanged(EPart::Headgear))
            SetPart(EPart::Headgear);
        // Boots come in pairs: only the left one is compared, and the right one follows it.
        if (justGunChanged || HasChanged(EPart::BootLeft)) {
            SetPart(EPart::BootLeft);
            SetPart(EPart::BootRight);
        }
    }
    for (EPart part : {EPart::Torso, EPart::Legs})
        if (isNewChampion || IsOverridden() || justGunChanged || HasChanged(part))
            SetPart(part);
    // The clip is replaced per animator, so parts spawned just now need it as well.
    for (const auto& [part, equipped] : currentParts)
        if (CCustomizedCharacterPartRigged* rigged = Rigged(part))
            rigged->OverrideBuyAnimation(config->PremiumAnimation.Get());

    // After a full rebuild gunId already matches, so this acts when only the gun changed. During
    // an override SetGun merely removes the gun.
    if (IsOverridden() || gunId != Loadout()[EEquipmentSlotId::Gun])
        SetGun();
    // SetMinion records the id even when an override keeps the companion from being spawned. The
    // ids therefore match when the override ends, and overrideWasChanged is what brings the
    // companions back.
    for (size_t i = 0; i < minions.size(); i++)
        if (IsOverridden() || overrideWasChanged || minionIds[i] != Companion(i))
            SetMinion(i);
    // Only the head is told; SyncAnimators below passes the value on to the other parts, so it has
    // to come after this.
    if (CCustomizedCharacterPartRigged* head = HeadPart())
        head->SetUnarmed(IsOverridden() || Loadout()[EEquipmentSlotId::Gun] == EItemId::None);
    SyncAnimators();
    // Cleared only after a complete assembly. If the champion has no config, the early return
    // keeps both flags for the next attempt.
    overrideWasChanged = justGunChanged = false;
    currentChamp = champion;
}

// The flag justGunChanged makes the assembly replace the clothes even where their visuals would
// compare as equal.
void CCustomizedCharacterBuilder::JustGun(bool state) {
    if (state == justGun)
        return;
    justGun = state;
    justGunChanged = true;
    AssembleByLoadout();
}

void CCustomizedCharacterBuilder::DefaultEquipOverride(EChampionId id) {
    if (id == defaultEquipOverride)
        return;
    defaultEquipOverride = id;
    overrideWasChanged = true;
    AssembleByLoadout();
}

// A part that is not there counts as changed. A slot whose visual is None is therefore tried again
// at each assembly, which costs little as nothing is spawned.
bool CCustomizedCharacterBuilder::HasChanged(EPart part) const {
    const auto equipped = currentParts.find(part);
    return equipped == currentParts.end() ||
           equipped->second.Visual != Loadout().GetVisual(part, defaultEquipOverride, justGun).visual;
}

void CCustomizedCharacterBuilder::SetPart(EPart part) {
    // The old part goes first, and its entry with it, so a slot without a visual or without a
    // config ends up with no entry at all.
    if (const auto equipped = currentParts.find(part); equipped != currentParts.end()) {
        if (equipped->second.Part)
            Destroy(&equipped->second.Part->GetObject());
        currentParts.erase(equipped);
    }
    const auto [visual, item] = Loadout().GetVisual(part, defaultEquipOverride, IsOverridden() || justGun);
    const CConfigEquipVisual* config =
        visual == EEquipVisual::None ? nullptr : CResources::GetEquipVisualConfig(visual);
    if (config)
        currentParts[part] = {item, &SpawnPart(config->Model), visual};
}

// Each part has the complete skeleton of its champion, so all parts move alike.
CCustomizedCharacterPart& CCustomizedCharacterBuilder::SpawnPart(const SBundleLink& link) {
    auto* part = GameBundles().Instantiate<CCustomizedCharacterPart>(link, &GetTransform());
    if (!part)
        throw AssertionError(link.Object.FileName() + " has no CCustomizedCharacterPart");
    part->GetObject().SetLayerOfTree(layerId);
    part->Init();
    return *part;
}

// Null if the slot is empty, the part has been destroyed or it has no animator of its own. Callers
// have to check for each of these alike.
CCustomizedCharacterPartRigged* CCustomizedCharacterBuilder::Rigged(EPart part) const {
    const auto equipped = currentParts.find(part);
    return equipped == currentParts.end() ? nullptr
                                          : dynamic_cast<CCustomizedCharacterPartRigged*>(equipped->second.Part.Get());
}

// --- Gun and companions ----------------------------------------------------------------------------------------------

void CCustomizedCharacterBuilder::SetGun() {
    // Removing the old gun comes before the early return, which is how an unequipped gun or an
    // override clears the hand.
    UnsetGun();
    const EItemId gun = Loadout()[EEquipmentSlotId::Gun];
    if (gun == EItemId::None || IsOverridden())
        return;
    // Stored before the model is requested, so a gun without a model is not requested again at
    // each assembly.
    gunId = gun;
    CMenuModelManager* models = CMainMenu::Instance()->ModelManager();
    gunModel = models ? models->GetItem(gun, EMenuModelCategory::HeroRender) : nullptr;
    if (!gunModel)
        return;
    CCustomizedCharacterPartRigged* head = HeadPart();
    Require(head, "Invalid main rig. Assign head first");
    // Use the same position and scale as in a battle.
    const Transform* held = Content::Load<SceneObject>("hero/weapon")->GetTransform().Find("Model");
    // The extra node carries the offset and scale of the battle weapon, so the shared gun model
    // itself needs no special placement. UnsetGun recognises the node by this name.
    Transform& hand = SceneObject::Create("Hand", &head->Joint("Gun")).GetTransform();
    hand.SetLocalPosition(held->LocalPosition());
    hand.SetLocalScale(held->LocalScale());
    gunModel->Set(hand);
    for (Figure* figure : gunModel->AllInChildren<Figure>(true))
        figure->SetLifts(false);
    // While inactive the gun is not switched on here; SetActive does that later.
    if (isActive)
        gunModel->SetVisible(true);
}

void CCustomizedCharacterBuilder::UnsetGun() {
    if (gunModel) {
        // Read before ReturnToManager, which moves the model to another parent. The check of the
        // name below keeps a parent that SetGun did not create from being destroyed.
        Transform* hand = gunModel->GetTransform().Parent();
        gunModel->ReturnToManager();
        if (hand && hand->Name() == "Hand")
            Destroy(&hand->GetObject());
    }
    gunModel = nullptr;
    gunId = EItemId::None;
}

EItemId CCustomizedCharacterBuilder::Companion(size_t index) const {
    return Loadout()[index == 0 ? EEquipmentSlotId::Minion1 : EEquipmentSlotId::Minion2];
}

void CCustomizedCharacterBuilder::SetMinion(size_t index) {
    if (minions[index])
        Destroy(minions[index].Get());
    minions[index] = nullptr;
    minionIds[index] = Companion(index);
    // A companion without a holder in the scene is recorded but not shown.
    if (minionIds[index] == EItemId::None || IsOverridden() || index >= minionHolders.size())
        return;
    const auto* item = CResources::GetItemConfig<CConfigItemMinion>(minionIds[index]);
    const CConfigEquipVisual* config = item ? CResources::GetEquipVisualConfig(item->equipVisual) : nullptr;
    minions[index] =
        config ? GameBundles().Instantiate<SceneObject>(config->Model, minionHolders[index].Get()) : nullptr;
    if (minions[index])
        minions[index]->SetLayerOfTree(layerId);
}

// --- Animation -------------------------------------------------------------------------------------------------------

void CCustomizedCharacterBuilder::SetActive(bool state) {
    isActive = state;
    for (const auto& [id, equipped] : currentParts) {
        if (CCustomizedCharacterPartRigged* rigged = Rigged(id))
            rigged->GetAnimator().SetEnabled(state);
        if (equipped.Part && equipped.Part->Looks())
            equipped.Part->Looks()->SetEnabled(state);
    }
    if (gunModel)
        gunModel->SetVisible(state);
    for (const Ref<Renderer>& renderer : enviroment)
        if (renderer)
            renderer->SetEnabled(state);
    if (!state)
        StopRoutine(idle);
    else if (!idle.IsRunning())
        idle = StartRoutine(Idle());
}

Routine CCustomizedCharacterBuilder::Idle() {
    for (;;) {
        co_await Seconds(static_cast<float>(Random::Range(5, 20)));
        // Fetched after the wait, because an assembly may have replaced the head in the meantime.
        // Without a head or a gun, or during an override, the loop just waits for another 5 to 20
        // seconds.
        CCustomizedCharacterPartRigged* head = HeadPart();
        if (!head || IsOverridden() || Loadout()[EEquipmentSlotId::Gun] == EItemId::None)
            continue;
        head->RunSpecialAnimation(Random::Range(0, 3));
        SyncAnimators();
    }
}

void CCustomizedCharacterBuilder::PlayBuyAnimation() {
    // Sent before the animation starts, and even without a head. CHeroRender answers by letting
    // its camera draw each frame for these 3.5 seconds.
    OnCelebrate(celebration);
    if (CCustomizedCharacterPartRigged* head = HeadPart()) {
        head->PlayBuyAnimation(Random::Range(0, 4));
        SyncAnimators();
    }
}

void CCustomizedCharacterBuilder::ResetAnimation() {
    if (CCustomizedCharacterPartRigged* head = HeadPart()) {
        head->ResetAnimation();
        SyncAnimators();
    }
}

// Has to follow each change to the head's animator, since triggers and flags are set on the head
// alone and the other parts would drift away from it. Parts without an animator are skipped.
void CCustomizedCharacterBuilder::SyncAnimators() {
    const CCustomizedCharacterPartRigged* head = HeadPart();
    if (!head)
        return;
    // In a hidden tree the animators of the other parts are switched off and nothing is copied.
    const bool isSeen = GetObject().IsActiveInTree();
    for (const auto& [id, equipped] : currentParts)
        if (CCustomizedCharacterPartRigged* rigged = Rigged(id); rigged && rigged != head) {
            rigged->GetAnimator().SetEnabled(isSeen);
            if (isSeen)
                rigged->SyncAnimator(head->GetAnimator());
        }
}
