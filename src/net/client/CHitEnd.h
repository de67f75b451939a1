#pragma once
#include <functional>
#include <memory>

// Tells the asker when nobody will ever answer: a request that waits behind a refused one is dropped unheard. Both
// callbacks go through Then.
//
//     const CHitEnd end([this] { Unlock(); });
//     hits.ClaimQuest(guid, false, end.Then([this](const CClaimQuestResponse& answer) { ... }),
//                     end.Then(&CServerHits::ShowError), false);
class CHitEnd {
public:
    explicit CHitEnd(std::function<void()> lost); // once, in a later frame
    void Came() const;
    template <class F> auto Then(F work) const { // for an answer as for an error
        return [end = *this, work = std::move(work)](const auto& answer) {
            end.Came();
            work(answer);
        };
    }

    // Asks once more for what never left. `lost` runs where that leads nowhere, since the game has to begin anew.
    static CHitEnd OrAgain(std::function<void()> ask, std::function<void()> lost = nullptr);
    static bool MayAskAgain();
    static int Dropped(); // whose askers hear of it at the end of the frame, and may ask again

private:
    struct SWaiting;
    std::shared_ptr<SWaiting> waiting;
};
