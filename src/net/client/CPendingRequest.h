#pragma once
#include "data/ids/EErrorState.h"
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>

// Asked for, and not yet settled. The purse marks each as out of sync: totals that come meanwhile wait, since they may
// lack what this one changes. It is over with its answer, with its last holder, or with the menu in which it was made.
//
//     CPendingRequest().Ask([guid](auto... ends) { Hits().BuyDailyDeal(guid, ends...); },
//                        Bind<&CShopMenu::OnConfirmDailyDeal>(this), // takes the answer
//                        Bind(this, [this] { Unlock(); }));          // there will be none; a dialog has said why
//
// One of the last two follows, once, in a later frame. The third may take the EErrorState, and then tells it himself;
// None if nobody will ever answer. What never left the phone is asked for again by itself.
//
// What can't be sent yet, or has to be seen first, is simply held:
//     menu->ShowCrate(reward, source, [open = CPendingRequest()](bool bonus) { open.Ask(...); });
class CPendingRequest {
public:
    // What it stands for, where somebody else wants to know.
    enum class EFor { Anything, Ad, Press, Deal, Reward, NextReward };
    explicit CPendingRequest(EFor what = EFor::Anything, std::string name = "");

    template <class Send, class Answered, class Failed> void Ask(Send send, Answered answered, Failed failed) const {
        Begin(EMode::Again, std::move(send), std::function(std::move(answered)), std::move(failed));
    }
    // Both ends are heard also when the menu has gone.
    template <class Send, class Answered, class Failed>
    void AskForAccount(Send send, Answered answered, Failed failed) const {
        Begin(EMode::ForAccount, std::move(send), std::function(std::move(answered)), std::move(failed));
    }
    // Where a second try would come too late.
    template <class Send, class Answered, class Failed>
    void AskOnce(Send send, Answered answered, Failed failed) const {
        Begin(EMode::Once, std::move(send), std::function(std::move(answered)), std::move(failed));
    }

    bool IsMenuAlive() const; // the menu in which it was made is still there
    bool IsOpen() const;
    void ShowError(EErrorState why) const; // to whom is still there, if there is something to say

    static bool IsAnyPending(EFor what); // in this visit of the menu
    static bool IsAnyPending(EFor what, std::string_view name);
    static int Ending(); // will hear at the end of the frame that they got no answer, and may ask again

private:
    enum class EMode { Again, ForAccount, Once };
    using OnFailed = std::function<void(EErrorState)>;
    struct SState;
    struct SAsked;

    // Held by both callbacks of a request. What waits behind a refused one is dropped unheard, and this with it.
    class CAnswerGuard {
    public:
        explicit CAnswerGuard(std::shared_ptr<const SAsked> asked) : asked(std::move(asked)) {}
        CAnswerGuard(const CAnswerGuard&) = delete;
        ~CAnswerGuard() { Fail(EErrorState::None); }
        void Arrive(const std::function<void()>& answered);
        void Fail(EErrorState why);

    private:
        const std::shared_ptr<const SAsked> asked;
        bool isOver = false;
    };
    using AnswerGuard = std::shared_ptr<CAnswerGuard>;

    template <class Send, class Answer, class Failed>
    void Begin(EMode way, Send send, std::function<void(Answer)> answered, Failed failed) const {
        OnFailed told;
        if constexpr (std::is_invocable_v<Failed, EErrorState>)
            told = std::move(failed);
        else
            told = [open = *this, failed = std::move(failed)](EErrorState why) {
                open.ShowError(why);
                failed();
            };
        Begin(way, std::move(told), [send = std::move(send), answered = std::move(answered)](const AnswerGuard& guard) {
            send(std::function<void(Answer)>(
                     [guard, answered](Answer answer) { guard->Arrive([&] { answered(answer); }); }),
                 OnFailed([guard](EErrorState why) { guard->Fail(why); }));
        });
    }
    void Begin(EMode way, OnFailed failed, std::function<void(const AnswerGuard&)> send) const;

    std::shared_ptr<SState> state;
};
