#include "data/CResources.h"
#include "data/CConfigGameTips.h"
#include "data/CResourcesCategory.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigAiBoss.h"
#include "data/records/CConfigArenaEvent.h"
#include "data/records/CConfigBooster.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigChapter.h"
#include "data/records/CConfigCrate.h"
#include "data/records/CConfigCurrency.h"
#include "data/records/CConfigDebuff.h"
#include "data/records/CConfigEnemyWeaponBase.h"
#include "data/records/CConfigEquipVisual.h"
#include "data/records/CConfigItemBonus.h"
#include "data/records/CConfigItemMinion.h"
#include "data/records/CConfigItemWeapon.h"
#include "data/records/CConfigPerk.h"
#include "data/records/CConfigRarity.h"
#include "data/records/CConfigScene.h"
#include "data/records/CConfigSkill.h"
#include "platform/core/Errors.h"
#include "platform/core/Log.h"
#include "platform/scene/Frame.h"
#include "platform/text/Text.h"
#include <unordered_map>

namespace {
using Category = EResourcesCategory;

// What has been loaded, also that there was nothing.
struct SLoaded {
    std::array<std::unordered_map<int, Ref<Object>>, CResourcesCategory::count> all;
    bool dbInited = false;

    auto& Of(Category category) {
        CResourcesCategory::Of(category);
        return all[static_cast<size_t>(category)];
    }
};
SLoaded& Loaded() {
    static SLoaded loaded;
    static const bool forgets = [] {
        Frame::AddReset([] {
            loaded = SLoaded();
            CResourcesCategory::Of(Category::Weapons).Db.Clear();
            CResourcesCategory::Of(Category::Minions).Db.Clear();
        });
        return true;
    }();
    static_cast<void>(forgets);
    return loaded;
}

template <class E> std::vector<E> IdsOf(Category category) {
    std::vector<E> ids;
    for (const auto& [id, path] : CResourcesCategory::Of(category).Db)
        ids.push_back(static_cast<E>(id));
    return ids;
}
} // namespace

CConfigGameTips& CResources::gameTips() {
    static CConfigGameTips tips;
    return tips;
}

const std::string& CResources::GetResourcesPath(EResourcesCategory pCategory, int pId) {
    if (const std::string* path = CResourcesCategory::Of(pCategory).Db.Find(pId))
        return *path;
    throw KeyNotFound(EnumName(pCategory) + " has no record " + ToText(pId));
}

Object* CResources::LoadObject(std::string_view pPath) {
    Object* found = Content::Find(pPath);
    if (!found)
        Log::Error("Nepovedlo se najít objekt na ceste " + std::string(pPath));
    return found;
}

LoadRequest<Object> CResources::LoadObjectAsync(std::string_view pPath) { return Content::LoadAsync<Object>(pPath); }

Object* CResources::Find(EResourcesCategory pCategory, int pKey) {
    auto& loaded = Loaded().Of(pCategory);
    auto known = loaded.find(pKey);
    if (known == loaded.end())
        known = loaded.emplace(pKey, LoadObject(GetResourcesPath(pCategory, pKey))).first;
    return known->second.Get();
}

Routine CResources::LoadAsync(EResourcesCategory pCategory, int pKey) {
    auto& loaded = Loaded().Of(pCategory);
    if (loaded.contains(pKey))
        co_return;
    LoadRequest<Object> request = LoadObjectAsync(GetResourcesPath(pCategory, pKey));
    while (!request.IsDone())
        co_await NextFrame();
    loaded.try_emplace(pKey, request.Result()); // unless somebody could not wait
}

Routine CResources::PreloadAsync() {
    for (EResourcesCategory category :
         {Category::Abilities, Category::ItemBonuses, Category::Items, Category::EquipVisuals, Category::Weapons,
          Category::Enemies, Category::EnemyWeapons, Category::Debuffs, Category::Champion, Category::Crate}) {
        std::vector<int> ids = IdsOf<int>(category);
        for (int id : ids)
            co_await LoadAsync(category, id);
    }
}

void CResources::ForceInit() {
    if (Loaded().dbInited)
        return;
    for (EResourcesCategory category :
         {Category::Abilities, Category::ItemBonuses, Category::EquipVisuals, Category::Rarities})
        for (int id : IdsOf<int>(category))
            Find(category, id);

    OrderedMap<int, std::string>& weapons = CResourcesCategory::Of(Category::Weapons).Db;
    OrderedMap<int, std::string>& minions = CResourcesCategory::Of(Category::Minions).Db;
    for (const auto& [id, path] : CResourcesCategory::Of(Category::Items).Db) {
        Object* item = Find(Category::Items, id);
        if (auto* weapon = dynamic_cast<CConfigItemWeapon*>(item))
            weapons.Add(static_cast<int>(weapon->itemId), path);
        else if (auto* minion = dynamic_cast<CConfigItemMinion*>(item))
            minions.Add(static_cast<int>(minion->aiId), path);
    }
    Loaded().dbInited = true;
}

CConfigItemWeapon* CResources::GetWeaponConfig(EItemId pWeaponId) {
    return Load<CConfigItemWeapon>(Category::Weapons, pWeaponId);
}
CConfigAi* CResources::GetEnemyConfig(EAiId pEnemyId) { return Load<CConfigAi>(Category::Enemies, pEnemyId); }
CConfigAbility* CResources::GetAbilityConfig(EAbilityId pAbility) {
    return Load<CConfigAbility>(Category::Abilities, pAbility);
}
CConfigScene* CResources::GetSceneConfig(ESceneId pSceneId) { return Load<CConfigScene>(Category::Scenes, pSceneId); }
CConfigEnemyWeaponBase* CResources::GetEnemyWeaponConfig(EEnemyWeapon pWeaponId) {
    return Load<CConfigEnemyWeaponBase>(Category::EnemyWeapons, pWeaponId);
}
CConfigChapter* CResources::GetChapterConfig(EChapterId pChapterId) {
    return Load<CConfigChapter>(Category::Chapters, pChapterId);
}
CConfigDebuff* CResources::GetDebuffsConfig(EDebuffType pDebuffId) {
    return Load<CConfigDebuff>(Category::Debuffs, pDebuffId);
}
CConfigItemMinion* CResources::GetMinionConfig(EAiId pAi) { return Load<CConfigItemMinion>(Category::Minions, pAi); }
CConfigChampion* CResources::GetChampionConfig(EChampionId pChampId) {
    return Load<CConfigChampion>(Category::Champion, pChampId);
}
CConfigCrate* CResources::GetCrateConfig(ECrateType pType) { return Load<CConfigCrate>(Category::Crate, pType); }
CConfigEquipVisual* CResources::GetEquipVisualConfig(EEquipVisual pId) {
    return Load<CConfigEquipVisual>(Category::EquipVisuals, pId);
}
CConfigItemBonus* CResources::GetItemBonus(EItemSpecialBonus pType) {
    return Load<CConfigItemBonus>(Category::ItemBonuses, pType);
}
CConfigRarity* CResources::GetRarity(ERarity pRarity) { return Load<CConfigRarity>(Category::Rarities, pRarity); }
CConfigSkill* CResources::GetSkillConfig(ESkillId pId) { return Load<CConfigSkill>(Category::Skills, pId); }
CConfigPerk* CResources::GetPerkConfig(EPerkId pId) { return Load<CConfigPerk>(Category::Perks, pId); }
CConfigArenaEvent* CResources::GetArenaEvent(EArenaEvent pArenaEvent) {
    return Load<CConfigArenaEvent>(Category::ArenaEvents, pArenaEvent);
}
CConfigBooster* CResources::GetBooster(EBoosterId pBooster) {
    return Load<CConfigBooster>(Category::Boosters, pBooster);
}
CConfigCurrency* CResources::GetCurrency(ECurrencyType pType) {
    return Load<CConfigCurrency>(Category::Currencies, pType);
}

std::vector<CConfigItemBase*> CResources::GetItems() {
    std::vector<CConfigItemBase*> items;
    for (int id : IdsOf<int>(Category::Items))
        items.push_back(Load<CConfigItemBase>(Category::Items, id));
    return items;
}
std::vector<CConfigSkill*> CResources::GetAllSkills() {
    std::vector<CConfigSkill*> skills;
    for (ESkillId id : IdsOf<ESkillId>(Category::Skills))
        skills.push_back(GetSkillConfig(id));
    return skills;
}
std::vector<CConfigPerk*> CResources::GetAllPerks() {
    std::vector<CConfigPerk*> perks;
    for (EPerkId id : IdsOf<EPerkId>(Category::Perks))
        perks.push_back(GetPerkConfig(id));
    return perks;
}
std::vector<ERarity> CResources::GetAllRarities() { return IdsOf<ERarity>(Category::Rarities); }
std::vector<EAbilityId> CResources::GetAllAbilities() { return IdsOf<EAbilityId>(Category::Abilities); }
