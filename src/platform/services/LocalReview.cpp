/*
 * Answers both steps of asking for a review, Request and Launch, by logging a line and returning
 * 0; nothing is shown to the player.
 */
#include "platform/services/Review.h"
#include "platform/services/ServiceLog.h"

namespace {
class LocalReview final : public Review {
public:
    Task<int> Request() override { return Log("asked for"); }
    Task<int> Launch() override { return Log("launched"); }

private:
    Task<int> Log(const char* what) {
        return Answer([what] {
            ServiceLog::Write("Review", what);
            return 0;
        });
    }
};
} // namespace

std::unique_ptr<Review> Review::MakeLocal() { return std::make_unique<LocalReview>(); }
