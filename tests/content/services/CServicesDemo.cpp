/*
 * Turns each button press into a call to an external service, after OnStart has set up the store,
 * the ad units and a notification channel. The component passes itself as listener, so answers
 * come back through its callbacks. Ad units go in a circle: they are loaded once the network has
 * started, shown by a button, and loaded again when hidden or when showing fails.
 */
#include "tests/content/services/CServicesDemo.h"
#include "platform/services/AdNetwork.h"
#include "platform/services/Analytics.h"
#include "platform/services/Attribution.h"
#include "platform/services/Consent.h"
#include "platform/services/CrashReports.h"
#include "platform/services/Notifications.h"
#include "platform/services/OnlineCore.h"
#include "platform/services/RemoteValues.h"
#include "platform/services/Review.h"
#include "platform/services/ServiceLog.h"
#include "platform/services/SignIn.h"
#include "platform/services/SocialNetwork.h"
#include "platform/services/Store.h"

DESCRIBE(CServicesDemo, Component)
    HANDLERS(Buy, WatchAd, SeeInterstitial, AskConsent, SeeOffers, CountEvent, FetchValues, StartCore, ReportCrash,
             SignInOrOut, RemindMe, Rate, Attribute, GreetFriends)
END

void CServicesDemo::OnStart() {
    Service<Store>().Start({"vandrel.small_gold_pack"}, *this);
    // Load and Show refer to the units by these names, so they must match.
    Service<AdNetwork>().Start({{"reward", AdFormat::Rewarded}, {"between", AdFormat::Interstitial}}, *this);
    // RemindMe sends its note to this channel id.
    Service<Notifications>().AddChannel({.id = "counter"});
}

void CServicesDemo::OnStarted() {
    Service<AdNetwork>().Load("reward");
    Service<AdNetwork>().Load("between");
}

void CServicesDemo::OnHidden(std::string_view unit) { Service<AdNetwork>().Load(unit); }

void CServicesDemo::OnShowFailed(std::string_view unit, std::string_view) { Service<AdNetwork>().Load(unit); }

void CServicesDemo::Buy() { Service<Store>().Buy("vandrel.small_gold_pack"); }

void CServicesDemo::WatchAd() { Service<AdNetwork>().Show("reward"); }

void CServicesDemo::SeeInterstitial() { Service<AdNetwork>().Show("between"); }

// Reads the present status and logs it.
void CServicesDemo::AskConsent() { ServiceLog::Write("Consent", EnumName(Service<Consent>().Status())); }

void CServicesDemo::SeeOffers() { Service<Offerwall>().Connect("counter", "visitor", *this); }

void CServicesDemo::CountEvent() {
    Service<Analytics>().Event(AnalyticsSink::Cloud, "BellRung", {{"times", 1}, {"by", "hand"}});
}

void CServicesDemo::FetchValues() { Service<RemoteValues>().Fetch(0); }

void CServicesDemo::StartCore() {
    Service<OnlineCore>().Start();
    // Written directly after the call, without waiting for a result.
    ServiceLog::Write("Online core", "started");
}

void CServicesDemo::ReportCrash() {
    Service<CrashReports>().Exception("The counter fell over");
    ServiceLog::Write("Crash reports", "noted in crash-reports.log");
}

void CServicesDemo::SignInOrOut() {
    // The account is asked at each press, so one button serves both directions and no copy of the
    // state can go stale.
    SignIn& account = Service<SignIn>();
    if (account.IsSignedIn())
        account.SignOut();
    else
        account.Start();
}

void CServicesDemo::RemindMe() {
    NotificationContent note{.title = "The candle", .text = "has burnt down", .channel = "counter"};
    // Every press uses id 1 and a local time five seconds ahead.
    Service<Notifications>().Send(1, note, Time::LocalNow() + std::chrono::seconds(5));
}

void CServicesDemo::Rate() { Service<Review>().Launch(); }

void CServicesDemo::Attribute() { Service<Attribution>().Event("BellRung"); }

void CServicesDemo::GreetFriends() { Service<SocialNetwork>().Start({}); }
