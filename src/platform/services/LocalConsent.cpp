#include "platform/services/Consent.h"

namespace {
// No player data leaves this machine, so no consent is needed.
class LocalConsent final : public Consent {
public:
    ConsentStatus Status() const override { return ConsentStatus::NotRequired; }
    Task<ServiceError> Update(bool) override {
        return Answer([] { return ServiceError(); });
    }
    Task<ServiceError> ShowFormIfRequired() override {
        return Answer([] { return ServiceError(); });
    }
};
} // namespace

std::unique_ptr<Consent> Consent::MakeLocal() { return std::make_unique<LocalConsent>(); }
