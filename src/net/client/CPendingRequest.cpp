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

struct CPendingRequest::SAsked {
    const CPendingRequest open;
    const EMode way;
    const OnFailed failed;
    const std::function<void(const AnswerGuard&)> send;

    bool IsHeard() const { return way == EMode::ForAccount || open.IsMenuAlive(); }
    bool MayAskAgain() const {
        const CServerHits& hits = Hits();
        return way != EMode::Once && IsHeard() && IMainMenu::Current() && hits.IsConnected() && !hits.MustBeginAnew();
    }
    static void Send(const std::shared_ptr<const SAsked>& asked);
    static void End(const std::shared_ptr<const SAsked>& asked, EErrorState why);
};

void CPendingRequest::CAnswerGuard::Arrive(const std::function<void()>& answered) {
    if (std::exchange(isOver, true))
        return;
    asked->open.state->Close();
    if (asked->IsHeard())
        answered();
    Account().Cleanup(true, false);
}

void CPendingRequest::CAnswerGuard::Fail(EErrorState why) {
    if (std::exchange(isOver, true))
        return;
    ending++;
    Threads::RunOnMainThread([asked = asked, why] {
        ending--;
        if (!CBaseGame::IsNull()) // otherwise the app has closed, and the caller no longer exists
            SAsked::End(asked, why);
    });
}

void CPendingRequest::SAsked::Send(const std::shared_ptr<const SAsked>& asked) {
    asked->send(std::make_shared<CAnswerGuard>(asked));
}

void CPendingRequest::SAsked::End(const std::shared_ptr<const SAsked>& asked, EErrorState why) {
    if (why == EErrorState::None && asked->MayAskAgain())
        return Send(asked);
    CLocalUserInfo& account = Account();
    asked->open.state->Close();
    account.OnUnanswered();
    if (asked->IsHeard())
        asked->failed(why);
    account.Cleanup(false, false);
}

void CPendingRequest::Begin(EMode way, OnFailed failed, std::function<void(const AnswerGuard&)> send) const {
    SAsked::Send(std::make_shared<const SAsked>(SAsked{*this, way, std::move(failed), std::move(send)}));
}
