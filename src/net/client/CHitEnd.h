#pragma once
#include <functional>
#include <memory>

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

private:
    struct SWaiting;
    std::shared_ptr<SWaiting> waiting;
};
