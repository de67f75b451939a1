#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/core/OrderedMap.h"
#include "platform/scene/Time.h"
#include "tests/content/sessions/GameInspector.h"
#include "tests/content/sessions/VisibleUi.h"
#include <optional>

class CDemoAccount;

// A bot that uses the whole game for one session each time it is started. It knows only what is on the screen: it
// claims rewards, equips and upgrades items, tries unknown buttons, starts battles, which CBot plays, and stops after
// some time. Some sessions are interrupted: the window is closed or the game is killed in a fight, at the revive
// question, after a revival, or at the result. Each session must start with what the last one has shown. The bot's
// memory is stored in a file of its own.
class CPlaySessions final : public CExtendedBehaviour {
    DESCRIBED(CPlaySessions)

public:
    INNER_ENUM(EHabit, int32_t, Moderate, LovesAds, Tireless)

    // Kept from session to session.
    struct SMemory {
        DESCRIBED(SMemory)
        int evening = 0;
        EHabit habit = EHabit::Moderate;
        OrderedMap<std::string, int> pressed; // number of presses, by the button's text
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
    const SSeenButton* ChooseGrowth(const std::vector<SSeenButton>& buttons) const; // null: nothing to improve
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
    bool Agrees(); // true if client and server agree about the account
    void WatchMemory();
    void Remember();

    // authored
    int fights = 3;            // per session; tireless players continue while they have energy
    float longest = 2400;      // seconds per session
    float patience = 10;       // seconds without anything new on the screen
    bool pays = false;         // buy with real money
    float breaksOff = 0;       // share of sessions that are interrupted
    int inOneGo = 1;           // sessions until the program ends; the app is paused between them
    std::vector<int> pictured; // sessions after which every page is saved as a screenshot
    Ref<CDemoAccount> guest;   // the account to begin with; null: a new player

    SMemory memory;
    std::optional<Vec2> finger; // where it touches the screen
    Vec2 pace;                  // swipe distance per frame
    int pacesLeft = 0;
    std::string seen;                    // texts on the screen at the last look
    OrderedMap<std::string, int> inVain; // presses of each button since the last one that changed something
    std::string pressedLast;
    float begun = 0, nextLook = 1, lastNews = 0, lastFight = 0;
    GameInspector::EMoment breakAt = GameInspector::EMoment::None;
    float breakIn = 0;       // seconds until the interruption
    bool wasAskedOn = false; // the game has asked whether to continue the last run
    int lived = 0;           // sessions since the program started
    int fought = 0;
    std::string place, ends;                    // room of the current fight; those where this session's fights ended
    OrderedMap<std::string, SDispute> disputes; // between client and server
    int megabytes = 0;                          // memory after the second session
    int framesLeft = 0;                         // until a stuck session ends; 0: not stuck
    int calm = 0;                               // successive looks at which the game was idle
    bool isAtHome = false;                      // in the main menu since the last fight
    bool isSpent = false;                       // no energy for another fight
    bool canForge = false;                      // the gear page has a badge
    std::optional<SSeenButton> held;            // the item or skill whose detail page is open
    bool isLeaving = false;
};
