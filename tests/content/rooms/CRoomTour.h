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

// Shows rooms with all their enemies and encounters: one room of each chapter in a loop, or every room of the chapter
// whose number is the program's seed. Logs an error for positions that can't be reached. With a requested room or
// fight, it stays there and the player takes over.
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
    int RequestedFight(const CRoomControllerBase& room) const; // -1: not in this room
    void Plan(CGameController& game);
    void Show(CGameController& game, CRoomControllerBase& room) const;
    static void Enter(CLevelController& level, CRoomControllerBase& room);
    static void CheckWays(CRoomControllerBase& room);
    void ShowNext();

    // authored
    Ref<CChapterStart> start;
    OrderedMap<EChapterId, std::string> rooms; // the room that represents each chapter; empty: all rooms of one chapter
    float secondsPerRoom = 1;

    std::string request; // name of the requested room or fight
    std::string scene;
    Ref<CGameController> run;
    std::vector<Ref<CRoomControllerBase>> next;
    bool isPlanned = false;
    float shownAt = 0;
    static inline size_t stop = 0;
};
