#include "platform/services/ServiceLog.h"
#include "platform/services/SocialNetwork.h"

namespace {
class LocalSocialNetwork final : public SocialNetwork {
public:
    void Start(std::function<void()> done) override {
        Later([this, done = std::move(done)] {
            isStarted = true;
            ServiceLog::Write("Social network", "started");
            if (done)
                done();
        });
    }
    bool IsStarted() const override { return isStarted; }
    void ActivateApp() override { ServiceLog::Write("Social network", "app activated"); }

private:
    bool isStarted = false;
};
} // namespace

std::unique_ptr<SocialNetwork> SocialNetwork::MakeLocal() { return std::make_unique<LocalSocialNetwork>(); }
