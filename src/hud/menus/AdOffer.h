#pragma once
#include <functional>

class CMenuIngameBase;
enum class EAdSources : int32_t;

// Something that an ingame menu offers for an ad. The ad can only be requested while the menu is open. The first
// decision of an opening counts; if the ad ends later, it only counts as watched.
class AdOffer {
public:
    void Begin(); // call at each opening of the menu
    bool IsAwaited() const { return isAwaited; }
    bool IsDecided() const { return isDecided; }
    bool Decide(); // false if already decided

    // False if no ad can be requested now. Calls at most one of the two, and only if the offer is still open.
    bool Ask(CMenuIngameBase& menu, EAdSources source, std::function<void()> watched,
             std::function<void()> failed = nullptr);

private:
    int openings = 0;
    bool isAwaited = false;
    bool isDecided = false;
};
