/*
 * Shows the ranking and keeps the player's own row in view with two extra rows, pinned at the top
 * and the bottom, of which OnMove shows at most one. Open requests data if it is old or a request
 * was forced, Set stores the response, and ShowRows fills the list. A change of language, name or
 * account only redraws the stored data. ownIndex ties this together: it counts from 0, is -1
 * without a placement, and may lie beyond the end of `players`.
 */
#include "menus/arena/CArenaLeaderboardsMenu.h"
#include "account/AccountChecks.h"
#include "account/CLocalUserInfo.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/arena/ArenaRules.h"
#include "menus/arena/CArenaMenu.h"
#include "menus/arena/CLeaderboardItem.h"
#include "net/client/CServerHits.h"
#include "net/hits/CGetLeaderboardsDataRequest.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/ScrollView.h"
#include "ui/widgets/CMenuPreloader.h"

DESCRIBE(CArenaLeaderboardsMenu, CVandScrollTabContent)
    FIELDS(preloader, mineBottom, mineTop, mineBottomCG, mineTopCG)
    ATTRIBUTES(NEEDED(preloader, mineBottom, mineTop, mineBottomCG, mineTopCG))
END

void CArenaLeaderboardsMenu::Init(CVandTabsMenu* menu, int index) {
    pool = ScrollArea()->Get<CArenaLeaderboardPooledScrollRect>();
    pool->OnMove += Bind<&CArenaLeaderboardsMenu::OnMove>(this);
    // Both pinned rows stay hidden until OnMove has chosen an edge.
    CExtension::SetEnableCanvas(*mineBottomCG, false);
    CExtension::SetEnableCanvas(*mineTopCG, false);
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) { Refresh(); });
    Account().OnNameChanged += Bind<&CArenaLeaderboardsMenu::Refresh>(this);
    Account().OnServerRefresh += Bind<&CArenaLeaderboardsMenu::Refresh>(this);
    CVandScrollTabContent::Init(menu, index);
}

void CArenaLeaderboardsMenu::Open() {
    CVandScrollTabContent::Open();
    // The exchange clears the flag as it reads it, so a forced request is sent once. It stands
    // first so that the flag is also cleared when the data is old anyway.
    if (std::exchange(forceRequest, false) || IsPauseOver(lastRequestTime, CArenaMenu::requestInterval, ServerNow()))
        RequestData();
}

// A closed page only remembers the wish, and Open then ignores the age of the data. Several calls
// while it is closed end in a single request.
void CArenaLeaderboardsMenu::ForceRequest() {
    if (IsOpened())
        RequestData();
    else
        forceRequest = true;
}

void CArenaLeaderboardsMenu::RequestData() {
    preloader->SetActive(true);
    CPendingRequest().Ask([](auto... ends) { Hits().GetLeaderboardsData(ends...); },
                          Bind<&CArenaLeaderboardsMenu::Set>(this), [] {});
}

void CArenaLeaderboardsMenu::Set(const CGetLeaderboardsDataResponse& response) {
    lastRequestTime = ServerNow();
    preloader->SetActive(false);
    players = response.players;
    // Placement 1 becomes index 0, and placement 0, which means none, becomes -1.
    ownIndex = response.playerPosition - 1;
    static_cast<CArenaMenu*>(ParentMenu())->RefreshMe(response.playerPosition);
    ShowRows();
}

// The account or the language can change before the first response, when there are no rows to
// redraw.
void CArenaLeaderboardsMenu::Refresh() {
    if (pool->Inited())
        ShowRows();
}

void CArenaLeaderboardsMenu::ShowRows() {
    // Comes first because it writes the account's data into the player's entry of `players`, which
    // the list shows next.
    SetMine();
    // An always pinned row gets a margin of its own height, so that it covers no other row. An end of the list only
    // counts as reached if it has a margin.
    const float own = mineBottom->CachedRectTransform()->GetRect().height;
    // With 50 players, index 70 gives a bottom margin as high as a row, while index 10 leaves the
    // small margins 1 and 24.
    pool->SetMargins(ownIndex < 0 ? own : 1, ownIndex >= static_cast<int>(players.size()) ? own : 24);
    pool->Init(players, true);
    pool->SetActive(true);
}

// Name, level and chapter come from the account, which is newer than the ranking.
void CArenaLeaderboardsMenu::SetMine() {
    const bool isListed = ownIndex >= 0 && ownIndex < static_cast<int>(players.size());
    CTransportLeaderboardPlayer other;
    // For an unlisted player the changes go to a temporary record, which only the pinned rows
    // receive.
    CTransportLeaderboardPlayer& me = isListed ? players[static_cast<size_t>(ownIndex)] : other;
    // A listed player keeps the trophies of the ranking; for others they come from the last arena
    // data.
    if (!isListed)
        me.trophies = static_cast<CArenaMenu*>(ParentMenu())->CurrentTrophies;
    me.name = Account().playerName;
    me.level = Account().playerLevel;
    me.chapter = Account().MaxReachedChapter();
    // Both rows are filled, since OnMove only switches their visibility.
    mineBottom->Set(ownIndex, me);
    mineTop->Set(ownIndex, me);
}

void CArenaLeaderboardsMenu::OnMove() {
    const auto& window = pool->GetCurrentWindow();
    const ArenaRules::EEdge edge = ArenaRules::EdgeFor(ownIndex, window.minIndex, window.maxIndex, window.topReached,
                                                       window.bottomReached, static_cast<int>(players.size()));
    CExtension::SetEnableCanvas(*mineTopCG, edge == ArenaRules::EEdge::Top);
    CExtension::SetEnableCanvas(*mineBottomCG, edge == ArenaRules::EEdge::Bottom);
}
