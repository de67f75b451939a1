/*
 * Holds remote values in two stores, built-in defaults and fetched ones, and looks up the fetched
 * one first. TryFetch asks the service and waits for a limited time; ActivateFetchedData then
 * copies the values into fetchedKeysDb and informs the listeners. Defaults must be added before
 * that, because only keys with a default are taken over.
 */
#include "services/CRemoteConfigBase.h"
#include "platform/core/Log.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"

CRemoteConfigValue& CRemoteConfigValue::Init(std::string_view key, std::string_view stringVal) {
    // Read before StringValue changes, since only a value that was a number is expected to stay
    // one. With "360" replaced by "abc", IntValue stays 360 and a warning is logged.
    const bool wasNumber = ParseInt(StringValue).has_value();
    StringKey = key;
    StringValue = stringVal == "true" ? "1" : stringVal == "false" ? "0" : stringVal;
    if (std::optional<int> number = ParseInt(StringValue))
        IntValue = *number;
    else if (wasNumber)
        Log::Warning(Format("The remote value {0} is not an integer: \"{1}\". {2} is kept", key, stringVal, IntValue));
    // IntValue is taken as a percentage here: 70 gives 0.7. BoolValue accepts 1 only, so 100 is
    // false.
    FloatValue = static_cast<float>(IntValue) / 100;
    BoolValue = IntValue == 1;
    return *this;
}

void CRemoteConfigCore::Add(int id, std::string_view key, std::string_view defaultValue) {
    defaultKeysDb.Add(id, CRemoteConfigValue().Init(key, defaultValue));
}

const CRemoteConfigValue* CRemoteConfigCore::Find(int id) const {
    const CRemoteConfigValue* fetched = fetchedKeysDb.Find(id);
    return fetched ? fetched : defaultKeysDb.Find(id);
}

const CRemoteConfigValue* CRemoteConfigCore::FindTuned(int id) const {
    const CRemoteConfigValue *fetched = fetchedKeysDb.Find(id), *standard = defaultKeysDb.Find(id);
    // Both texts went through CRemoteConfigValue::Init, so a default "false" and a fetched "0" are
    // equal and don't count as tuned.
    return fetched && standard && fetched->StringValue != standard->StringValue ? fetched : nullptr;
}

Task<> CRemoteConfigCore::InitDefaultConfig() {
    OrderedMap<std::string, std::string> defaults;
    for (auto& [id, value] : defaultKeysDb)
        defaults.Set(value.StringKey, value.StringValue);
    try {
        co_await Service<RemoteValues>().SetDefaults(defaults);
    } catch (...) {
        Log::Exception(std::current_exception()); // continue with the defaults
    }
}

Task<> CRemoteConfigCore::TryFetch() {
    Task<FetchStatus> fetch = Fetch();
    Task<> timeout = Delay(1);
    // If the delay ends first, nothing is activated in this call.
    co_await FirstOf(fetch, timeout);
    if (fetch.IsDone() && fetch.Result() == FetchStatus::Success)
        co_await ActivateFetchedData();
}

Task<FetchStatus> CRemoteConfigCore::Fetch() {
    constexpr float maxAge = 12 * 3600;
    RemoteValues& service = Service<RemoteValues>();
    try {
        co_await service.Fetch(maxAge);
        LastFetchStatusDone = service.Info().status;
        // CallOnFetchComplete is inside the try block, so a std::exception from it also makes the
        // status Failure, and TryFetch then activates nothing.
        if (LastFetchStatusDone == FetchStatus::Success)
            CallOnFetchComplete();
        else if (LastFetchStatusDone == FetchStatus::Failure)
            Log::Info("The remote values could not be fetched: " + service.Info().failure);
    } catch (const std::exception& exception) {
        Log::Error(Format("Custom handled exception - {0} - {1} | {2}", service.Info().failure, exception.what(), ""));
        LastFetchStatusDone = FetchStatus::Failure;
    }
    co_return LastFetchStatusDone.value_or(FetchStatus::Pending);
}

void CRemoteConfigCore::ForgetFetched() {
    // The defaults stay, since CRemoteConfig::Init adds its rows only once.
    fetchedKeysDb.Clear();
    LastFetchStatusDone.reset();
    LastDataActivationTime.reset();
}

Task<> CRemoteConfigCore::ActivateFetchedData() {
    RemoteValues& service = Service<RemoteValues>();
    try {
        bool isNew = co_await service.Activate();
        LastDataActivationTime = service.Info().fetchTime;
        std::vector<std::string> keys = service.Keys();
        for (size_t i = keys.size(); i-- > 0;)
            for (auto& [id, standard] : defaultKeysDb)
                if (standard.StringKey == keys[i]) {
                    // A new entry starts as a copy of the default, so a text that isn't an integer
                    // leaves the default's number.
                    CRemoteConfigValue* known = fetchedKeysDb.Find(id);
                    (known ? *known : fetchedKeysDb.Add(id, standard)).Init(keys[i], service.Text(keys[i]));
                    break;
                }
        // Invoked only after all values are stored, since listeners such as COfferWall read them
        // at once.
        OnDataActivated.Invoke();
        if (isNew)
            OnNewDataActivated.Invoke();
    } catch (const std::exception& exception) {
        Log::Error(exception.what());
    }
}
