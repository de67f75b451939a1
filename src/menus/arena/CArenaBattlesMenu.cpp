/*
 * Shows the day's arena events as pooled rows, with a countdown to the next ones. The arena menu
 * hands the events to Set, which keeps the known ones, fills the rows and restarts the countdown.
 * When that runs out, an overlay is refreshed, through which new data can be requested from the
 * arena menu. The banners depend on poolData, too: a row's index is its position there, and IsNext
 * uses it to mark the first playable event.
 */
#include "menus/arena/CArenaBattlesMenu.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CValueFormatter.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/arena/CArenaEventBanner.h"
#include "menus/arena/CArenaMenu.h"
#include "menus/shop/CExpirationMenuOverlay.h"
#include "platform/core/Log.h"
#include "platform/text/Format.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Text.h"

DESCRIBE(CArenaBattlesMenu, CVandScrollTabContent)
    FIELDS(timer, expiredOverlay)
    ATTRIBUTES(NEEDED(timer, expiredOverlay))
END

void CArenaBattlesMenu::Init(CVandTabsMenu* menu, int index) {
    pool = ScrollArea()->Get<CArenaBattlesPooledScrollRect>();
    CVandScrollTabContent::Init(menu, index);
    auto* arena = static_cast<CArenaMenu*>(menu);
    // The condition includes the arena's own state, so that this overlay gives way when the whole
    // arena is closed.
    expiredOverlay->Init([this, arena] { return countdown.IsOver() && !arena->IsClosed(); },
                         [this] { return countdown.HasEnded(); }, [arena] { arena->RequestData(); });
    // Rows and timer hold finished texts, so both are made again from the stored events and the
    // same end time. Before the first Set there is nothing to redo.
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) {
        if (!pool->Inited())
            return;
        pool->Init(poolData, true);
        StartCountdown(countdown.End());
    });
}

void CArenaBattlesMenu::Set(const std::vector<CTransportArenaEvent>& events, int64_t expirationTime) {
    poolData.clear();
    // Unknown events are dropped here because each banner reads the rules of its event from the
    // same config.
    for (const CTransportArenaEvent& event : events)
        if (CConfigGameValues::arena().arenaEvents.Find(event.arenaEvent))
            poolData.push_back(event);
        else
            Log::Error(Format("Unknown arena event {0}", static_cast<int>(event.arenaEvent)), this);
    pool->Init(poolData, true);
    pool->SetActive(true);
    // Comes before the overlay's refresh, whose conditions read the countdown.
    StartCountdown(expirationTime);
    expiredOverlay->Refresh();
}

void CArenaBattlesMenu::StartCountdown(int64_t end) {
    countdown.Start(*this, {.end = end,
                            .margin = 10,
                            .onTick =
                                [this](int64_t left) {
                                    timer->SetText(CTranslation::Instance()->GetText(
                                        "Menu.Arena.Events.TimeLeft", CValueFormatter::FormatTime(left, true)));
                                },
                            .onExpired = [this] { expiredOverlay->Refresh(); }});
}

void CArenaBattlesMenu::RefreshOverlay() { expiredOverlay->Refresh(); }

RectTransform* CArenaBattlesMenu::TimerTransform() const { return RectTransform::Of(&timer->GetTransform()); }

// If no event has attempts left, the position found equals the size of the list and matches no
// row.
bool CArenaBattlesMenu::IsNext(int event) const { return FindNext() - poolData.begin() == event; }

bool CArenaBattlesMenu::GetAvailableBattleButtons(
    std::function<void(const std::vector<CArenaEventBanner*>&)> onScrollComplete) {
    const auto first = FindNext();
    if (first == poolData.end())
        return false;
    // 1 stands for the start of the list: with four events, the second one (position 1) gives
    // 0.75. The size can't be zero here, as an empty list has already returned false.
    ScrollTo(1 - static_cast<float>(first - poolData.begin()) / static_cast<float>(poolData.size()),
             [this, onScrollComplete = std::move(onScrollComplete)] {
                 // Collected only after scrolling, since the shown rows depend on the scroll
                 // position.
                 std::vector<CArenaEventBanner*> playable = pool->ShownRows();
                 std::erase_if(playable, [](const CArenaEventBanner* banner) { return banner->AttemptsLeft() <= 0; });
                 if (onScrollComplete)
                     onScrollComplete(playable);
             });
    return true;
}
