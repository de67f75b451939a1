/*
 * Carries a request through sending, repeating and its one result. Begin wraps the callbacks in an
 * SSentRequest, which Send gives to a new CResponseGuard each time. A response goes through Arrive
 * and is handled immediately; an error or a destroyed guard goes through Fail, which waits for the
 * main thread before End decides between repeating and failing. The shared SState stays open
 * across repeats, so the currencies remain out of sync in the meantime.
 */
#include "net/client/CPendingRequest.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/IMainMenu.h"
#include "net/client/CServerHits.h"
#include "platform/core/Threads.h"
#include <algorithm>

// --- State -----------------------------------------------------------------------------------------------------------

struct CPendingRequest::SState {
    const EFor what;
    const std::string name;
    // Compared with the current visit instead of keeping a pointer to the menu: a request made in
    // visit 3 has lost its menu once Visit() returns 4.
    const int visit = CLocalUserInfo::Visit();
    bool isOpen = true;

    SState(EFor what, std::string name) : what(what), name(std::move(name)) { Account().SetCurrencyOutOfSync(true); }
    ~SState() { Close(); }
    bool IsMenuAlive() const { return visit == CLocalUserInfo::Visit(); }
    void Close() {
        if (std::exchange(isOpen, false) && IsMenuAlive()) // otherwise the flag was discarded with the menu
            Account().SetCurrencyOutOfSync(false);
    }

    static inline std::vector<std::weak_ptr<const SState>> all;
    template <class F> static bool IsAny(F isMeant) {
        // Three things disqualify an entry: its last owner is gone, it was closed, or it belongs
        // to an earlier visit.
        return std::ranges::any_of(all, [&](const auto& one) {
            const auto state = one.lock();
            return state && state->isOpen && state->IsMenuAlive() && isMeant(*state);
        });
    }
};

CPendingRequest::CPendingRequest(EFor what, std::string name) : state(std::make_shared<SState>(what, std::move(name))) {
    std::erase_if(SState::all, [](const auto& one) { return one.expired(); });
    SState::all.push_back(state);
}

bool CPendingRequest::IsMenuAlive() const { return state->IsMenuAlive(); }
bool CPendingRequest::IsOpen() const { return state->isOpen; }

bool CPendingRequest::IsAnyPending(EFor what) {
    return SState::IsAny([&](const SState& one) { return one.what == what; });
}
bool CPendingRequest::IsAnyPending(EFor what, std::string_view name) {
    return SState::IsAny([&](const SState& one) { return one.what == what && one.name == name; });
}

void CPendingRequest::ShowError(EErrorState why) const {
    if (why != EErrorState::None && IsMenuAlive())
        CServerHits::ShowError(why);
}

// --- Sending and repeating -------------------------------------------------------------------------------------------

static int ending = 0;
int CPendingRequest::Ending() { return ending; }

struct CPendingRequest::SSentRequest {
    const CPendingRequest open;
    const EMode mode;
    const OnFailed failed;
    const std::function<void(const ResponseGuard&)> send;

    bool NeedsCallback() const { return mode == EMode::ForAccount || open.IsMenuAlive(); }
    bool MayRepeat() const {
        const CServerHits& hits = Hits();
        return mode != EMode::Once && NeedsCallback() && IMainMenu::Current() && hits.IsConnected() &&
               !hits.MustRestart();
    }
    static void Send(const std::shared_ptr<const SSentRequest>& request);
    static void End(const std::shared_ptr<const SSentRequest>& request, EErrorState why);
};

void CPendingRequest::CResponseGuard::Arrive(const std::function<void()>& answered) {
    // The first outcome wins. After Arrive, the guard's destructor still calls Fail(None), which
    // finds isOver true and does nothing.
    if (std::exchange(isOver, true))
        return;
    request->open.state->Close();
    if (request->NeedsCallback())
        answered();
    Account().Cleanup(true, false);
}

void CPendingRequest::CResponseGuard::Fail(EErrorState why) {
    if (std::exchange(isOver, true))
        return;
    // The request is still open here, so IsAnyPending keeps counting it until End has run.
    ending++;
    Threads::RunOnMainThread([request = request, why] {
        ending--;
        if (!CBaseGame::IsNull()) // otherwise the app has closed, and the caller no longer exists
            SSentRequest::End(request, why);
    });
}

void CPendingRequest::SSentRequest::Send(const std::shared_ptr<const SSentRequest>& request) {
    request->send(std::make_shared<CResponseGuard>(request));
}

void CPendingRequest::SSentRequest::End(const std::shared_ptr<const SSentRequest>& request, EErrorState why) {
    // A repeat gets a new guard, because isOver of the old one stays true. With Again, a dropped
    // request is sent anew if the menu and the connection still allow it; with Once, it goes on to
    // fail.
    if (why == EErrorState::None && request->MayRepeat())
        return Send(request);
    CLocalUserInfo& account = Account();
    // Closed before OnUnanswered and failed run, so that both find the request settled.
    request->open.state->Close();
    account.OnUnanswered();
    if (request->NeedsCallback())
        request->failed(why);
    account.Cleanup(false, false);
}

void CPendingRequest::Begin(EMode mode, OnFailed failed, std::function<void(const ResponseGuard&)> send) const {
    SSentRequest::Send(
        std::make_shared<const SSentRequest>(SSentRequest{*this, mode, std::move(failed), std::move(send)}));
}
