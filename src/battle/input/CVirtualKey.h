#pragma once
#include <functional>
#include <limits>

// A key that lives for the one frame in which it went down.
class CVirtualKey {
public:
    bool Down() const;
    void SetDown();

    std::function<void(bool)> OnPress;

private:
    int downFrame = std::numeric_limits<int>::min();
};
