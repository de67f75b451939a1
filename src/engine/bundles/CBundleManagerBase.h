#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/bundles/CBundleInfo.h"
#include "engine/bundles/CBundleRequest.h"
#include "engine/bundles/EBundleCacheType.h"
#include "engine/bundles/SBundleLink.h"

class CSceneAssetBundleBase;

// Knows all bundles, loads them and finds what lies in them.
class CBundleManagerBase : public CExtendedBehaviour {
    DESCRIBED(CBundleManagerBase)

public:
    using CBundleInfo = ::CBundleInfo;
    using CBundleRequest = ::CBundleRequest;

    void Init() { DoInit(); }

    // What is known
    CBundleInfo* GetBundleInfo(int id) const; // null, and an error line, for an unknown id
    virtual std::string GetBundleName(int id) const;
    std::vector<int> GetAllBundleIds() const;
    std::vector<std::string> GetScenesInBundle(int id) const; // empty for all but scene bundles
    std::string GetBundleSceneName(int id) const;             // likewise

    // What is here
    bool IsBundleCached(int id) const;
    bool AreBundlesCached(const std::vector<int>& ids) const;
    bool IsBundleLoaded(int id) const;
    bool AreBundlesLoaded(const std::vector<int>& ids) const;
    std::vector<int> GetLoadedBundleIds() const;
    int64_t GetBundleSize(const std::vector<int>& ids) const;             // in kilobytes, with direct dependencies
    int64_t GetBundleSizeExceptLoaded(const std::vector<int>& ids) const; // what is not in the cache

    // With their direct dependencies; if not one after another, side by side. The caller unpacks them when they are
    // here.
    std::shared_ptr<CBundleRequest> LoadBundles(const std::vector<int>& ids, bool oneAfterAnother);
    void Unload(int id, bool unloadObjects);
    void ClearOldBundles(); // leaves one version of each file in the cache

    // What a link names: an asset of class T, or the component T of a template. Null, and an error line, when its
    // bundle is not loaded or holds no such thing.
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
    // A copy of it. Under a parent it keeps the template's place.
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
