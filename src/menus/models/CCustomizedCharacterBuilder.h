#pragma once
#include "data/ids/EChampionId.h"
#include "data/ids/ECustomizedCharacterPartId.h"
#include "data/ids/EEquipVisual.h"
#include "engine/CExtendedBehaviour.h"
#include <array>
#include <map>

class CCustomizedCharacterPart;
class CCustomizedCharacterPartRigged;
class CMenu3DModel;
class CPlayerLoadout;
class Renderer;
struct SBundleLink;
enum class EItemId : int32_t;

// Builds the player's champion with the equipped clothes, gun and companions. Only changed parts are replaced.
class CCustomizedCharacterBuilder final : public CExtendedBehaviour {
    DESCRIBED(CCustomizedCharacterBuilder)

public:
    void Init();
    void AssembleByLoadout();
    void JustGun(bool state); // true: his default clothes with the equipped gun
    // Shows another champion with his default equipment, without gun and companions. None: the player's champion again.
    void DefaultEquipOverride(EChampionId id);

    void SetActive(bool state); // visible and animated
    void PlayBuyAnimation();
    void ResetAnimation();
    Listeners<float> OnCelebrate; // with the duration in seconds; the camera must render each frame meanwhile

private:
    using EPart = ECustomizedCharacterPartId;
    struct SEquippedPart {
        EItemId ItemId; // None: the champion's default
        Ref<CCustomizedCharacterPart> Part;
        EEquipVisual Visual;
    };

    const CPlayerLoadout& Loadout() const;
    bool IsOverridden() const { return defaultEquipOverride != EChampionId::None; }
    CCustomizedCharacterPartRigged* Rigged(EPart part) const;
    CCustomizedCharacterPartRigged* HeadPart() const { return Rigged(EPart::Head); }
    bool HasChanged(EPart part) const;
    void SetPart(EPart part);
    CCustomizedCharacterPart& SpawnPart(const SBundleLink& link);
    void SetGun();
    void UnsetGun();
    void SetMinion(size_t index);
    EItemId Companion(size_t index) const;
    void SyncAnimators();
    Routine Idle();

    // authored
    std::vector<Ref<Transform>> minionHolders;
    std::vector<Ref<Renderer>> enviroment; // objects around him

    std::map<EPart, SEquippedPart> currentParts;
    EChampionId currentChamp = EChampionId::None;
    EItemId gunId = {};
    Ref<CMenu3DModel> gunModel;
    std::array<EItemId, 2> minionIds{};
    std::array<Ref<SceneObject>, 2> minions;
    EChampionId defaultEquipOverride = EChampionId::None;
    bool overrideWasChanged = false;
    bool justGun = false;
    bool justGunChanged = false;
    bool isActive = false;
    int layerId = 0;
    RoutineHandle idle;
};
