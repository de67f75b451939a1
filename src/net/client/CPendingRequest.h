#pragma once
#include "data/ids/EErrorState.h"
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>

// A request that isn't settled yet. It marks the account's currencies as out of sync: totals that arrive meanwhile are
// held back, because they may not include this request's changes. It ends with its response, with its last copy, or
// with the menu that created it.
//
//     CPendingRequest().Ask([guid](auto... ends) { Hits().BuyDailyDeal(guid, ends...); },
//                        Bind<&CShopMenu::OnConfirmDailyDeal>(this), // gets the response
//                        Bind(this, [this] { Unlock(); }));          // after a failure; a dialog has shown the error
//
// Exactly one of the last two functions is called, once, in a later frame. If the failure function takes an
// EErrorState, it must show the error itself; None means that no response will ever come. A request that never left the
// phone is repeated automatically.
//
// If the request can't be sent yet, keep the CPendingRequest until then:
//     menu->ShowCrate(reward, source, [open = CPendingRequest()](bool bonus) { open.Ask(...); });
class CPendingRequest {
public:
    // What the request is for, if other code needs to know.
    enum class EFor { Anything, Ad, Press, Deal, Reward, NextReward };
    explicit CPendingRequest(EFor what = EFor::Anything, std::string name = "");

    template <class Send, class Answered, class Failed> void Ask(Send send, Answered answered, Failed failed) const {
        Begin(EMode::Again, std::move(send), std::function(std::move(answered)), std::move(failed));
    }
    // Calls the functions even if the menu no longer exists.
    template <class Send, class Answered, class Failed>
    void AskForAccount(Send send, Answered answered, Failed failed) const {
        Begin(EMode::ForAccount, std::move(send), std::function(std::move(answered)), std::move(failed));
    }
    // Never repeats the request, because a second one would come too late.
    template <class Send, class Answered, class Failed>
    void AskOnce(Send send, Answered answered, Failed failed) const {
        Begin(EMode::Once, std::move(send), std::function(std::move(answered)), std::move(failed));
    }

    bool IsMenuAlive() const; // the menu that created it still exists
    bool IsOpen() const;
    void ShowError(EErrorState why) const; // if the menu still exists and there is an error

    static bool IsAnyPending(EFor what); // since the main menu was opened
    static bool IsAnyPending(EFor what, std::string_view name);
    static int Ending(); // requests that got no response and will fail or be repeated at the end of this frame

private:
    enum class EMode { Again, ForAccount, Once };
    using OnFailed = std::function<void(EErrorState)>;
    struct SState;
    struct SSentRequest;

    // Shared by the callbacks of a request. If the queue drops the request, it destroys the callbacks without calling
    // them; then the destructor reports the failure.
    class CResponseGuard {
    public:
        explicit CResponseGuard(std::shared_ptr<const SSentRequest> request) : request(std::move(request)) {}
        CResponseGuard(const CResponseGuard&) = delete;
        ~CResponseGuard() { Fail(EErrorState::None); }
        void Arrive(const std::function<void()>& answered);
        void Fail(EErrorState why);

    private:
        const std::shared_ptr<const SSentRequest> request;
        bool isOver = false;
    };
    using ResponseGuard = std::shared_ptr<CResponseGuard>;

    template <class Send, class Response, class Failed>
    void Begin(EMode mode, Send send, std::function<void(Response)> answered, Failed failed) const {
        OnFailed report;
        if constexpr (std::is_invocable_v<Failed, EErrorState>)
            report = std::move(failed);
        else
            report = [open = *this, failed = std::move(failed)](EErrorState why) {
                open.ShowError(why);
                failed();
            };
        Begin(mode, std::move(report),
              [send = std::move(send), answered = std::move(answered)](const ResponseGuard& guard) {
                  send(std::function<void(Response)>(
                           [guard, answered](Response response) { guard->Arrive([&] { answered(response); }); }),
                       OnFailed([guard](EErrorState why) { guard->Fail(why); }));
              });
    }
    void Begin(EMode mode, OnFailed failed, std::function<void(const ResponseGuard&)> send) const;

    std::shared_ptr<SState> state;
};
