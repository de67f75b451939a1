#pragma once
#include "platform/scene/Component.h"
#include "platform/services/Offerwall.h"

struct CTransportUserInfo;

// Offers of other apps that earn the player gold, and the days on which they earn more.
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

    void Init(std::string_view userId); // the first call counts
    void ShowOfferwall();
    bool IsAvailable() const; // there is something to show

    void ParseEvents();
    const COfferwallEvent* GetCurrentOfferwallEvent() const; // by the game server's clock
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
