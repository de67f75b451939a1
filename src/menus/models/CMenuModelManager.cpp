/*
 * Builds the 3D models for menus from bundles and keeps them in maps by id, so that a later
 * request gets the same object. The Get methods load a missing model at once, while a background
 * routine fills the same maps ahead of time: chapters, then items, then currencies. The chapter
 * limit set by PreloadModels holds back only the routine, not a direct request. Init has to come
 * before any loading, because SpawnModel puts layerId on what it creates.
 */
#include "menus/models/CMenuModelManager.h"
#include "app/CBaseGame.h"
#include "app/IMainMenu.h"
#include "app/bundles/CBundleManager.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigChapter.h"
#include "data/records/CConfigCurrency.h"
#include "data/records/CConfigItemWeapon.h"
#include "menus/models/CMenu3DModel.h"
#include "net/records/Currencies.h"
#include "platform/content/Layers.h"
#include "platform/core/Log.h"

DESCRIBE(CMenuModelManager, CExtendedBehaviour)
END

static constexpr float gunRotation = 70; // degrees; guns are shown from the side, everything else from the front

void CMenuModelManager::Init() { layerId = Layers::Index("UI3D"); }

// --- Access to models ------------------------------------------------------------------------------------------------

CMenu3DModel* CMenuModelManager::GetItem(EItemId id, EMenuModelCategory use) {
    // Crate and ItemDetail share one model of an item; HeroRender has a separate one. operator[]
    // adds an empty slot for a new id, and it stays empty if loading fails, so the next request
    // tries again.
    const Slot& known = (use == EMenuModelCategory::HeroRender ? itemsEquip : itemsDetail)[id];
    return known ? known.Get() : LoadItemIfNeeded(id, true, use);
}

CMenu3DModel* CMenuModelManager::GetChapter(EChapterId id) {
    const Slot& known = chapters[id];
    return known ? known.Get() : LoadChapterIfNeeded(id, true);
}

// The currency must have a model assigned. DoLoadCurrency checks this before it calls.
CMenu3DModel* CMenuModelManager::GetCurrency(ECurrencyType type) {
    const CConfigCurrency* look = CResources::GetCurrency(type);
    Require(look && look->Model.Object.IsAssigned(), "Invalid currency type");
    Slot& model = currencies[type];
    if (!model) {
        model = SpawnModel(look->Model, 1, 1);
        if (model)
            model->SetFront(gunRotation);
    }
    return model.Get();
}

void CMenuModelManager::ReturnAll() {
    // Slots can be empty, since a lookup adds one even if no model could be loaded.
    auto returnAll = [](const auto& models) {
        for (const auto& [id, model] : models)
            if (model)
                model->ReturnToManager();
    };
    returnAll(itemsDetail);
    returnAll(itemsEquip);
    returnAll(chapters);
}

// --- Loading ---------------------------------------------------------------------------------------------------------

bool CMenuModelManager::IsReached(EChapterId chapter) const {
    // Compares places in the chapter order, not ids: a limit with chapterOrder 4 admits 4 but not
    // 5. If either chapter is unknown, the answer is no.
    const auto& order = CConfigGameValues::chapters();
    const auto *wanted = order[chapter], *last = order[maxLoadedChapter];
    return wanted && last && wanted->chapterOrder <= last->chapterOrder;
}

// Fills both slots of the item whatever the use is; the use only picks the one to return. With
// needed set, the chapter limit is ignored, but the unlock chapter must still exist in the config.
CMenu3DModel* CMenuModelManager::LoadItemIfNeeded(EItemId id, bool needed, EMenuModelCategory use) {
    const auto* rules = CConfigGameValues::items()[id];
    const auto* config = CResources::GetItemConfig<CConfigItemBase>(id);
    if (!rules || !config || !CConfigGameValues::chapters()[rules->unlockChapter] ||
        (!needed && !IsReached(rules->unlockChapter)))
        return nullptr;
    Slot& detail = itemsDetail[id];
    const auto* weapon = dynamic_cast<const CConfigItemWeapon*>(config);
    if (!detail) {
        detail = SpawnModel(config->menuGraphics, config->menuModelScale, config->crateModelScale);
        if (detail && !weapon)
            detail->SetFront(gunRotation);
    }
    // A weapon has its own template for this slot. Other items get a copy of the detail model,
    // which is why that one is loaded first; if it failed, this slot stays empty too.
    Slot& equip = itemsEquip[id];
    if (!equip) {
        if (weapon)
            equip = SpawnModel(weapon->menuEquipTemplate, 1, 1);
        else if (detail)
            equip = CopyModel(*detail);
    }
    Require(use != EMenuModelCategory::None, "Model does not exist");
    return (use == EMenuModelCategory::HeroRender ? equip : detail).Get();
}

CMenu3DModel* CMenuModelManager::LoadChapterIfNeeded(EChapterId id, bool needed) {
    const CConfigChapter* config = CResources::GetChapterConfig(id);
    if (!config || (!needed && !IsReached(id)))
        return nullptr;
    Slot& model = chapters[id];
    if (!model)
        model = SpawnModel(config->menuGraphics, 1, 1);
    return model.Get();
}

// The loaded object becomes a child of a new one, which is named after the file up to its first
// dot: "crown.big.asset" gives "crown", and a name without a dot is kept whole. If the bundle
// gives no object, the new parent is destroyed and the caller's slot stays empty.
CMenu3DModel* CMenuModelManager::SpawnModel(const SBundleLink& link, float menuScale, float crateScale) {
    const std::string& file = link.Object.FileName();
    SceneObject& object = SceneObject::Create(file.substr(0, file.find('.')), &GetTransform());
    auto* model = object.Add<CMenu3DModel>();
    if (!CBaseGame::Instance()->BundleManager()->Instantiate<SceneObject>(link, &object.GetTransform())) {
        Destroy(&object);
        return nullptr;
    }
    // Has to follow Instantiate, so that the loaded children get the layer as well.
    object.SetLayerOfTree(layerId);
    model->Init(menuScale, crateScale);
    model->SetMenuScale();
    return model;
}

CMenu3DModel* CMenuModelManager::CopyModel(CMenu3DModel& original) {
    auto* copy = Instantiate(&original, &GetTransform());
    copy->InitAs(original);
    return copy;
}

// --- Preloading ------------------------------------------------------------------------------------------------------

bool CMenuModelManager::IsMenuOpen() { return IMainMenu::Current() != nullptr; }

// May be called again with a higher chapter. A routine that is still running uses the new limit
// for the models it has yet to reach; once it has finished, no second one starts and further
// models load on request.
void CMenuModelManager::PreloadModels(EChapterId maxChapter) {
    maxLoadedChapter = maxChapter;
    if (!modelsLoaded && !preload.IsRunning())
        preload = StartRoutine(DoLoadModels());
}

Routine CMenuModelManager::DoLoadModels() {
    co_await DoLoadChapters();
    co_await DoLoadItems();
    co_await DoLoadCurrency();
    modelsLoaded = true;
}

Routine CMenuModelManager::DoLoadChapters() {
    const auto& order = CConfigGameValues::chapters();
    for (const auto* chapter = order[EChapterId::Chapter1]; chapter; chapter = order.GetNextChapter(chapter->id)) {
        // Checked before each chapter, so loading stops between two models when the menu goes away
        // and continues from there.
        co_await Until(&IsMenuOpen);
        LoadChapterIfNeeded(chapter->id, false);
    }
    // Passed as needed, so the chapter limit doesn't hold it back.
    LoadChapterIfNeeded(EChapterId::ComingSoon, true);
}

Routine CMenuModelManager::DoLoadItems() {
    for (EItemId id : CConfigGameValues::items().allItemIds) {
        co_await Until(&IsMenuOpen);
        // The result isn't used. ItemDetail is passed because None would fail the Require in
        // LoadItemIfNeeded.
        LoadItemIfNeeded(id, false, EMenuModelCategory::ItemDetail);
    }
}

Routine CMenuModelManager::DoLoadCurrency() {
    for (const SCurrency& one : Currencies())
        if (CResources::GetCurrency(one.id)->Model.Object.IsAssigned()) {
            // Waits only for currencies that have a model; the others would fail the Require in
            // GetCurrency.
            co_await Until(&IsMenuOpen);
            GetCurrency(one.id);
        }
}
