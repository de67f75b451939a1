#pragma once
#include "platform/scene/Component.h"
#include "platform/services/Offerwall.h"

struct CTransportUserInfo;

// Rewards gold for offers of other apps, and manages the events that multiply these rewards.
class COfferWall final : public Component, public OfferwallListener {
    DESCRIBED(COfferWall)

public:
    struct COfferwallEvent {
        DESCRIBED(COfferwallEvent)
        int64_t StartDateTimestamp = 0; // Unix seconds
        int64_t DurationDays = 0;
        int RewardMultiplier = 0; // percent
        int64_t End() const;
    };

    void Init(std::string_view userId); // later calls do nothing
    void ShowOfferwall();
    bool IsAvailable() const; // there are offers to show

    void ParseEvents();
    const COfferwallEvent* GetCurrentOfferwallEvent() const; // according to the server's clock
    bool EventIsActive() const { return GetCurrentOfferwallEvent() != nullptr; }
    int64_t EventStartTimespan() const;
    int EventDurationInDays() const;
    int EventMultiplier() const; // percent; 100 without an event

protected:
    void OnCreate() override;

private:
    void OnConnected() override;
    void OnFailed(int code, std::string_view text) override;
    void OnDismissed(std::string_view name) override;
    void Connect();

    void OnRemoteValues();
    void OnUserInfo(const CTransportUserInfo& userInfo);
    void ValidateEvents();

    std::string user;
    bool initCalled = false;
    bool isConnected = false;
    std::vector<COfferwallEvent> parsedEvents;
};
