#pragma once
#include "engine/CExtendedBehaviour.h"
#include <deque>
#include <optional>
#include <span>
#include <string>

class CExorcismDemon;
class CGameController;
class CRoomControllerBase;
class CUiSuperItem;
class IDamageZone;
struct SVisibleButton;

// A bot that plays battles. It sees what a player sees, with a delay, and acts only through touches: it dodges, stops
// to shoot, walks to the encounters in a room, takes any offer and leaves through every open door. During a room change
// it steers now and then, as impatient players do. It logs an error if a run gets stuck or the stick doesn't react.
class CBot final : public CExtendedBehaviour {
    DESCRIBED(CBot)

public:
    static constexpr float usualReaction = 0.3f; // of most players; good ones need 0.2 s, slow ones 0.45 s

    void SetReaction(float seconds) { reaction = seconds; }
    void SetDodges(bool dodges) { neverDodges = !dodges; }

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    struct SBody {
        Vec2 at, speed; // on the floor
        float reach;    // distance to keep
        Vec2 shield{};  // from the enemy's centre to his shield; zero: no shield
        float width{};  // a shot that passes at a greater distance misses
    };
    struct SMarker {
        Ref<Component> marker; // marks where an attack will land
        float reach;
    };
    struct SView {
        float time = 0;
        Vec2 hero;
        std::vector<SBody> enemies, shots; // enemies: also positions where an attack will land
        std::optional<Vec2> nearestEnemy;  // a real one
        std::vector<SBody> announcedShots; // their paths
        std::vector<Vec2> safePositions;   // the nearest ones; empty: the hero is already safe
        std::vector<Vec2> encounters;      // to visit
        std::vector<Vec2> demons;          // to catch
        bool isDoorOpen = false;
        Vec2 exit;
    };

    void FindDangers();
    void AddDanger(Component& component);
    SView Look(CGameController& game);
    static std::vector<SBody> FindAnnouncedShots(CGameController& game);
    std::vector<Vec2> FindSafePositions(Vec2 hero) const;
    void PlayRoom(CGameController& game);
    void PressRandomButton();
    std::optional<Vec2> ChooseButton();
    static const SVisibleButton* BestAbility(std::span<const SVisibleButton> buttons);
    Vec2 Decide(const SView& seen);
    Vec2 DodgeDirection(const SView& seen) const;
    static Vec2 DirectionWithMostSpace(const SView& seen, float run);
    Vec2 CircleShield(const SView& seen);
    static Vec2 Speed(const SBody& body, const std::vector<SBody>& later, float passed);
    Vec2 Towards(Vec2 from, Vec2 to) const;
    void MoveStick(Vec2 direction); // zero releases it
    void TouchRandomly();           // during a room change
    void CheckStick(CGameController& game);
    void Tap(Vec2 position);
    void UseSuperItem(CGameController& game); // with a second finger
    void CheckProgress(CGameController& game);
    void PrintRoom(CGameController& game);
    void PrintRun(const CGameController& game) const;
    void OnRunEnded(CGameController& game);
    void Fail(std::string_view why, CGameController& game);

    // authored
    int runs = 0;            // quits the program after this number of runs; 0: never
    float patience = 30;     // seconds without a hit, a menu, or a step between fights before it reports an error
    bool onlyFights = false; // another bot handles menus and interrupted runs
    bool likeABoss = false;  // the hero is immortal, and each run must reach the last door
    float reaction = usualReaction; // seconds between seeing and acting
    bool neverDodges = false;       // measures what dodging is worth
    bool levelsUp = true;           // false: no levels and no wheel, so each fight has the same hero
    bool playsToWin = false;        // chooses the best abilities instead of random ones, and refuses ads and prices
    bool printsProgress = true;

    std::vector<Ref<IDamageZone>> damageZones; // on the floor, or about to land there
    std::vector<SMarker> markers;
    std::vector<Ref<CExorcismDemon>> demons;
    Ref<CUiSuperItem> item;
    std::vector<Vec2> pressed; // positions of buttons pressed since the last menu opened
    std::deque<SView> memory;
    std::vector<Vec2> visited; // encounters in this room
    Ref<CRoomControllerBase> room;
    bool isDown = false, isTapping = false, isPressingItem = false;
    float circlingSince = 0, nextCircle = 0; // around a shield
    float nextDecision = 0, nextSearch = 0, nextPress = 0, lastProgress = 0, runStart = 0;
    float secondsFought = 0; // in this run, with living enemies
    float lastEnemyHealth = 0;
    float lastChange = 0;                 // of the enemies' health, the hero's position or the round
    float lastHealth = 0, lostHealth = 0; // health at the last frame; health lost since the last door
    float secondsIgnored = 0;             // since the stick last followed the finger
    float steeringSince = 0;
    Vec2 lastPosition;
    int runsEnded = 0;
    bool wasOver = false; // the run, in the last frame
    int round = 0;
    size_t lastOpenMenus = 0;
};
