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

// A finger that plays. It knows what a person sees, a moment late, and acts through touches alone: it
// steps away from what comes near, stops to shoot, walks to whoever waits in a room, takes any offer, and goes through
// every open door. Around each door it comes and goes as a thumb does that can't wait. A run that stands still is an
// error, and so is a stick that nobody follows.
class CBot final : public CExtendedBehaviour {
    DESCRIBED(CBot)

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    struct SBody {
        Vec2 at, speed; // on the floor
        float reach;    // how near it is too near
        Vec2 shield{};  // from the middle to it; none: no shield
        float width{};  // a shot that passes farther to the side is nobody's business
    };
    struct SSign {
        Ref<Component> sign; // on the floor, of what will come down there
        float reach;
    };
    struct SSight {
        float time = 0;
        Vec2 hero;
        std::vector<SBody> enemies, shots;
        std::vector<SBody> aims;   // ways along which somebody is about to shoot
        std::vector<Vec2> free;    // near places that nothing on the floor will reach; none: all are
        std::vector<Vec2> waiting; // those who have something for the hero
        std::vector<Vec2> demons;  // to be caught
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
    void Push(Vec2 direction); // the stick; zero lifts the finger
    void Fidget();             // while the door closes and opens
    void WatchStick(CGameController& game);
    void Tap(Vec2 place);
    void UseSuperItem(CGameController& game); // with another finger than the one that steers
    void Watch(CGameController& game);
    void Note(CGameController& game);
    void Tell(CGameController& game);
    void Fail(std::string_view why, CGameController& game);

    // authored
    int runs = 0;            // then the program ends; 0: never
    float patience = 30;     // seconds without a hit, a step or a choice
    bool onlyFights = false; // menus, and what becomes of a run that was cut off, are another finger's business
    bool likeABoss = false;  // nothing hurts the hero, and each run must come to the last door
    float reaction = 0.25f;  // seconds until it acts on what it sees
    bool stands = false;     // never steps aside: what that costs is what watching is worth
    bool paces = false;      // up and down in a fight, without looking
    float foresight = 0;     // seconds before a shot arrives in which it steps aside, however far it still is
    bool learns = true;      // else no level and no wheel makes him stronger: fights are measured by the same hero
    bool tells = true;       // of each room that it enters

    std::vector<Ref<IDamageZone>> damageZones; // on the floor, or coming down on it
    std::vector<SSign> signs;
    std::vector<Ref<CExorcismDemon>> demons;
    Ref<CUiSuperItem> item;
    std::vector<Vec2> pressed; // in the menu in front
    std::deque<SSight> memory;
    std::vector<Vec2> greeted; // who has been visited in this room
    Ref<CRoomControllerBase> room;
    Vec2 stick;
    bool isDown = false, isTapping = false, isOnItem = false;
    float circlingSince = 0, nextCircle = 0; // round a shield
    float nextThought = 0, nextSearch = 0, nextPress = 0, lastDeed = 0, begun = 0;
    float fought = 0; // seconds of this run with somebody to fight
    float lifeSeen = 0;
    float healthSeen = 0, lost = 0; // the hero's own, and how much of it since the last door
    float ignored = 0;              // seconds for which the stick has not followed the finger
    Vec2 placeSeen;
    int ended = 0;
    bool hasTold = false;
    int round = 0;
    size_t menusSeen = 0;
};
