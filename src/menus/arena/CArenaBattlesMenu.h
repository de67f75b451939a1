#pragma once
#include "net/records/CTransportArenaEvent.h"
#include "ui/screens/CCountdown.h"
#include "ui/screens/CVandScrollTabContent.h"
#include <algorithm>

class CArenaBattlesPooledScrollRect;
class CArenaEventBanner;
class CExpirationMenuOverlay;
class Text;

// The arena events of the day: short, hard runs for trophies.
class CArenaBattlesMenu final : public CVandScrollTabContent {
    DESCRIBED(CArenaBattlesMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Set(const std::vector<CTransportArenaEvent>& events, int64_t expirationTime);

    void RefreshOverlay(); // hidden while the one of the whole arena is shown

    bool IsNext(int event) const; // true for the first event with attempts left

    // Used to lead the player to an event
    RectTransform* TimerTransform() const;
    // Scrolls to the first event with attempts left, then passes all visible ones of this kind to `onScrollComplete`.
    // Returns false if there is none.
    bool GetAvailableBattleButtons(std::function<void(const std::vector<CArenaEventBanner*>&)> onScrollComplete);

private:
    void StartCountdown(int64_t end);
    auto FindNext() const {
        return std::ranges::find_if(poolData, [](const CTransportArenaEvent& event) { return event.attempts > 0; });
    }

    // authored
    Ref<Text> timer;
    Ref<CExpirationMenuOverlay> expiredOverlay;

    Ref<CArenaBattlesPooledScrollRect> pool;
    std::vector<CTransportArenaEvent> poolData;
    CCountdown countdown;
};
