#pragma once
#include <functional>
#include <memory>

enum class EErrorState : uint8_t;

// Tells the asker when nobody will ever answer: a request that waits behind a refused one is dropped unheard. Both
// callbacks carry a copy.
//
//     CHitEnd end([this] { Unlock(); });
//     hits.ClaimQuest(guid, false, [=, this](auto& answer) { end.Came(); ... },
//                     [=, this](EErrorState state) { end.Came(); ... }, false);
class CHitEnd {
public:
    explicit CHitEnd(std::function<void()> lost); // once, in a later frame
    void Came() const;
    std::function<void(EErrorState)> ShowError() const; // for whoever has nothing to add to an error

    // Asks once more for what never left. `lost` runs where that leads nowhere, since the game has to begin anew.
    static CHitEnd OrAgain(std::function<void()> ask, std::function<void()> lost = nullptr);
    static bool MayAskAgain();
    static int Dropped(); // whose askers hear of it at the end of the frame, and may ask again

private:
    struct SWaiting;
    std::shared_ptr<SWaiting> waiting;
};
