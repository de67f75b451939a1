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

// Dresses the player's hunter as he is equipped, and gives him his gun and his companions. What didn't change stays.
class CCustomizedCharacterBuilder final : public CExtendedBehaviour {
    DESCRIBED(CCustomizedCharacterBuilder)

public:
    void Init();
    void AssembleByLoadout();
    void JustGun(bool state); // in his own clothes
    // Another champion in his own clothes, without gun and companions; None: the player's again.
    void DefaultEquipOverride(EChampionId id);

    void SetActive(bool state); // whether he is seen and moves
    void PlayBuyAnimation();
    void ResetAnimation();
    Listeners<float> OnCelebrate; // for so many seconds: who shows him needs every frame

private:
    using EPart = ECustomizedCharacterPartId;
    struct SEquippedPart {
        EItemId ItemId; // None: his own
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
    std::vector<Ref<Renderer>> enviroment; // what stands around him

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
