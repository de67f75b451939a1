/*
 * Gives the game typed access to its authored records. The getters differ in their category and
 * class and share one path: Load casts the id to a number, lets Find fetch the object from the
 * cache or the content, and casts it to the wanted class. The loading functions fill that cache
 * ahead of time, so that getters needn't load during play. Everything is static, so there is one
 * cache for the whole program. Call ForceInit before asking for weapons or minions.
 */
#pragma once
#include "data/CEnumComparer.h"
#include "data/ids/EArenaEvent.h"
#include "data/ids/EAvatar.h"
#include "data/ids/EAvatarFrame.h"
#include "data/ids/EBoosterId.h"
#include "data/ids/EChampionId.h"
#include "data/ids/ECrateType.h"
#include "data/ids/EDebuffType.h"
#include "data/ids/EEquipVisual.h"
#include "data/ids/EItemSpecialBonus.h"
#include "data/ids/EPerkId.h"
#include "data/ids/ERarity.h"
#include "data/ids/EResourcesCategory.h"
#include "data/ids/ESceneId.h"
#include "data/ids/ESkillId.h"
#include "platform/content/Content.h"
#include "platform/scene/Routine.h"
#include <string>
#include <string_view>
#include <vector>

// Declarations are enough for the pointers returned here. Code that uses a record, or calls Load
// or GetItemConfig with its class, must include the full definition, because dynamic_cast needs
// it.
class CConfigAbility;
class CConfigAi;
class CConfigArenaEvent;
class CConfigBooster;
class CConfigChampion;
class CConfigChapter;
class CConfigCrate;
class CConfigCurrency;
class CConfigDebuff;
class CConfigEnemyWeaponBase;
class CConfigEquipVisual;
class CConfigGameTips;
class CConfigItemBase;
class CConfigItemBonus;
class CConfigItemMinion;
class CConfigItemWeapon;
class CConfigPerk;
class CConfigRarity;
class CConfigScene;
class CConfigSkill;
// The fixed underlying type lets these enums be passed by value and cast to int without their
// lists of values.
enum class EAbilityId : int32_t;
enum class EAiId : int32_t;
enum class EChapterId : int32_t;
enum class ECurrencyType : int32_t;
enum class EEnemyWeapon : int32_t;
enum class EItemId : int32_t;

// Finds the authored record of an id and caches it. Throws if the id is unknown. Returns null if the record is missing
// or has another type. Main thread only.
class CResources {
public:
    // Weapons and companions are found through their items: these two functions throw until ForceInit has run.
    static CConfigItemWeapon* GetWeaponConfig(EItemId weaponId);
    // Takes the AI's id; use GetItemConfig to find the same companion by its item id.
    static CConfigItemMinion* GetMinionConfig(EAiId ai);

    // CConfigAi is the common type of the results; cast further for a more special record.
    static CConfigAi* GetEnemyConfig(EAiId enemyId);
    static CConfigAbility* GetAbilityConfig(EAbilityId ability);
    static CConfigScene* GetSceneConfig(ESceneId sceneId);
    static CConfigEnemyWeaponBase* GetEnemyWeaponConfig(EEnemyWeapon weaponId);
    static CConfigChapter* GetChapterConfig(EChapterId chapterId);
    static CConfigDebuff* GetDebuffsConfig(EDebuffType debuffId);
    static CConfigChampion* GetChampionConfig(EChampionId champId);
    static CConfigCrate* GetCrateConfig(ECrateType type);
    static CConfigEquipVisual* GetEquipVisualConfig(EEquipVisual id);
    static CConfigItemBonus* GetItemBonus(EItemSpecialBonus type);
    static CConfigRarity* GetRarity(ERarity rarity);
    static CConfigSkill* GetSkillConfig(ESkillId id);
    static CConfigPerk* GetPerkConfig(EPerkId id);
    static CConfigArenaEvent* GetArenaEvent(EArenaEvent arenaEvent);
    static CConfigBooster* GetBooster(EBoosterId booster);
    static CConfigCurrency* GetCurrency(ECurrencyType type);
    // T: CConfigItemBase or a class derived from it.
    template <class T> static T* GetItemConfig(EItemId itemId) { return Load<T>(EResourcesCategory::Items, itemId); }

    // These lists are built anew at each call and load what is missing, so keep the result instead
    // of calling them in a loop. Test the pointers, which can be null.
    static std::vector<CConfigItemBase*> GetItems();
    static std::vector<CConfigSkill*> GetAllSkills();
    static std::vector<CConfigPerk*> GetAllPerks();
    // This and the next function return ids alone and load nothing.
    static std::vector<ERarity> GetAllRarities();
    static std::vector<EAbilityId> GetAllAbilities();
    // One shared object for all callers, independent of the record cache.
    static CConfigGameTips& gameTips();

    // ForceInit loads the small categories and all items immediately, PreloadAsync the rest over several frames.
    static void ForceInit();
    // Run ForceInit first, or the weapons are left out. It doesn't load minions, scenes, chapters
    // or skills.
    static Routine PreloadAsync();
    // Does nothing if the key is already in the cache, even as a missing record. An id without a
    // path throws.
    static Routine LoadAsync(EResourcesCategory category, int key);

    // Id can be an enum or a plain int. A null from Find passes through the cast as null, so a
    // missing record and one of another class look the same to the caller; the former is logged.
    template <class T, class Id> static T* Load(EResourcesCategory category, Id key) {
        return dynamic_cast<T*>(Find(category, static_cast<int>(key)));
    }
    // Throws KeyNotFound for an id without a path.
    static const std::string& GetResourcesPath(EResourcesCategory category, int id);
    // This and the next function go straight to the content: the result isn't cached, and null
    // means that nothing was found at the path.
    static Object* LoadObject(std::string_view path);
    static LoadRequest<Object> LoadObjectAsync(std::string_view path);

    using CWeaponsDbComparer = CEnumComparer<EItemId>;
    using CEnemyDbComparer = CEnumComparer<EAiId>;
    using CItemsDbComparer = CEnumComparer<EItemId>;
    using CEquipVisualDbComparer = CEnumComparer<EEquipVisual>;
    using CSceneDbComparer = CEnumComparer<ESceneId>;
    using CChampionsDbComparer = CEnumComparer<EChampionId>;
    using CDebuffDbComparer = CEnumComparer<EDebuffType>;
    using CAbilitiesDbComparer = CEnumComparer<EAbilityId>;
    using CEnemyWeaponsDbComparer = CEnumComparer<EEnemyWeapon>;
    using CChaptersDbComparer = CEnumComparer<EChapterId>;
    using CCratesDbComparer = CEnumComparer<ECrateType>;
    using CItemBonusesDbComparer = CEnumComparer<EItemSpecialBonus>;
    using CRaritiesDbComparer = CEnumComparer<ERarity>;
    using CSkillsDbComparer = CEnumComparer<ESkillId>;
    using CPerksDbComparer = CEnumComparer<EPerkId>;
    using CEventsDbComparer = CEnumComparer<EArenaEvent>;
    using CAvatarsDbComparer = CEnumComparer<EAvatar>;
    using CAvatarFramesDbComparer = CEnumComparer<EAvatarFrame>;
    using CBoostersDbComparer = CEnumComparer<EBoosterId>;
    using CResourcesDbComparer = CEnumComparer<EResourcesCategory>;

private:
    // Returns the untyped object and is the one place that loads a record on demand; Load adds the
    // type.
    static Object* Find(EResourcesCategory category, int key);
};
