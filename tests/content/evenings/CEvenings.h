#pragma once
#include "data/ids/EChapterId.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/core/OrderedMap.h"
#include "platform/scene/Time.h"
#include <optional>

struct SSeenButton;

// A finger that lives with the game, an evening each time it is started. It sees the screen and nothing else: it takes
// what shines, looks behind buttons that it has never pressed, goes to battle, and leaves when it has fought enough;
// now and then it kills the game instead. In a fight CFinger plays. What it has learned stays in a file of its own.
class CEvenings final : public CExtendedBehaviour {
    DESCRIBED(CEvenings)

public:
    // What a person remembers from evening to evening.
    struct SMemory {
        DESCRIBED(SMemory)
        int evening = 0;
        OrderedMap<std::string, int> pressed; // by the words on it: how often
    };

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void Look();
    const SSeenButton* Choose(const std::vector<SSeenButton>& buttons) const;
    float Longing(std::string_view words) const;
    void Tap(const SSeenButton& button);
    void Watch(const std::string& words);
    void GiveUp();
    void Leave();
    void Remember();

    // authored
    int fights = 3;                          // of one evening
    float longest = 2400;                    // seconds of one evening
    float patience = 10;                     // seconds without anything new on the screen
    bool pays = false;                       // real money
    EChapterId arrivesAt = EChapterId::None; // a veteran's first evening; none: he is new

    SMemory memory;
    TimePoint now;
    std::optional<Vec2> finger;          // where it lies
    std::string seen;                    // the words of the last look
    OrderedMap<std::string, int> inVain; // presses since the last that changed something
    std::string pressedLast;
    float nextLook = 1, lastNews = 0, lastFight = 0;
    int fought = 0;
    int framesLeft = 0;    // once nothing has helped
    bool isAtHome = false; // since the last fight
};
