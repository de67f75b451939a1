#pragma once
#include "data/ids/ERoomEncounterId.h"
#include "engine/CExtendedBehaviour.h"
#include <functional>

class CHeroTestBattle;
class CRoomEncounterBase;

// All encounters of the game. A used one comes back after a moment; ads alternately succeed and fail.
class CEncountersDemo final : public CExtendedBehaviour {
    DESCRIBED(CEncountersDemo)

public:
    struct SEncounter {
        DESCRIBED(SEncounter)
        ERoomEncounterId who = ERoomEncounterId::None;
        Vec3 position;
    };
    static void Call(CRoomEncounterBase& encounter, Vec3 position, Delegate<CRoomEncounterBase*> onDone);
    void Answer(std::function<void()> answer); // result of an ad, a second later

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

private:
    Routine Open();
    Routine AnswerLater(std::function<void()> answer);
    Routine Respawn(ERoomEncounterId who);
    void Place(const SEncounter& who);
    void OnDone(CRoomEncounterBase* encounter);

    // authored
    Ref<CHeroTestBattle> battle;
    std::vector<SEncounter> encounters;
};
