#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EChapterId.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/core/OrderedMap.h"
#include <map>
#include <string>
#include <vector>

class CChapterStart;
class CGameController;
class CLevelController;
class CRoomControllerBase;

// Leads through the game's places, with all who wait in them: one room of each chapter, over and over, or once every
// room of the chapter whose number is the program's seed. A place that nobody can reach is an error. Whoever wished for
// a room or a fight stays there and plays on.
class CRoomTour final : public CExtendedBehaviour {
    DESCRIBED(CRoomTour)

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    struct SAddress {
        EChapterId chapter;
        EArenaEvent event;
    };
    template <class T> static void Note(std::map<std::string, SAddress>& addresses);
    bool TakeWish();
    int WishedFight(const CRoomControllerBase& room) const; // -1: not in this room
    void Plan(CGameController& game);
    void Show(CGameController& game, CRoomControllerBase& room) const;
    static void Enter(CLevelController& level, CRoomControllerBase& room);
    static void CheckWays(CRoomControllerBase& room);
    void GoOn();

    // authored
    Ref<CChapterStart> start;
    OrderedMap<EChapterId, std::string> rooms; // which one stands for its chapter; none: all of one chapter
    float stay = 1;                            // seconds in each

    std::string wish; // a room's name, or that of a fight
    std::string scene;
    std::vector<Ref<CRoomControllerBase>> next;
    bool isPlanned = false;
    float shownAt = 0;
    static inline size_t stop = 0;
};
