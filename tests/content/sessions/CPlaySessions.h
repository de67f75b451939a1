#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/core/OrderedMap.h"
#include "platform/scene/Time.h"
#include "tests/content/sessions/GameInspector.h"
#include "tests/content/sessions/VisibleUi.h"
#include <optional>

class CDemoAccount;

// A finger that lives with the game, an evening each time it is started. It sees the screen and nothing else: it takes
// what shines, wears and forges what makes it stronger, looks behind buttons that it has never pressed, goes to battle,
// and leaves when it has had enough. Some evenings break off in the middle: the window closes or the game is killed, in
// a fight, where he lies, as soon as he has risen, or over what he has won. Each evening begins with what the last one
// has shown. In a fight CBot plays. What it has learned stays in a file of its own.
class CPlaySessions final : public CExtendedBehaviour {
    DESCRIBED(CPlaySessions)

public:
    INNER_ENUM(EHabit, int32_t, Moderate, LovesAds, Tireless)

    // What a person remembers from evening to evening.
    struct SMemory {
        DESCRIBED(SMemory)
        int evening = 0;
        EHabit habit = EHabit::Moderate;
        OrderedMap<std::string, int> pressed; // by the words on it: how often
        std::optional<SShown> shown;
    };

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    struct SDispute {
        float since = 0;
        bool isTold = false;
    };

    void Begin();
    void Look();
    const SSeenButton* Choose(const std::vector<SSeenButton>& buttons) const;
    float Longing(const SSeenButton& button) const;
    const SSeenButton* ChooseGrowth(const std::vector<SSeenButton>& buttons) const; // or none
    int Urgency(const SSeenButton& button) const;
    bool IsFolly(std::string_view words) const;
    void Tap(const SSeenButton& button);
    void Swipe(Vec2 from, Vec2 way);
    void Watch(const std::string& words);
    void GiveUp();
    bool HasHadEnough() const;
    void Recognise();
    void DrawBreak();
    bool BreaksOff();
    void End(std::string_view story, bool isKilled);
    Routine Leave();
    bool Agrees(); // what phone and server say of the account
    void WatchMemory();
    void Remember();

    // authored
    int fights = 3;            // of one evening; a tireless one goes on while he has energy
    float longest = 2400;      // seconds of one evening
    float patience = 10;       // seconds without anything new on the screen
    bool pays = false;         // real money
    float breaksOff = 0;       // the share of evenings that end in the middle
    int inOneGo = 1;           // evenings until the game ends; between them the phone sleeps
    std::vector<int> pictured; // evenings at whose end every page is kept as a picture
    Ref<CDemoAccount> guest;   // who begins here; none: he is new

    SMemory memory;
    std::optional<Vec2> finger; // where it lies
    Vec2 pace;                  // of a swipe, in each frame
    int pacesLeft = 0;
    std::string seen;                    // the words of the last look
    OrderedMap<std::string, int> inVain; // presses since the last that changed something
    std::string pressedLast;
    float begun = 0, nextLook = 1, lastNews = 0, lastFight = 0;
    GameInspector::EMoment breakAt = GameInspector::EMoment::None;
    float breakIn = 0;       // seconds of that moment
    bool wasAskedOn = false; // whether he goes on with his last run
    int lived = 0;           // evenings since the game began
    int fought = 0;
    std::string place, ends;                    // of this evening's fights
    OrderedMap<std::string, SDispute> disputes; // between phone and server
    int megabytes = 0;                          // after the second evening
    int framesLeft = 0;                         // once nothing has helped
    int calm = 0;                               // looks at a game that rests, before he leaves it
    bool isAtHome = false;                      // since the last fight
    bool isSpent = false;                       // no energy for another fight
    bool canForge = false;                      // the way to his gear shines
    std::optional<SSeenButton> held;            // the thing whose sheet he has opened
    bool isLeaving = false;
};
