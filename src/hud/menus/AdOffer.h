#pragma once
#include <functional>

class CMenuIngameBase;
enum class EAdSources : int32_t;

// What a menu of a run gives for an ad. It is asked for only while the menu stands open; the first decision of an
// opening counts, and an answer that comes later only counts the ad as seen.
class AdOffer {
public:
    void Begin(); // with each opening of the menu
    bool IsAwaited() const { return isAwaited; }
    bool IsDecided() const { return isDecided; }
    bool Decide(); // false when it has been decided before

    // False when nothing is asked now. Of the two only one runs, and only while the answer still counts.
    bool Ask(CMenuIngameBase& menu, EAdSources source, std::function<void()> watched,
             std::function<void()> failed = nullptr);

private:
    int openings = 0;
    bool isAwaited = false;
    bool isDecided = false;
};
