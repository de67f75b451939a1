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
        int session = 0;
        EHabit habit = EHabit::Moderate;
        OrderedMap<std::string, int> pressed; // number of presses, by the button's text
        std::optional<SShown> shown;
    };

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    struct SDifference {
        float since = 0;
        bool isReported = false;
    };

    void Begin();
    void Look();
    const SVisibleButton* Choose(const std::vector<SVisibleButton>& buttons) const;
    float ExtraWeight(const SVisibleButton& button) const;
    const SVisibleButton* ChooseUpgrade(const std::vector<SVisibleButton>& buttons) const; // null: nothing to improve
    int UpgradePriority(const SVisibleButton& button) const;
    bool IsHarmful(std::string_view words) const;
    void Tap(const SVisibleButton& button);
    void Swipe(Vec2 from, Vec2 way);
    void CheckForChange(const std::string& words);
    void GiveUp();
    bool HasHadEnough() const;
    void CompareWithLastSession();
    void RollInterruption();
    bool IsInterrupted();
    void End(std::string_view summary, bool isKilled);
    Routine Leave();
    bool CompareWithServer(); // true if client and server agree about the account
    void CheckMemory();
    void Remember();

    // authored
    int fights = 3;       // per session; tireless players continue while they have energy
    float longest = 2400; // seconds per session
    float patience = 10;  // seconds without anything new on the screen
    bool spendsMoney = false;
    float interruptedShare = 0;          // of all sessions
    int sessionsPerStart = 1;            // the app is paused between them
    std::vector<int> screenshotSessions; // after these, every page is saved
    Ref<CDemoAccount> firstAccount;      // the account to begin with; null: a new player

    SMemory memory;
    std::optional<Vec2> finger; // where it touches the screen
    Vec2 swipeStep;             // per frame
    int swipeStepsLeft = 0;
    std::string lastText;                       // everything on the screen
    OrderedMap<std::string, int> withoutEffect; // presses of each button since the last one that changed something
    std::string pressedLast;
    float sessionStart = 0, nextLook = 1, lastChange = 0, lastFight = 0;
    GameInspector::EMoment interruptedAt = GameInspector::EMoment::None;
    float interruptedIn = 0; // seconds
    bool wasAskedOn = false; // the game has asked whether to continue the last run
    int sessionsPlayed = 0;  // since the program started
    int fightsPlayed = 0;
    std::string room, endedIn; // room of the current fight; those where this session's fights ended
    OrderedMap<std::string, SDifference> differences; // between client and server
    int megabytes = 0;                                // memory after the second session
    int framesLeft = 0;                               // until a stuck session ends; 0: not stuck
    int idleLooks = 0;                                // successive looks at which the game was idle
    bool wasInMenu = false;                           // in the main menu since the last fight
    bool hasNoEnergy = false;
    bool canUpgradeGear = false;            // the gear page has a badge
    std::optional<SVisibleButton> selected; // the item or skill whose detail page is open
    bool isLeaving = false;
};
