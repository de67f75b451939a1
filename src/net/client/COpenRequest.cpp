/*
 * Follows a request from creation to a single outcome. While it is open, SState marks the
 * account's currencies as out of sync. Begin stores the callbacks in an SAsked, and each sending
 * gets a CFlight of its own. Arrive settles the request at once; Fail leaves it to End on the main
 * thread, which sends it again or closes it and reports the error.
 */
#include "net/client/COpenRequest.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/IMainMenu.h"
#include "net/client/CServerHits.h"
#include "platform/core/Threads.h"
#include <algorithm>

// --- Open ------------------------------------------------------------------------------------------------------------

struct COpenRequest::SState {
    const EFor what;
    const std::string name;
    const int visit = CLocalUserInfo::Visit();
    bool isOpen = true;

    SState(EFor what, std::string name) : what(what), name(std::move(name)) { Account().SetCurrencyOutOfSync(true); }
    ~SState() { Close(); }
    bool IsHome() const { return visit == CLocalUserInfo::Visit(); }
    void Close() {
        // The exchange lets Arrive, End and the destructor all call Close, yet the mark set by the
        // constructor is taken back at most once.
        if (std::exchange(isOpen, false) && IsHome()) // else its mark has gone with the menu
            Account().SetCurrencyOutOfSync(false);
    }

    // Weak, so that the list keeps no request open; each new request first removes the expired
    // entries.
    static inline std::vector<std::weak_ptr<const SState>> all;
    template <class F> static bool IsAny(F isMeant) {
        return std::ranges::any_of(all, [&](const auto& one) {
            const auto state = one.lock();
            return state && state->isOpen && state->IsHome() && isMeant(*state);
        });
    }
};

COpenRequest::COpenRequest(EFor what, std::string name) : state(std::make_shared<SState>(what, std::move(name))) {
    std::erase_if(SState::all, [](const auto& one) { return one.expired(); });
    SState::all.push_back(state);
}

bool COpenRequest::IsHome() const { return state->IsHome(); }
bool COpenRequest::IsOpen() const { return state->isOpen; }

bool COpenRequest::IsAnyOpen(EFor what) {
    return SState::IsAny([&](const SState& one) { return one.what == what; });
}
bool COpenRequest::IsAnyOpen(EFor what, std::string_view name) {
    return SState::IsAny([&](const SState& one) { return one.what == what && one.name == name; });
}

void COpenRequest::ShowError(EErrorState why) const {
    if (why != EErrorState::None && IsHome())
        CServerHits::ShowError(why);
}

// --- Asked -----------------------------------------------------------------------------------------------------------

static int ending = 0;
int COpenRequest::Ending() { return ending; }

struct COpenRequest::SAsked {
    const COpenRequest open;
    const EWay way;
    const OnFailed failed;
    const std::function<void(const Flight&)> send;

    // ForAccount work is reported even after the menu has gone; the other ways need the visit in
    // which the request was made.
    bool IsHeard() const { return way == EWay::ForAccount || open.IsHome(); }
    bool MayAskAgain() const {
        const CServerHits& hits = Hits();
        return way != EWay::Once && IsHeard() && IMainMenu::Current() && hits.IsConnected() && !hits.MustBeginAnew();
    }
    static void Send(const std::shared_ptr<const SAsked>& asked);
    static void End(const std::shared_ptr<const SAsked>& asked, EErrorState why);
};

void COpenRequest::CFlight::Arrive(const std::function<void()>& answered) {
    if (std::exchange(isOver, true))
        return;
    // Closed first, so that the callback no longer finds this request among the open ones.
    asked->open.state->Close();
    if (asked->IsHeard())
        answered();
    Account().Cleanup(true, false);
}

void COpenRequest::CFlight::Fail(EErrorState why) {
    if (std::exchange(isOver, true))
        return;
    ending++;
    Threads::ToMain([asked = asked, why] {
        ending--;
        if (!CBaseGame::IsNull()) // else the app has closed, and the asker with it
            SAsked::End(asked, why);
    });
}

void COpenRequest::SAsked::Send(const std::shared_ptr<const SAsked>& asked) {
    asked->send(std::make_shared<CFlight>(asked));
}

void COpenRequest::SAsked::End(const std::shared_ptr<const SAsked>& asked, EErrorState why) {
    // Only None, where no response came, is repeated. A real error is final even if sending again
    // would be possible.
    if (why == EErrorState::None && asked->MayAskAgain())
        return Send(asked);
    CLocalUserInfo& account = Account();
    asked->open.state->Close();
    account.OnUnanswered();
    if (asked->IsHeard())
        asked->failed(why);
    account.Cleanup(false, false);
}

void COpenRequest::Begin(EWay way, OnFailed failed, std::function<void(const Flight&)> send) const {
    // The copy of *this keeps the state alive for as long as a CFlight or a queued End needs it.
    SAsked::Send(std::make_shared<const SAsked>(SAsked{*this, way, std::move(failed), std::move(send)}));
}
