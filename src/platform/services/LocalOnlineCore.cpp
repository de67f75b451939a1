/*
 * Answers Start with Available unconditionally, so callers go on as if online services were
 * present.
 */
#include "platform/services/OnlineCore.h"

namespace {
class LocalOnlineCore final : public OnlineCore {
public:
    Task<OnlineStatus> Start() override {
        return Answer([] { return OnlineStatus::Available; });
    }
};
} // namespace

std::unique_ptr<OnlineCore> OnlineCore::MakeLocal() { return std::make_unique<LocalOnlineCore>(); }
