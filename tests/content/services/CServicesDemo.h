/*
 * Offers the button handlers as public methods and receives the services' answers in private
 * overrides, which are reached through the three listener bases. Answers that the demo doesn't act
 * on have empty bodies.
 */
#pragma once
#include "platform/scene/Component.h"
#include "platform/services/AdListener.h"
#include "platform/services/Offerwall.h"
#include "platform/services/StoreListener.h"

// A button for each external service. The log below shows what they do.
class CServicesDemo final : public Component, public StoreListener, public AdListener, public OfferwallListener {
    DESCRIBED(CServicesDemo)

public:
    // These names also stand in the HANDLERS list of the source file, so renaming one means
    // changing both.
    void Buy();
    void WatchAd();
    void SeeInterstitial();
    void AskConsent();
    void SeeOffers();
    void CountEvent();
    void FetchValues();
    void StartCore();
    void ReportCrash();
    void SignInOrOut();
    void RemindMe();
    void Rate();
    void Attribute();
    void GreetFriends();

protected:
    void OnStart() override;

private:
    void OnReady() override {}
    void OnStartFailed(StoreStartError, std::string_view) override {}
    // Each purchase is answered as complete at once, and nothing is granted for it.
    StoreAnswer OnBought(const StoreProduct&) override { return StoreAnswer::Complete; }
    void OnFailed(const StoreProduct&, StoreError) override {}

    void OnStarted() override;
    void OnLoaded(std::string_view) override {}
    void OnLoadFailed(std::string_view, std::string_view) override {}
    void OnShown(std::string_view) override {}
    void OnShowFailed(std::string_view unit, std::string_view) override;
    void OnClicked(const AdInfo&) override {}
    void OnRewarded(std::string_view) override {}
    void OnHidden(std::string_view unit) override;
    void OnPaid(const AdInfo&) override {}

    void OnConnected() override {}
    // Shares its name with the store's callback above; the parameters tell the two apart.
    void OnFailed(int, std::string_view) override {}
    void OnDismissed(std::string_view) override {}
};
