/*
 * Simulates ads on the local machine: units become loaded by request, and showing one opens a
 * panel whose answer decides which callbacks the listener gets. Start supplies the units and the
 * listener, Load puts a known id into the loaded list, and Show takes it out again before the
 * panel opens, so each showing needs a new Load. News for the listener goes through Later rather
 * than being given inside the call that caused it.
 */
#include "platform/scene/App.h"
#include "platform/services/AdNetwork.h"
#include "platform/services/ServiceLog.h"
#include "platform/services/ServicePanel.h"

namespace {
// Instead of an ad, a panel asks how the ad shall end.
class LocalAdNetwork final : public AdNetwork {
public:
    void SetOption(std::string_view, std::string_view) override {}

    void SetUser(std::string_view id) override { ServiceLog::Write("Ads", "user " + std::string(id)); }

    void Start(std::vector<AdUnit> newUnits, AdListener& newListener) override {
        units = std::move(newUnits);
        listener = newListener;
        // Units and listener are stored first, because Tell reads the listener when the news is
        // delivered and Load accepts only ids found among the units.
        Tell([](AdListener& receiver) { receiver.OnStarted(); });
    }

    void Load(std::string_view unit) override {
        // The id is copied into a string, since the caller's view need not outlive this call.
        // Loading a loaded unit again keeps one entry but still reports OnLoaded.
        Later([this, unit = std::string(unit)] {
            bool isKnown = Contains(units, unit, &AdUnit::id);
            if (isKnown && !IsLoaded(unit))
                loaded.push_back(unit);
            ServiceLog::Write("Ads", (isKnown ? "loaded " : "does not know ") + unit);
            if (AdListener* receiver = listener.Get())
                isKnown ? receiver->OnLoaded(unit) : receiver->OnLoadFailed(unit, "This unit is unknown");
        });
    }

    bool IsLoaded(std::string_view unit) const override { return Contains(loaded, unit); }

    void Show(std::string_view id) override {
        if (!IsLoaded(id)) {
            Tell([id = std::string(id)](AdListener& receiver) { receiver.OnShowFailed(id, "No ad is loaded"); });
            return;
        }
        // The ad is used up whatever the answer will be, even if it is "Failed". Copying the unit
        // below relies on its id being among the units, where Load found it.
        std::erase(loaded, id);
        Later([this, unit = *std::ranges::find(units, id, &AdUnit::id)] {
            App::SetCovered(true);
            ServicePanel::Ask({"Advertisement",
                               unit.format == AdFormat::Rewarded ? "Watched to its end, it earns a reward."
                                                                 : "Interstitial ad without a reward.",
                               {"Watched", "Closed", "Failed"},
                               WhileAlive([this, unit](int answer) { End(unit, answer); })});
        });
    }

private:
    void Tell(std::function<void(AdListener&)> news) {
        Later([this, news = std::move(news)] {
            if (AdListener* receiver = listener.Get())
                news(*receiver);
        });
    }

    // The callbacks come in the same order as on a phone: all of them while the ad covers the app, which returns last.
    void End(const AdUnit& unit, int answer) {
        // Indexed by the panel's answer, so the order must match its buttons: 0 watched, 1 closed,
        // 2 failed. A failure brings OnShowFailed alone, without OnShown or OnHidden.
        static constexpr const char* texts[] = {"watched ", "closed ", "failed to show "};
        ServiceLog::Write("Ads", texts[answer] + unit.id);
        if (AdListener* receiver = listener.Get())
            answer == 2 ? receiver->OnShowFailed(unit.id, "The ad failed") : Report(*receiver, unit, answer == 0);
        App::SetCovered(false);
    }

    static void Report(AdListener& receiver, const AdUnit& unit, bool isWatched) {
        bool isRewarded = unit.format == AdFormat::Rewarded;
        receiver.OnShown(unit.id);
        receiver.OnPaid({"Local", unit.id, isRewarded ? "REWARDED" : "INTER", "exact", 0.01});
        // Answer 0 for a rewarded unit gives OnShown, OnPaid, OnRewarded, OnHidden. Answer 1
        // leaves out OnRewarded but is still paid, and an interstitial never earns a reward.
        if (isRewarded && isWatched)
            receiver.OnRewarded(unit.id);
        receiver.OnHidden(unit.id);
    }

    std::vector<AdUnit> units;
    std::vector<std::string> loaded;
    ListenerRef<AdListener> listener;
};
} // namespace

std::unique_ptr<AdNetwork> AdNetwork::MakeLocal() { return std::make_unique<LocalAdNetwork>(); }
