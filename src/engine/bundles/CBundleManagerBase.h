#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/bundles/CBundleInfo.h"
#include "engine/bundles/CBundleRequest.h"
#include "engine/bundles/EBundleCacheType.h"
#include "engine/bundles/SBundleLink.h"

class CSceneAssetBundleBase;

// Loads bundles and the assets in them.
class CBundleManagerBase : public CExtendedBehaviour {
    DESCRIBED(CBundleManagerBase)

public:
    using CBundleInfo = ::CBundleInfo;
    using CBundleRequest = ::CBundleRequest;

    void Init() { DoInit(); }

    // Information
    CBundleInfo* GetBundleInfo(int id) const; // null, with an error in the log, if the id is unknown
    virtual std::string GetBundleName(int id) const;
    std::vector<int> GetAllBundleIds() const;
    std::vector<std::string> GetScenesInBundle(int id) const; // empty if it isn't a scene bundle
    std::string GetBundleSceneName(int id) const;             // empty if it isn't a scene bundle

    // State
    bool IsBundleCached(int id) const;
    bool AreBundlesCached(const std::vector<int>& ids) const;
    bool IsBundleLoaded(int id) const;
    bool AreBundlesLoaded(const std::vector<int>& ids) const;
    std::vector<int> GetLoadedBundleIds() const;
    int64_t GetBundleSize(const std::vector<int>& ids) const;             // in kilobytes, with direct dependencies
    int64_t GetBundleSizeExceptLoaded(const std::vector<int>& ids) const; // only those that aren't cached

    // Loads bundles with their direct dependencies, one after another or in parallel. Afterwards, the caller must
    // unpack them.
    std::shared_ptr<CBundleRequest> LoadBundles(const std::vector<int>& ids, bool oneAfterAnother);
    void Unload(int id, bool unloadObjects);
    void ClearOldBundles(); // removes outdated files from the cache

    // The asset of class T that the link names, or component T if it is a template. Null, with an error in the log, if
    // its bundle isn't loaded or doesn't contain it.
    template <class T>
    T* LoadItem(const SBundleLink& link, EBundleCacheType cache = EBundleCacheType::None, bool loadSubAssets = false) {
        return static_cast<T*>(DoLoadItem(link, TypeOf<T>(), cache, loadSubAssets));
    }
    template <class T> using BundleAsyncResult = std::function<void(T*)>;
    template <class T>
    void LoadItemAsync(const SBundleLink& link, BundleAsyncResult<T> done,
                       EBundleCacheType cache = EBundleCacheType::None, bool loadSubAssets = false) {
        DoLoadItemAsync(
            link, TypeOf<T>(), [done = std::move(done)](Object* item) { done(static_cast<T*>(item)); }, cache,
            loadSubAssets);
    }
    // Creates a copy of the linked template. Under a parent, it keeps the template's local position.
    template <class T>
    T* Instantiate(const SBundleLink& link, Transform* parent, EBundleCacheType cache = EBundleCacheType::None,
                   bool loadSubAssets = false) {
        T* item = LoadItem<T>(link, cache, loadSubAssets);
        return item ? ::Instantiate(item, parent) : nullptr;
    }
    template <class T>
    T* Instantiate(const SBundleLink& link, EBundleCacheType cache = EBundleCacheType::None,
                   bool loadSubAssets = false) {
        return Instantiate<T>(link, nullptr, cache, loadSubAssets);
    }
    void ClearCache(EBundleCacheType cache);

protected:
    virtual void DoInit();

    // authored
    std::vector<Ref<CAssetBundleBase>> bundles;
    std::vector<Ref<CSceneAssetBundleBase>> sceneBudnles;

private:
    using Database = OrderedMap<int, std::shared_ptr<CBundleInfo>>;
    using Cache = OrderedMap<int, OrderedMap<std::string, std::vector<Ref<Object>>>>;

    void AddTo(Database& database, CAssetBundleBase& record);
    std::shared_ptr<CBundleInfo> Find(int id) const;
    std::vector<int> WithDependencies(const std::vector<int>& ids) const;
    Routine DownloadBundles(std::shared_ptr<CBundleRequest> request, bool oneAfterAnother);

    Object* DoLoadItem(const SBundleLink& link, const Type& type, EBundleCacheType cache, bool loadSubAssets);
    void DoLoadItemAsync(const SBundleLink& link, const Type& type, std::function<void(Object*)> done,
                         EBundleCacheType cache, bool loadSubAssets);
    Routine ExecuteLoadItemAsync(SBundleLink link, const Type* type, std::function<void(Object*)> done,
                                 EBundleCacheType cache, bool loadSubAssets);
    Object* GetObjectFromCache(const SBundleLink& link, const Type& type, EBundleCacheType cache);
    void AddToCache(const SBundleLink& link, Object& item, EBundleCacheType cache);

    Database bundlesDb, sceneBundlesDb;     // by id; fixed after Init
    Cache persistentCache, temporalryCache; // by bundle, then by name
};
