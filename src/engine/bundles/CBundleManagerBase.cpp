/*
 * Keeps a database of the authored bundles, loads them with their dependencies, and finds assets
 * in the loaded ones. DoInit must run first, because the other methods look up ids in the two
 * databases it fills. LoadBundles makes one loader for each missing bundle and hands them to a
 * request, which a routine then watches until the downloads end or one fails. Assets are looked up
 * in the chosen cache first, then in the loaded bundle, and what is found there goes into that
 * cache. The settings for using bundles and for offline mode change what counts as loaded or
 * cached.
 */
#include "engine/bundles/CBundleManagerBase.h"
#include "engine/CConfigOrwyn.h"
#include "engine/bundles/CLoadingBundleLegacy.h"
#include "engine/bundles/CSceneAssetBundleBase.h"
#include "platform/core/Log.h"
#include "platform/text/Text.h"
#include <algorithm>

DESCRIBE(CBundleManagerBase, CExtendedBehaviour)
    FIELDS(bundles, sceneBudnles)
END

namespace {
// The default values apply if the asset is missing.
bool UseBundles() {
    CConfigOrwyn* config = CConfigOrwyn::Instance();
    return !config || config->UseBundles;
}
bool BundleOfflineMode() {
    CConfigOrwyn* config = CConfigOrwyn::Instance();
    return !config || config->BundleOfflineMode;
}

// Returns the asset itself, or the component of this class if the asset is a template.
Object* As(Object* asset, const Type& type) {
    if (!asset || asset->GetType().IsA(type))
        return asset;
    // A template matches through its first component of the wanted type; the order of the
    // components decides between several.
    if (auto* object = dynamic_cast<SceneObject*>(asset))
        for (auto& component : object->Components())
            if (component->GetType().IsA(type))
                return component.get();
    return nullptr;
}
Object* FirstAs(const std::vector<Object*>& assets, const Type& type) {
    for (Object* asset : assets)
        if (Object* found = As(asset, type))
            return found;
    return nullptr;
}
} // namespace

void CBundleManagerBase::DoInit() {
    // A scene bundle in the ordinary list is reported and left out, so it can be found only if it
    // is in the scene list too.
    for (const Ref<CAssetBundleBase>& record : bundles)
        if (record && record->GetType().IsA(TypeOf<CSceneAssetBundleBase>()))
            Log::Error("Bundle " + GetBundleName(record->Id()) +
                       " je scene budnle, a nemuze by v poli pro klasické bundly");
        else if (record)
            AddTo(bundlesDb, *record);
    for (const Ref<CSceneAssetBundleBase>& record : sceneBudnles)
        if (record)
            AddTo(sceneBundlesDb, *record);
}

void CBundleManagerBase::AddTo(Database& database, CAssetBundleBase& record) {
    // The first record with an id stays and later ones are dropped. Only the given database is
    // checked.
    if (database.Has(record.Id()))
        return Log::Error("Two bundles have the id of " + GetBundleName(record.Id()));
    database.Add(record.Id(), std::make_shared<CBundleInfo>(CBundleInfo{&record, {}}));
}

// Looks in the ordinary bundles first, then in the scene bundles. Unlike GetBundleInfo, it logs
// nothing for an unknown id, so it suits mere queries.
std::shared_ptr<CBundleInfo> CBundleManagerBase::Find(int id) const {
    auto* known = bundlesDb.Find(id);
    if (!known)
        known = sceneBundlesDb.Find(id);
    return known ? *known : nullptr;
}

CBundleInfo* CBundleManagerBase::GetBundleInfo(int id) const {
    std::shared_ptr<CBundleInfo> info = Find(id);
    if (!info)
        Log::Error("Bundle " + GetBundleName(id) + " není v databázi");
    // The plain pointer stays valid after the local shared pointer is gone, because the database
    // shares ownership of the info.
    return info.get();
}

std::string CBundleManagerBase::GetBundleName(int id) const { return ToText(id); }

std::vector<int> CBundleManagerBase::GetAllBundleIds() const {
    std::vector<int> ids;
    for (const Database* database : {&bundlesDb, &sceneBundlesDb})
        for (auto& [id, info] : *database)
            ids.push_back(id);
    return ids;
}

std::vector<std::string> CBundleManagerBase::GetScenesInBundle(int id) const {
    std::shared_ptr<CBundleInfo> info = Find(id);
    auto* scenes = info ? dynamic_cast<CSceneAssetBundleBase*>(info->OrwynBundle.Get()) : nullptr;
    return scenes ? scenes->ContainingScenes() : std::vector<std::string>();
}

// An unknown id is logged here, through GetBundleInfo, whereas GetScenesInBundle just returns an
// empty list.
std::string CBundleManagerBase::GetBundleSceneName(int id) const {
    CBundleInfo* info = GetBundleInfo(id);
    auto* scenes = info ? dynamic_cast<CSceneAssetBundleBase*>(info->OrwynBundle.Get()) : nullptr;
    return scenes ? scenes->RootSceneName() : "";
}

bool CBundleManagerBase::IsBundleCached(int id) const {
    std::shared_ptr<CBundleInfo> info = Find(id);
    if (!info || !info->OrwynBundle)
        return false;
    CAssetBundleBase& record = *info->OrwynBundle;
    // The real cache is asked last, and only for a bundle that must come from the server. In
    // offline mode, without bundles or for a local bundle, nothing has to be downloaded, so the
    // answer is true.
    return BundleOfflineMode() || !UseBundles() || record.IsLocalBundle() ||
           Bundles::IsCached(record.Filename(), record.Hash128());
}

bool CBundleManagerBase::AreBundlesCached(const std::vector<int>& ids) const {
    return std::ranges::all_of(ids, [this](int id) { return IsBundleCached(id); });
}

bool CBundleManagerBase::IsBundleLoaded(int id) const {
    // Without bundles, even unknown ids count as loaded, and so LoadBundles returns an empty
    // request at once.
    if (!UseBundles())
        return true;
    std::shared_ptr<CBundleInfo> info = Find(id);
    return info && info->IsLoaded();
}

bool CBundleManagerBase::AreBundlesLoaded(const std::vector<int>& ids) const {
    return std::ranges::all_of(ids, [this](int id) { return IsBundleLoaded(id); });
}

std::vector<int> CBundleManagerBase::GetLoadedBundleIds() const {
    std::vector<int> ids;
    // Find can't return null for these ids. The second test is for an id that is in both databases
    // and so comes up twice.
    for (int id : GetAllBundleIds())
        if (Find(id)->IsLoaded() && !Contains(ids, id))
            ids.push_back(id);
    return ids;
}

// Returns the bundles and their direct dependencies without duplicates.
std::vector<int> CBundleManagerBase::WithDependencies(const std::vector<int>& ids) const {
    // One level is enough, because the build has already added the indirect dependencies to each
    // record. A requested bundle comes before its own dependencies unless an earlier one has
    // brought them in.
    std::vector<int> all;
    auto add = [&all](int id) {
        if (!Contains(all, id))
            all.push_back(id);
    };
    for (int id : ids) {
        add(id);
        std::shared_ptr<CBundleInfo> info = Find(id);
        if (info && info->OrwynBundle)
            for (const Ref<CAssetBundleBase>& dependency : info->OrwynBundle->Dependencies())
                if (dependency)
                    add(dependency->Id());
    }
    return all;
}

// A shared dependency counts once: bundles of 300 and 200 kB that both need one of 100 kB give
// 600, not 700. Unknown ids add nothing.
int64_t CBundleManagerBase::GetBundleSize(const std::vector<int>& ids) const {
    int64_t size = 0;
    for (int id : WithDependencies(ids))
        if (std::shared_ptr<CBundleInfo> info = Find(id); info && info->OrwynBundle)
            size += info->OrwynBundle->SizeInKb();
    return size;
}

int64_t CBundleManagerBase::GetBundleSizeExceptLoaded(const std::vector<int>& ids) const {
    int64_t size = 0;
    for (int id : WithDependencies(ids))
        if (std::shared_ptr<CBundleInfo> info = Find(id); info && info->OrwynBundle && !IsBundleCached(id))
            size += info->OrwynBundle->SizeInKb();
    return size;
}

std::shared_ptr<CBundleRequest> CBundleManagerBase::LoadBundles(const std::vector<int>& ids, bool oneAfterAnother) {
    auto request = std::make_shared<CBundleRequest>();
    if (AreBundlesLoaded(ids))
        return request;
    CBundleRequest::Loaders toLoad, toDownload;
    for (int id : WithDependencies(ids)) {
        if (!GetBundleInfo(id)) {
            // Load nothing if the set can't be completed.
            auto unknown = std::make_shared<CLoadingBundleLegacy>(nullptr, id);
            // This loader only carries the result to the caller through the request; no routine is
            // started for it.
            unknown->SetResult(EBundleLoadResult::InvalidBundle);
            request->Init({unknown}, {}, this);
            return request;
        }
        if (IsBundleLoaded(id))
            continue;
        std::shared_ptr<CBundleInfo> info = Find(id);
        auto loader = std::make_shared<CLoadingBundleLegacy>(info, id);
        // The flag is true only for a bundle that isn't local, and only outside offline mode.
        loader->Init(!BundleOfflineMode() && !info->OrwynBundle->IsLocalBundle());
        toLoad.push_back(loader);
        // Both lists share the same loader. A cached bundle therefore counts in the request's load
        // progress, but not in its download progress or download size.
        if (!IsBundleCached(id))
            toDownload.push_back(loader);
    }
    request->Init(std::move(toLoad), std::move(toDownload), this);
    StartRoutine(DownloadBundles(request, oneAfterAnother));
    return request;
}

// The request is taken by value, so the routine keeps it and its loaders alive even if the caller
// drops it.
Routine CBundleManagerBase::DownloadBundles(std::shared_ptr<CBundleRequest> request, bool oneAfterAnother) {
    for (auto& loader : request->BundlesToLoad)
        if (oneAfterAnother)
            co_await CLoadingBundleBase::DownloadOrPrepareBundleAsync(loader);
        else
            StartRoutine(CLoadingBundleBase::DownloadOrPrepareBundleAsync(loader));
    bool isRunning = true;
    // Checks all loaders once per frame. The whole list is gone through even if an early loader is
    // still running, so a failure further down is noticed in the same pass.
    while (isRunning) {
        isRunning = false;
        for (auto& loader : request->BundlesToLoad)
            if (loader->Result() == EBundleLoadResult::Running) {
                isRunning = true;
            } else if (loader->Failed()) {
                // One failure ends the whole set, since a bundle is of no use without its
                // dependencies; the failed loader gets the call as well.
                for (auto& other : request->BundlesToLoad)
                    other->Abort();
                co_return;
            }
        if (isRunning)
            co_await NextFrame();
    }
}

void CBundleManagerBase::Unload(int id, bool unloadObjects) {
    std::shared_ptr<CBundleInfo> info = Find(id);
    if (!info || !info->IsLoaded())
        return;
    // The bundle must be unloaded before the reference to it is cleared. Afterwards IsLoaded() is
    // false, so a later LoadBundles creates a new loader for it.
    info->Bundle->Unload(unloadObjects);
    info->SetBundle(nullptr);
}

void CBundleManagerBase::ClearOldBundles() {
    for (int id : GetAllBundleIds())
        if (std::shared_ptr<CBundleInfo> info = Find(id); info->OrwynBundle)
            Bundles::DropOthers(info->OrwynBundle->Filename(), info->OrwynBundle->Hash128());
}

Object* CBundleManagerBase::DoLoadItem(const SBundleLink& link, const Type& type, EBundleCacheType cache,
                                       bool loadSubAssets) {
    // Comes before the checks of the bundle, so a cached asset is returned even if its bundle is
    // no longer loaded.
    if (Object* known = GetObjectFromCache(link, type, cache))
        return known;
    CBundleInfo* info = GetBundleInfo(link.BundleId);
    // Without bundles, only the cache can supply an asset. The lookup above still logs an unknown
    // id.
    if (!UseBundles())
        return nullptr;
    const std::string& name = link.Object.FileName();
    std::string what = "Object " + name + " typu " + std::string(type.Name());
    if (!info || !info->IsLoaded()) {
        Log::Error(what + " Nepodařilo se najít bundle " + GetBundleName(link.BundleId) + " pro " + name);
        return nullptr;
    }
    // With sub-assets, the first part that matches the type wins; otherwise only the asset with
    // that name is tried.
    Object* item =
        loadSubAssets ? FirstAs(info->Bundle->LoadParts(name), type) : As(info->Bundle->Load<Object>(name), type);
    if (item)
        AddToCache(link, *item, cache);
    else
        Log::Error(what + " nebyl nalezen v bundu " + GetBundleName(link.BundleId));
    return item;
}

void CBundleManagerBase::DoLoadItemAsync(const SBundleLink& link, const Type& type, std::function<void(Object*)> done,
                                         EBundleCacheType cache, bool loadSubAssets) {
    // For a cached asset, `done` runs before this method returns, so the caller must be ready for
    // it by then.
    if (Object* known = GetObjectFromCache(link, type, cache))
        return done(known);
    if (!UseBundles())
        return;
    CBundleInfo* info = GetBundleInfo(link.BundleId);
    if (info && info->IsLoaded()) {
        StartRoutine(ExecuteLoadItemAsync(link, &type, std::move(done), cache, loadSubAssets));
        return;
    }
    Log::Error("Nepodařilo se najít bundle " + GetBundleName(link.BundleId) + " pro " + link.Object.FileName());
    done(nullptr);
}

// Link and callback are copied, because the routine goes on after the caller's references have
// ended. The type is passed by address and must outlive the routine.
Routine CBundleManagerBase::ExecuteLoadItemAsync(SBundleLink link, const Type* type, std::function<void(Object*)> done,
                                                 EBundleCacheType cache, bool loadSubAssets) {
    // The caller has checked that the info exists, and the databases don't change after Init.
    Ref<Bundle> bundle = GetBundleInfo(link.BundleId)->Bundle;
    LoadRequest<Object> request = bundle->LoadAsync<Object>(link.Object.FileName());
    co_await request;
    Object* item = As(request.Result(), *type);
    // The bundle is tested again because it may have gone during the wait. Unlike DoLoadItem, this
    // tries the named asset first and its parts only if that doesn't match.
    if (!item && loadSubAssets && bundle)
        item = FirstAs(bundle->LoadParts(link.Object.FileName()), *type);
    if (item)
        AddToCache(link, *item, cache);
    else
        Log::Error("object " + link.Object.FileName() + " typu " + std::string(type->Name()) +
                   " nebyl nalezen v bundu " + GetBundleName(link.BundleId));
    done(item);
}

// EBundleCacheType::None matches neither test and clears nothing.
void CBundleManagerBase::ClearCache(EBundleCacheType cache) {
    if (cache == EBundleCacheType::Persistent)
        persistentCache.Clear();
    if (cache == EBundleCacheType::TemporaryCache)
        temporalryCache.Clear();
}

Object* CBundleManagerBase::GetObjectFromCache(const SBundleLink& link, const Type& type, EBundleCacheType cache) {
    if (cache == EBundleCacheType::None)
        return nullptr;
    auto* bundle = (cache == EBundleCacheType::Persistent ? persistentCache : temporalryCache).Find(link.BundleId);
    auto* items = bundle ? bundle->Find(link.Object.FileName()) : nullptr;
    // One name can hold several assets of different types, so the type decides. References that
    // have become null are skipped.
    if (items)
        for (const Ref<Object>& item : *items)
            if (item && item->GetType().IsA(type))
                return item.Get();
    return nullptr;
}

// The first asset of a bundle and all temporary ones are cached under their own name, the others under the name in
// their link. Both are equal for correctly named content.
void CBundleManagerBase::AddToCache(const SBundleLink& link, Object& item, EBundleCacheType cache) {
    if (cache == EBundleCacheType::None)
        return;
    bool isPersistent = cache == EBundleCacheType::Persistent;
    Cache& all = isPersistent ? persistentCache : temporalryCache;
    // Must be read before Add, which creates the bundle's entry and would make every asset look
    // like a later one.
    bool isFirst = !all.Has(link.BundleId);
    auto& bundle = isFirst ? all.Add(link.BundleId, {}) : all.At(link.BundleId);
    std::string name = isPersistent && !isFirst ? link.Object.FileName() : std::string(item.Name());
    auto* items = bundle.Find(name);
    if (!items)
        items = &bundle.Add(name, {});
    // Removes dead references and an earlier entry of the same asset, so that it is listed once:
    // adding A to [null, A, B] gives [B, A].
    std::erase_if(*items, [&item](const Ref<Object>& one) { return !one || one == &item; });
    items->push_back(&item);
}
