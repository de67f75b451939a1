/*
 * Builds the hero's model from champion, weapon and equipment, then animates it from his actions.
 * CreatePlayerModel joins the parts under one animator; the weapon, its muzzle flash and its
 * shells are optional, and the later methods skip what is absent. The action handler reacts mostly
 * to the start of actions, while OnUpdate feeds the thumbstick into the run animation and keeps
 * the muzzle flashes going. The move action is remembered while it runs, because footsteps depend
 * on it.
 */
#include "agents/animation/CAnimatorControllerPlayer.h"
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionAttack.h"
#include "agents/actions/CAgentActionFire.h"
#include "agents/actions/CAgentActionMove.h"
#include "agents/actions/CAgentActionPlayMuzzle.h"
#include "agents/actions/CAgentActionReload.h"
#include "agents/actions/CAgentActionRevive.h"
#include "agents/animation/CChampoionSkin.h"
#include "agents/animation/CCustomizedCharacterPart.h"
#include "agents/animation/CMeshCombiner.h"
#include "agents/animation/CMuzzlesPool.h"
#include "agents/effects/CShaderEffectBehavir.h"
#include "agents/player/CPlayerWeaponModel.h"
#include "agents/player/HeroSounds.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/input/CInput.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigEquipVisual.h"
#include "data/records/CConfigItemWeapon.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Animator.h"
#include "platform/animation/Clip.h"
#include "platform/core/Log.h"
#include "platform/render/Particles.h"
#include "platform/render/SkinRenderer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"
#include "run/CPlayerInfo.h"
#include "services/CSoundEngine.h"

DESCRIBE(CAnimatorControllerPlayer, CAnimatorControllerBase)
    ORDER(20) // after movement
    FIELDS(centerPos)
    ATTRIBUTES(NEEDED(centerPos))
    HANDLERS(HideSkin)
END

constexpr float moveDamping = 0.05f;

static CBundleManager& GameBundles() { return *CBaseGame::Instance()->BundleManager(); }

CAnimatorControllerPlayer::CAnimatorControllerPlayer() = default;
CAnimatorControllerPlayer::~CAnimatorControllerPlayer() = default;

// --- Model ----------------------------------------------------------------------------------------------------------

// Attaches it without any offset.
static void Attach(Transform& part, Transform* on) {
    part.SetParent(on, Keep::Local);
    part.SetLocalPosition({});
    part.SetLocalRotation({});
}

void CAnimatorControllerPlayer::CreatePlayerModel(EChampionId champion, EItemId weapon,
                                                  std::span<const EEquipVisual> items) {
    const CConfigItemWeapon* config = CResources::GetWeaponConfig(weapon);
    const CConfigChampion* looks = CResources::GetChampionConfig(champion);
    // Checked before anything is instantiated, so missing records leave no half-built hero behind.
    Require(config && looks && anim, "The hero needs the records of his weapon and champion, and an animator");
    auto* model = GameBundles().Instantiate<CPlayerWeaponModel>(config->ingameWeaponTemplate);
    ReplaceClips(*config);
    championSkin = GameBundles().Instantiate<CChampoionSkin>(looks->IngameTemplate);
    Require(championSkin.Get(), "This champion has no model");
    // The order matters. Dress needs the skin in its rest pose, so it runs before TakeSkin hands
    // the skeleton to the animator. TakeWeapon comes last because it hangs the weapon on the
    // skin's holder.
    Dress(items);
    TakeSkin();
    // A weapon without a model is accepted: the hero then has no visible weapon, flash or shells.
    if (model)
        TakeWeapon(*config, *model);
}

// Puts the weapon's own clips in the place of the four named ones. A link without a file name
// leaves the animator's present clip in use.
void CAnimatorControllerPlayer::ReplaceClips(const CConfigItemWeapon& weapon) {
    for (auto [name, link] : {std::pair{"Fire", &weapon.animFire}, std::pair{"Run", &weapon.animMove},
                              std::pair{"Idle", &weapon.animIdle}, std::pair{"Reload", &weapon.animReload}})
        if (!link->Object.fileName.empty())
            anim->Replace(name, GameBundles().LoadItem<Clip>(*link));
}

// Call this while the skeleton is in its rest pose: rigid pieces keep their offset to the bones.
void CAnimatorControllerPlayer::Dress(std::span<const EEquipVisual> items) {
    std::vector<CMeshCombiner::SMeshToBind> stiff;
    std::vector<SkinRenderer*> skinned;
    for (EEquipVisual item : items) {
        const CConfigEquipVisual* config = CResources::GetEquipVisualConfig(item);
        // An unknown item costs the hero this one piece and a log entry, but not his whole model.
        if (!config) {
            Log::Error(Format("Menu poslalo {0} jako armor part", item), this);
            continue;
        }
        auto* part = GameBundles().LoadItem<CCustomizedCharacterPart>(config->Model);
        if (!part)
            continue;
        // A part can mix both kinds of renderer. Skinned ones are collected as they are, while
        // rigid ones also need the bone that carries them.
        for (MeshRenderer* renderer : part->AllInChildren<MeshRenderer>(true))
            if (auto* skin = dynamic_cast<SkinRenderer*>(renderer))
                skinned.push_back(skin);
            else
                stiff.push_back({renderer, FindBone(part->Bone())});
    }
    dressed.reset(CMeshCombiner::CombineMeshes(*championSkin->Rend(), stiff, skinned));
}

// Throws instead of returning null, so a rigid piece with a wrong bone name stops the creation of
// the model.
Transform* CAnimatorControllerPlayer::FindBone(std::string_view name) const {
    for (const Ref<Transform>& bone : championSkin->Rend()->Bones())
        if (bone->Name() == name)
            return bone.Get();
    throw KeyNotFound(Format("The hero has no bone {0}", name));
}

void CAnimatorControllerPlayer::TakeSkin() {
    leftFeetPos = championSkin->LeftFeet();
    rightFeetPos = championSkin->RightFeet();
    Attach(championSkin->GetTransform(), &anim->GetTransform());
    // The skin may bring an animator of its own. Its skeleton passes to the hero's animator and it
    // is then destroyed, so that two animators do not drive the same bones.
    if (Animator* own = championSkin->Anim()) {
        anim->TakeSkeleton(*own);
        Destroy(own);
    }
    // Comes after the clips and the skeleton have been replaced, so that the animator binds to the
    // new ones.
    anim->Rebind();
}

void CAnimatorControllerPlayer::TakeWeapon(const CConfigItemWeapon& weapon, CPlayerWeaponModel& model) {
    muzzleLocalPos = model.MuzzleLocalPos();
    // The flash is loaded only for a model with a muzzle. If there is none, muzzlesPool stays
    // empty and PlayMuzzle does nothing.
    Transform* flash = model.Muzzle() ? GameBundles().LoadItem<Transform>(weapon.muzzle) : nullptr;
    if (flash)
        muzzlesPool = std::make_unique<CMuzzlesPool>(flash->GetObject());
    // Shells need both a place on the model where they come out and an effect in the weapon's
    // record.
    bool throwsShells = model.Shell() && weapon.emptyShell.Object.IsAssigned();
    if (Transform* empty = throwsShells ? GameBundles().Instantiate<Transform>(weapon.emptyShell) : nullptr) {
        for (Particles* particles : empty->AllInChildren<Particles>(true))
            shell.push_back(particles);
        Attach(*empty, model.Shell());
    }
    Attach(model.GetTransform(), championSkin->WeaponHolder());
    weaponTransform = &model.GetTransform();
}

// The skin loses just its renderer, so its object stays active, while the weapon's object is
// switched off as a whole.
void CAnimatorControllerPlayer::HideSkin(bool hide) {
    if (championSkin)
        championSkin->Rend()->SetEnabled(!hide);
    if (weaponTransform)
        weaponTransform->GetObject().SetActive(!hide);
}

// --- Actions --------------------------------------------------------------------------------------------------------

void CAnimatorControllerPlayer::OnUpdate() {
    CVirtualAxis* thumb = CInput::GetAxis(EInputAxis::Move);
    // Normalizing removes the strength of the tilt: a raw value of (0.3, 0.4) counts as 1, like a
    // full push. The damping below then softens the jump between 0 and 1.
    float moves = thumb ? Length(Normalized(thumb->RawValue())) : 0;
    if (anim)
        anim->SetFloat(moveHash, moves, moveDamping, Time::Delta());
    if (muzzlesPool)
        muzzlesPool->Update();
}

void CAnimatorControllerPlayer::AgentActionHandlerOnAgentAction(CAgentAction& action) {
    CAnimatorControllerBase::AgentActionHandlerOnAgentAction(action);
    // Stored before the check for an animator and for both start and end, so that anim_DoFootstep
    // sees the current state.
    if (auto* running = action.As<CAgentActionMove>())
        move = action.IsActive() ? running : nullptr;
    if (!anim)
        return;
    // Beyond this point only active actions count. The end of a reload matters just when it
    // failed; a successful one needs no crossfade from here.
    if (!action.IsActive()) {
        if (action.ActionType() == EAgentActionType::Reload && !action.IsSuccess())
            anim->CrossFade(restHash, 0.05f, 1); // a new room or his death has interrupted the reload
        return;
    }
    // The fire rate is read anew with each attack action, so a change during the run shows from
    // the next attack on.
    if (action.As<CAgentActionAttack>())
        anim->SetFloat(fireSpeedHash, Run().FireRateMod);
    else if (action.As<CAgentActionFire>()) {
        PlayShell();
        anim->Play(fireHash, 1);
    } else if (action.As<CAgentActionRevive>())
        anim->SetBool(isDeadHash, false);
    else if (auto* reload = action.As<CAgentActionReload>())
        PlayReload(*reload);
    else if (auto* muzzle = action.As<CAgentActionPlayMuzzle>())
        PlayMuzzle(muzzle->Forward, muzzle->MuzzleType);
    else if (action.ActionType() == EAgentActionType::Pain)
        ShowHit();
}

// Fits the clip to the reload time. Instant reloads have no animation.
void CAnimatorControllerPlayer::PlayReload(const CAgentActionReload& action) {
    // A clip of 2 s for a reload of 1 s plays at speed 2. A duration of 0 must not get past the
    // check below, because it is the divisor.
    float duration = action.FinishTime - action.StartTime;
    const CConfigItemWeapon* weapon = CResources::GetWeaponConfig(Run().CurrentWeapon());
    if (action.IsInstant || duration <= 0 || !weapon)
        return;
    anim->SetFloat(reloadSpeedHash, weapon->reloadAnimDuration / duration);
    anim->SetTrigger(doReloadHash);
}

// The hero turns red for a moment.
void CAnimatorControllerPlayer::ShowHit() {
    if (!championSkin)
        return;
    ValueBlock values;
    // Only the start time and the color are written. A further hit writes a new start time;
    // nothing here takes the color away again.
    values.Set(CShaderEffectBehavir::CVarying::HitStartTime, Time::SinceLevelLoad());
    values.Set(CShaderEffectBehavir::CVarying::HitColor, Color{0.88f, 0.16f, 0.12f, 0.85f});
    championSkin->Rend()->SetValues(values);
}

void CAnimatorControllerPlayer::PlayMuzzle(Vec3 forward, EMuzzleType type) {
    // The offset is turned into the shooting direction and then subtracted: with forward (0, 0,
    // 1), a local position of (0, 0, -1) puts the flash one unit in front of the center.
    if (muzzlesPool)
        muzzlesPool->Play(centerPos->Position() - LookRotation(forward) * muzzleLocalPos, forward, type);
}

void CAnimatorControllerPlayer::PlayShell() {
    // The list holds the particle systems found anywhere in the shell effect, and it is empty for
    // weapons that throw none.
    for (const Ref<Particles>& particles : shell)
        if (particles)
            particles->Play(false);
}

void CAnimatorControllerPlayer::anim_DoFootstep(int isLeftFeet) {
    // Clips can still send step events while the run animation fades out; without a move action
    // they leave neither print nor sound.
    if (!move)
        return;
    CAnimatorControllerBase::anim_DoFootstep(isLeftFeet);
    CSoundEngine::PlaySound(HeroSounds::footstep, &GetObject());
}
