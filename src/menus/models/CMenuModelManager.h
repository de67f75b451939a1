#pragma once
#include "data/ids/EChapterId.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/bundles/SBundleLink.h"
#include "menus/models/EMenuModelCategory.h"
#include <map>

class CMenu3DModel;
enum class ECurrencyType : int32_t;
enum class EItemId : int32_t;

// Loads and owns the models that menus show, from the first main menu until the game ends. A menu borrows them:
//
//     model = models.GetItem(item, EMenuModelCategory::ItemDetail);
//     model->Set(*holder);
//     ...
//     model->ReturnToManager();
class CMenuModelManager final : public CExtendedBehaviour {
    DESCRIBED(CMenuModelManager)

public:
    void Init();
    // Loads one model per frame, up to this chapter, to avoid delays later. Pauses during battles.
    void PreloadModels(EChapterId maxChapter);
    CMenu3DModel* GetItem(EItemId id, EMenuModelCategory use); // null if there is no model
    CMenu3DModel* GetChapter(EChapterId id);
    CMenu3DModel* GetCurrency(ECurrencyType type); // for currencies that crates contain
    void ReturnAll();

private:
    using Slot = Ref<CMenu3DModel>;

    CMenu3DModel* LoadItemIfNeeded(EItemId id, bool needed, EMenuModelCategory use);
    CMenu3DModel* LoadChapterIfNeeded(EChapterId id, bool needed);
    bool IsReached(EChapterId chapter) const;
    CMenu3DModel* SpawnModel(const SBundleLink& link, float menuScale, float crateScale);
    CMenu3DModel* CopyModel(CMenu3DModel& original);
    Routine DoLoadModels();
    Routine DoLoadChapters();
    Routine DoLoadItems();
    Routine DoLoadCurrency();
    static bool IsMenuOpen();

    std::map<EItemId, Slot> itemsDetail, itemsEquip;
    std::map<EChapterId, Slot> chapters;
    std::map<ECurrencyType, Slot> currencies;
    EChapterId maxLoadedChapter = EChapterId::None;
    bool modelsLoaded = false;
    RoutineHandle preload;
    int layerId = 0;
};
