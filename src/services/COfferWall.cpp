/*
 * Keeps a connection to the offerwall service with a wall requested ahead, and works out which
 * bonus event is running. Init connects once; a failure leads to another attempt, and a connection
 * or a dismissed wall requests the next one. Separately, each activation of remote values replaces
 * parsedEvents, which is sorted and checked once the server's time is known. The getters look up
 * the current event anew on each call, so they follow the server's clock without a timer.
 */
#include "services/COfferWall.h"
#include "net/client/CServerHits.h"
#include "platform/core/Log.h"
#include "platform/storage/Json.h"
#include "platform/storage/Secret.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"
#include "services/TryCallService.h"

using Event = COfferWall::COfferwallEvent;

namespace {
struct COfferWallEventList {
    DESCRIBED(COfferWallEventList)
    std::vector<Event> events;
};

DESCRIBE(COfferWallEventList)
    FIELDS(events)
END
} // namespace

DESCRIBE(COfferWall, Component)
END
DESCRIBE(COfferWall::COfferwallEvent)
    FIELDS(StartDateTimestamp, DurationDays, RewardMultiplier)
END

constexpr const char* placement = "Offerwall";
constexpr int64_t secondsInDay = 86400;

// --- Offerwall ------------------------------------------------------------------------------------------------------

void COfferWall::Init(std::string_view userId) {
    if (std::exchange(initCalled, true))
        return;
    user = userId;
    Connect();
}

void COfferWall::Connect() {
    TryCallService<Offerwall>([this](Offerwall& service) { service.Connect(Secret("offerwall", 60), user, *this); });
}

void COfferWall::OnFailed(int, std::string_view) {
    // The lambda takes the object as a parameter instead of capturing it, since the closure is
    // destroyed while the routine still waits, and captures would go with it.
    StartRoutine([](COfferWall* self) -> Routine {
        co_await Seconds(5);
        self->Connect();
    }(this));
}

void COfferWall::OnConnected() {
    isConnected = true;
    Service<Offerwall>().Request(placement);
}

void COfferWall::OnDismissed(std::string_view name) {
    if (name == placement)
        Service<Offerwall>().Request(placement);
}

bool COfferWall::IsAvailable() const { return isConnected && Service<Offerwall>().IsReady(placement); }

void COfferWall::ShowOfferwall() {
    if (IsAvailable())
        Service<Offerwall>().Show(placement);
}

// --- Bonus events ---------------------------------------------------------------------------------------------------

int64_t Event::End() const { return StartDateTimestamp + DurationDays * secondsInDay; }

void COfferWall::OnCreate() {
    CCloudServices::remoteConfig().OnDataActivated += Bind<&COfferWall::OnRemoteValues>(this);
}

static const std::string& EventsText() {
    return CCloudServices::Value(ERemoteConfigKeys::AdvertOfferwallEvents).StringValue;
}

// The value is usually an empty list, which is not an error.
void COfferWall::OnRemoteValues() {
    // Cleared here too, because "[]" skips ParseEvents and would leave the previous events in
    // place.
    parsedEvents.clear();
    if (EventsText() != "[]")
        ParseEvents();
}

void COfferWall::ParseEvents() {
    parsedEvents.clear();
    COfferWallEventList list;
    std::string why;
    // The remote value is a bare list, so it is wrapped in an object whose one field matches
    // COfferWallEventList.
    if (Json::Fill(list, "{\"events\":" + EventsText() + "}", &why))
        parsedEvents = std::move(list.events);
    else
        Log::Error("Offerwall events string was invalid: " + why);
    for (Event& event : parsedEvents) { // remote values may be out of range
        // With both limits End stays far within 64 bits: at most 4294967295 + 36500 * 86400 =
        // 7448567295.
        event.StartDateTimestamp = std::clamp<int64_t>(event.StartDateTimestamp, 0, UINT32_MAX);
        event.DurationDays = std::clamp<int64_t>(event.DurationDays, 0, 36500);
    }
    CServerHits& hits = Hits();
    if (hits.ServerTime.Received)
        return ValidateEvents();
    // Removing first keeps a single handler when new values arrive before the user info.
    hits.OnUserInfoRecieved.Remove(Bind<&COfferWall::OnUserInfo>(this));
    hits.OnUserInfoRecieved.Add(Bind<&COfferWall::OnUserInfo>(this));
}

void COfferWall::OnUserInfo(const CTransportUserInfo&) {
    Hits().OnUserInfoRecieved.Remove(Bind<&COfferWall::OnUserInfo>(this));
    ValidateEvents();
}

void COfferWall::ValidateEvents() {
    std::ranges::stable_sort(parsedEvents, {}, &Event::StartDateTimestamp);
    // The end counts as part of an event, hence >=: with start 0 and one day, End is 86400, and an
    // event starting at 86400 shares that second.
    for (size_t i = 1; i < parsedEvents.size(); i++)
        if (parsedEvents[i - 1].End() >= parsedEvents[i].StartDateTimestamp)
            Log::Error("Offerwall events overlap!");
    const int64_t now = Hits().ServerTime.EpochTime();
    if (std::ranges::none_of(parsedEvents, [now](const Event& event) { return event.StartDateTimestamp > now; }))
        Log::Error("No upcoming offerwall event!");
}

const Event* COfferWall::GetCurrentOfferwallEvent() const {
    const int64_t now = Hits().ServerTime.EpochTime();
    // If events overlap, the one that starts first wins once the list is sorted. The returned
    // pointer refers into parsedEvents and is invalid after the next parse.
    auto current = std::ranges::find_if(
        parsedEvents, [now](const Event& event) { return event.StartDateTimestamp <= now && now <= event.End(); });
    return current == parsedEvents.end() ? nullptr : &*current;
}

int64_t COfferWall::EventStartTimespan() const {
    const Event* event = GetCurrentOfferwallEvent();
    return event ? event->StartDateTimestamp : 0;
}
int COfferWall::EventDurationInDays() const {
    const Event* event = GetCurrentOfferwallEvent();
    return event ? static_cast<int>(event->DurationDays) : 0;
}
int COfferWall::EventMultiplier() const {
    const Event* event = GetCurrentOfferwallEvent();
    return event ? event->RewardMultiplier : 100;
}
