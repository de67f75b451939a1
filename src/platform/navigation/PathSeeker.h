#pragma once
#include "platform/scene/Component.h"
#include <functional>
#include <memory>

// What a search found. Whoever holds it keeps it; then it is used again.
struct NavPath {
    std::vector<Vec3> points;
    bool failed = false;
};

// Looks for ways and answers in a later frame.
class PathSeeker final : public Component {
    DESCRIBED(PathSeeker)

public:
    // A new search takes the place of one that still waits.
    void Search(const Vec3& from, const Vec3& to, std::function<void(std::shared_ptr<NavPath>)> answer);
    bool IsSearching() const { return answer != nullptr; } // whoever is switched off gets no answer

protected:
    void OnDisable() override;

private:
    static void AnswerAll();

    Vec3 from, to;
    std::function<void(std::shared_ptr<NavPath>)> answer;
    int asked = 0; // in this frame
};
