/*
 * Declares the controller that builds and animates the hero's body. CreatePlayerModel takes the
 * champion, the weapon and the clothes, while the action handler and OnUpdate connect the body to
 * the hero's actions. The object owns the merged mesh and the muzzle pool through unique pointers
 * and holds the skin, weapon and particles only as references.
 */
#pragma once
#include "agents/actions/EMuzzleType.h"
#include "agents/animation/CAnimatorControllerBase.h"
#include "data/ids/EChampionId.h"
#include "data/ids/EEquipVisual.h"
#include <memory>
#include <span>

class CAgentActionMove;
class CAgentActionReload;
class CChampoionSkin;
class CConfigItemWeapon;
class CMuzzlesPool;
class CPlayerWeaponModel;
class Mesh;
class Particles;
enum class EItemId : int32_t;

// The hero's body, assembled from champion, clothes and weapon when the battle starts.
class CAnimatorControllerPlayer final : public CAnimatorControllerBase {
    DESCRIBED(CAnimatorControllerPlayer)

public:
    CAnimatorControllerPlayer();
    // Defined in the source file, because Mesh and CMuzzlesPool are only forward-declared here and
    // a unique_ptr needs the full type to delete its object.
    ~CAnimatorControllerPlayer() override;

    void CreatePlayerModel(EChampionId champion, EItemId weapon, std::span<const EEquipVisual> items);
    void HideSkin(bool hide);
    void PlayMuzzle(Vec3 forward, EMuzzleType type);
    void PlayShell();

    // The pointer doubles as the flag: any non-null move action counts as moving.
    bool IsMoving() const override { return move; }
    void anim_DoFootstep(int isLeftFeet) override;

protected:
    void OnUpdate() override;
    void AgentActionHandlerOnAgentAction(CAgentAction& action) override;

private:
    void ReplaceClips(const CConfigItemWeapon& weapon);
    void Dress(std::span<const EEquipVisual> items);
    Transform* FindBone(std::string_view name) const;
    void TakeSkin();
    void TakeWeapon(const CConfigItemWeapon& weapon, CPlayerWeaponModel& model);
    void PlayReload(const CAgentActionReload& action);
    void ShowHit();

    static constexpr int moveHash = Hash("Move");
    static constexpr int fireHash = Hash("Fire");
    static constexpr int restHash = Hash("Rest");
    static constexpr int fireSpeedHash = Hash("FireSpeed");
    static constexpr int reloadSpeedHash = Hash("ReloadSpeed");
    static constexpr int doReloadHash = Hash("DoReload");

    Ref<Transform> centerPos; // authored: origin of muzzle flashes

    std::unique_ptr<CMuzzlesPool> muzzlesPool; // null for a weapon without a muzzle
    std::vector<Ref<Particles>> shell;
    CAgentActionMove* move = nullptr;
    Vec3 muzzleLocalPos;
    Ref<CChampoionSkin> championSkin;
    // Owned here because CMeshCombiner leaves the mesh it creates to its caller.
    std::unique_ptr<Mesh> dressed; // champion and clothes merged into one mesh
    Ref<Transform> weaponTransform;
};
