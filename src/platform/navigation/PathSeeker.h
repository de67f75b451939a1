#pragma once
#include "platform/scene/Component.h"
#include <functional>
#include <memory>

// The result of a search. It is reused once nothing refers to it any more.
struct NavPath {
    std::vector<Vec3> points;
    bool failed = false;
};

// Searches a path and calls back in a later frame.
class PathSeeker final : public Component {
    DESCRIBED(PathSeeker)

public:
    // A new search replaces one that is still waiting.
    void Search(const Vec3& from, const Vec3& to, std::function<void(std::shared_ptr<NavPath>)> callback);
    bool IsSearching() const { return callback != nullptr; } // disabling the component cancels the search

protected:
    void OnDisable() override;

private:
    static void RunSearches();

    Vec3 from, to;
    std::function<void(std::shared_ptr<NavPath>)> callback;
    int requestFrame = 0; // frame of the request
};
