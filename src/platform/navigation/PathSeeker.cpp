/*
 * Queues path searches and runs them once per frame in the crowd phase. Search stores the request
 * in the component and RunSearches answers it in a later frame, giving the callback a path from a
 * shared pool. The callback also serves as the state: while it is set, a search is waiting.
 */
#include "platform/navigation/PathSeeker.h"
#include "platform/core/Log.h"
#include "platform/navigation/Navigation.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"

DESCRIBE(PathSeeker, Component)
END

static std::vector<Ref<PathSeeker>> searching;

// Returns a path that is no longer used, or a new one.
static std::shared_ptr<NavPath> TakePath() {
    static std::vector<std::shared_ptr<NavPath>> paths;
    // A count of 1 means that only this list still holds the path.
    for (auto& path : paths)
        if (path.use_count() == 1)
            return path;
    return paths.emplace_back(std::make_shared<NavPath>());
}

void PathSeeker::Search(const Vec3& newFrom, const Vec3& newTo,
                        std::function<void(std::shared_ptr<NavPath>)> newCallback) {
    static const bool isRegistered [[maybe_unused]] = (Frame::Add(Phase::Crowds, RunSearches), true);
    // With a callback set, the seeker is already in the list, and only its request is replaced.
    if (!callback)
        searching.emplace_back(this);
    from = newFrom;
    to = newTo;
    callback = std::move(newCallback);
    requestFrame = Time::Frame();
}

// The entry stays in the list until RunSearches skips it for its missing callback.
void PathSeeker::OnDisable() { callback = nullptr; }

void PathSeeker::RunSearches() {
    // Callbacks may start new searches; these wait for the next frame.
    size_t count = searching.size(), kept = 0;
    for (size_t i = 0; i < count; ++i) {
        PathSeeker* seeker = searching[i].Get();
        if (!seeker || !seeker->callback)
            continue;
        if (seeker->requestFrame == Time::Frame()) {
            searching[kept++] = searching[i];
            continue;
        }
        auto path = TakePath();
        Navigation::FindPath(seeker->from, seeker->to, Navigation::All, path->points);
        // A path that ends short of the goal has points and so doesn't count as failed.
        path->failed = path->points.empty();
        try {
            // The callback is cleared before it is called, so that it can start a new search on
            // the same seeker.
            std::exchange(seeker->callback, nullptr)(path);
        } catch (...) {
            Log::Exception(std::current_exception(), seeker);
        }
    }
    // Removes what was handled but keeps the postponed entries in front and those added by
    // callbacks behind `count`.
    searching.erase(searching.begin() + static_cast<std::ptrdiff_t>(kept),
                    searching.begin() + static_cast<std::ptrdiff_t>(count));
}
