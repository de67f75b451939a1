#include "platform/navigation/PathSeeker.h"
#include "platform/core/Log.h"
#include "platform/navigation/Navigation.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"

DESCRIBE(PathSeeker, Component)
END

static std::vector<Ref<PathSeeker>> seeking;

// A way that nobody holds any more, or a new one.
static std::shared_ptr<NavPath> TakeWay() {
    static std::vector<std::shared_ptr<NavPath>> ways;
    for (auto& way : ways)
        if (way.use_count() == 1)
            return way;
    return ways.emplace_back(std::make_shared<NavPath>());
}

void PathSeeker::Search(const Vec3& newFrom, const Vec3& newTo,
                        std::function<void(std::shared_ptr<NavPath>)> newAnswer) {
    static const bool isRegistered [[maybe_unused]] = (Frame::Add(Phase::Crowds, AnswerAll), true);
    if (!answer)
        seeking.emplace_back(this);
    from = newFrom;
    to = newTo;
    answer = std::move(newAnswer);
    asked = Time::Frame();
}

void PathSeeker::OnDisable() { answer = nullptr; }

void PathSeeker::AnswerAll() {
    // Answers may start new searches; those wait for the next frame.
    size_t count = seeking.size(), kept = 0;
    for (size_t i = 0; i < count; ++i) {
        PathSeeker* seeker = seeking[i].Get();
        if (!seeker || !seeker->answer)
            continue;
        if (seeker->asked == Time::Frame()) {
            seeking[kept++] = seeking[i];
            continue;
        }
        auto way = TakeWay();
        Navigation::Way(seeker->from, seeker->to, Navigation::All, way->points);
        way->failed = way->points.empty();
        try {
            std::exchange(seeker->answer, nullptr)(way);
        } catch (...) {
            Log::Exception(std::current_exception(), seeker);
        }
    }
    seeking.erase(seeking.begin() + static_cast<std::ptrdiff_t>(kept),
                  seeking.begin() + static_cast<std::ptrdiff_t>(count));
}
