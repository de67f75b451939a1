/*
 * Reports a successful connection to the listener and otherwise does nothing: requests and shows
 * are ignored, and no placement is ever ready.
 */
#include "platform/services/Offerwall.h"
#include "platform/services/ServiceLog.h"

namespace {
// Connects, but has no offers, so the game hides its button.
class LocalOfferwall final : public Offerwall {
public:
    void Connect(std::string_view, std::string_view, OfferwallListener& listener) override {
        // The listener is looked up when this runs, and the call is skipped if the reference then
        // yields none.
        Later([receiver = ListenerRef<OfferwallListener>(listener)] {
            ServiceLog::Write("Offerwall", "connected, without offers");
            if (OfferwallListener* one = receiver.Get())
                one->OnConnected();
        });
    }
    void Request(std::string_view) override {}
    bool IsReady(std::string_view) const override { return false; }
    void Show(std::string_view) override {}
};
} // namespace

std::unique_ptr<Offerwall> Offerwall::MakeLocal() { return std::make_unique<LocalOfferwall>(); }
