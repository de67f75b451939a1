#pragma once
#include "engine/CExtendedBehaviour.h"
#include <deque>
#include <optional>
#include <string>

class CExorcismDemon;
class CGameController;
class CRoomControllerBase;
class CUiSuperItem;
class IDamageZone;

// A bot that plays battles. It sees what a player sees, with a delay, and acts only through touches: it dodges, stops
// to shoot, walks to the encounters in a room, takes any offer and leaves through every open door. During a room change
// it steers now and then, as impatient players do. It logs an error if a run gets stuck or the stick doesn't react.
class CBot final : public CExtendedBehaviour {
    DESCRIBED(CBot)

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    struct SBody {
        Vec2 at, speed; // on the floor
        float reach;    // distance to keep
        Vec2 shield{};  // from the enemy's centre to his shield; zero: no shield
        float width{};  // a shot that passes at a greater distance misses
    };
    struct SSign {
        Ref<Component> sign; // marks where an attack will land
        float reach;
    };
    struct SSight {
        float time = 0;
        Vec2 hero;
        std::vector<SBody> enemies, shots;
        std::vector<SBody> aims;   // paths of announced shots
        std::vector<Vec2> free;    // nearest positions safe from damage zones; empty: the hero is already safe
        std::vector<Vec2> waiting; // encounters to visit
        std::vector<Vec2> demons;  // to catch
        bool isDone = false;       // the door is open
        Vec2 exit;
    };

    void LookAround();
    void Notice(Component& component);
    SSight Look(CGameController& game);
    static std::vector<SBody> Aims(CGameController& game);
    std::vector<Vec2> FreePlaces(Vec2 hero) const;
    void Play(CGameController& game);
    void PressSomething();
    std::optional<Vec2> ChooseButton();
    Vec2 Decide(const SSight& seen);
    Vec2 Away(const SSight& seen) const;
    static Vec2 Out(const SSight& seen, float run);
    Vec2 RoundShield(const SSight& seen);
    static Vec2 Pace();
    static Vec2 Speed(const SBody& body, const std::vector<SBody>& later, float passed);
    Vec2 Towards(Vec2 from, Vec2 to) const;
    void Push(Vec2 direction); // moves the stick; zero releases it
    void Fidget();             // random touches during a room change
    void WatchStick(CGameController& game);
    void Tap(Vec2 place);
    void UseSuperItem(CGameController& game); // with a second finger
    void Watch(CGameController& game);
    void Note(CGameController& game);
    void Tell(CGameController& game);
    void Fail(std::string_view why, CGameController& game);

    // authored
    int runs = 0;            // quits the program after this number of runs; 0: never
    float patience = 30;     // seconds without a hit, a movement or a menu before it reports an error
    bool onlyFights = false; // another bot handles menus and interrupted runs
    bool likeABoss = false;  // the hero is immortal, and each run must reach the last door
    float reaction = 0.25f;  // seconds between seeing and acting
    bool stands = false;     // never dodges: measures what dodging is worth
    bool paces = false;      // only walks up and down in a fight
    float foresight = 0;     // dodges shots that arrive within this time in seconds, at any distance
    bool learns = true;      // false: no levels and no wheel, so that each fight has the same hero
    bool tells = true;       // prints a line for each room

    std::vector<Ref<IDamageZone>> damageZones; // on the floor, or about to land there
    std::vector<SSign> signs;
    std::vector<Ref<CExorcismDemon>> demons;
    Ref<CUiSuperItem> item;
    std::vector<Vec2> pressed; // positions of buttons pressed since the last menu opened
    std::deque<SSight> memory;
    std::vector<Vec2> greeted; // encounters already visited in this room
    Ref<CRoomControllerBase> room;
    Vec2 stick;
    bool isDown = false, isTapping = false, isOnItem = false;
    float circlingSince = 0, nextCircle = 0; // around a shield
    float nextThought = 0, nextSearch = 0, nextPress = 0, lastDeed = 0, begun = 0;
    float fought = 0; // seconds of this run with living enemies
    float lifeSeen = 0;
    float healthSeen = 0, lost = 0; // health at the last frame; health lost since the last door
    float ignored = 0;              // seconds for which the stick hasn't followed the finger
    Vec2 placeSeen;
    int ended = 0;
    bool hasTold = false;
    int round = 0;
    size_t menusSeen = 0;
};
