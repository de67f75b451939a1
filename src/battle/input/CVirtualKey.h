#pragma once
#include <functional>
#include <limits>

// A key press that lasts for one frame.
class CVirtualKey {
public:
    bool Down() const;
    void SetDown();

    std::function<void(bool)> OnPress;

private:
    int downFrame = std::numeric_limits<int>::min();
};
