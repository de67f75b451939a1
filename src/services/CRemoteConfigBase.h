#pragma once
#include "engine/CEvent.h"
#include "platform/core/OrderedMap.h"
#include "platform/scene/Task.h"
#include "platform/services/RemoteValues.h"
#include "services/CRemoteConfigValue.h"
#include <optional>

// Remote config: values from the service, or their defaults. Users can't tell which of them they get.
class CRemoteConfigCore {
public:
    virtual ~CRemoteConfigCore() = default;

    Task<> InitDefaultConfig();
    Task<> TryFetch(); // waits for at most one second
    Task<FetchStatus> Fetch();
    virtual Task<> ActivateFetchedData();
    void ForgetFetched(); // returns to the defaults
    virtual void CallOnFetchComplete() { OnFetchComplete.Invoke(); }
    static bool IsDebugMode() { return false; }

    std::optional<FetchStatus> LastFetchStatusDone;
    std::optional<TimePoint> LastDataActivationTime;
    CEvent<> OnFetchComplete, OnNewDataActivated, OnDataActivated;

protected:
    void Add(int id, std::string_view key, std::string_view defaultValue);
    const CRemoteConfigValue* Find(int id) const;
    const CRemoteConfigValue* FindTuned(int id) const;

private:
    OrderedMap<int, CRemoteConfigValue> defaultKeysDb, fetchedKeysDb;
};

template <class TKey> class CRemoteConfigBase : public CRemoteConfigCore {
public:
    virtual Task<> Init() { return InitDefaultConfig(); }
    void AddKey(TKey id, std::string_view key, std::string_view defaultValue) {
        Add(static_cast<int>(id), key, defaultValue);
    }
    // Null if the key isn't registered.
    virtual const CRemoteConfigValue* GetValue(TKey key) const { return Find(static_cast<int>(key)); }
    // Null if the service has no value that differs from the default.
    const CRemoteConfigValue* GetTuned(TKey key) const { return FindTuned(static_cast<int>(key)); }
};
