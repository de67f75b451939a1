#pragma once
#include "data/ids/EChapterId.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/core/OrderedMap.h"
#include <string>
#include <vector>

class CChapterStart;
class CGameController;
class CRoomControllerBase;

// Leads through the game's places, with all who wait in them: one room of each chapter, over and over, or once every
// room of the chapter whose number is the program's seed. A place that nobody can reach is an error.
class CRoomTour final : public CExtendedBehaviour {
    DESCRIBED(CRoomTour)

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    void Plan(CGameController& game);
    void Show(CGameController& game, CRoomControllerBase& room) const;
    static void CheckWays(CRoomControllerBase& room);
    void GoOn();

    // authored
    Ref<CChapterStart> start;
    OrderedMap<EChapterId, std::string> rooms; // which one stands for its chapter; none: all of one chapter
    float stay = 1;                            // seconds in each

    std::string scene;
    std::vector<Ref<CRoomControllerBase>> next;
    bool isPlanned = false;
    float shownAt = 0;
    static inline size_t stop = 0;
};
