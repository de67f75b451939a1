/*
 * Installs a battle host whose ads are simulated, then places the authored encounters and brings
 * back each one that is finished. The host exists from OnCreate to OnDestroy. Open waits for the
 * battle, prepares abilities and the room blend, and calls Place; an encounter that ends calls
 * OnDone, which starts Respawn and so leads back to Place.
 */
#include "tests/content/encounters/CEncountersDemo.h"
#include "app/CBaseGame.h"
#include "battle/encounters/CRoomEncounterLuckyWheel.h"
#include "battle/grid/CRoomGrid.h"
#include "data/ids/EAbilityId.h"
#include "hud/effects/UiRoomChangeBlend.h"
#include "pools/CPoolHolder.h"
#include "run/CAbilityGenerator.h"
#include "run/CPlayerInfo.h"
#include "tests/content/hero/CHeroTestBattle.h"
#include "tests/content/start/CLocalBattleHost.h"

DESCRIBE(CEncountersDemo::SEncounter)
    FIELDS(who, position)
END

DESCRIBE(CEncountersDemo, CExtendedBehaviour)
    FIELDS(battle, encounters)
END

namespace {
class CAdTestHost final : public CLocalBattleHost {
public:
    explicit CAdTestHost(CEncountersDemo& demo) : demo(&demo) {
        constexpr int gold = 60; // enough for one training, then gold must be bought
        // Adds the difference, so that the result is 60 whatever was there before: 25 gets 35
        // more, 100 loses 40.
        AddGold(gold - Gold(), {});
    }
    void TryPlayRewarded(EAdSources, std::function<void()> watched, std::function<void()> failed) override {
        // Toggled before use, so the first ad counts as watched, the second fails, and so on. Each
        // request gets just one of its two callbacks.
        isWatched = !isWatched;
        demo->Answer(isWatched ? std::move(watched) : std::move(failed));
    }

private:
    Ref<CEncountersDemo> demo;
    bool isWatched = false;
};
} // namespace

void CEncountersDemo::OnCreate() { SetBattleHost(std::make_unique<CAdTestHost>(*this)); }
void CEncountersDemo::OnDestroy() { SetBattleHost(nullptr); }
void CEncountersDemo::Answer(std::function<void()> answer) { StartRoutine(AnswerLater(std::move(answer))); }

// Takes the callback by value, so that the routine owns it while it waits; a reference would
// dangle once Answer has returned.
Routine CEncountersDemo::AnswerLater(std::function<void()> answer) {
    co_await RealSeconds(1);
    answer();
}

void CEncountersDemo::OnStart() {
    CBaseGame::Instance()->ConnectingScreenPassed = true; // otherwise everything is free
    StartRoutine(Open());
}

Routine CEncountersDemo::Open() {
    while (!battle->IsOpen())
        co_await NextFrame();
    battle->AbilityGenerator().Init(*battle->PlayerInfo);
    battle->RoomChangeBlend()->Init();
    for (const SEncounter& who : encounters)
        Place(who);
}

void CEncountersDemo::Place(const SEncounter& who) {
    auto* encounter = CBaseGame::Instance()->Pool().encounters.Get<CRoomEncounterBase>(static_cast<int>(who.who), true);
    Call(*encounter, who.position, Bind<&CEncountersDemo::OnDone>(this));
}

void CEncountersDemo::Call(CRoomEncounterBase& encounter, Vec3 position, Delegate<CRoomEncounterBase*> onDone) {
    // The wheel must know its six fields before Init. Three highlighted abilities alternate with
    // the amounts 50, 100 and 300.
    if (auto* wheel = dynamic_cast<CRoomEncounterLuckyWheel*>(&encounter)) {
        constexpr Color highlight{0.13f, 0.37f, 0.43f, 1}, normal{0, 0, 0, 0};
        wheel->SetRewards({{EAbilityId::Health, {}, {}, highlight},
                           {{}, 50, {}, normal},
                           {EAbilityId::Ricoched, {}, {}, highlight},
                           {{}, 100, {}, normal},
                           {EAbilityId::Bolt, {}, {}, highlight},
                           {{}, 300, {}, normal}});
    }
    encounter.Init(position, Quat(), std::move(onDone));
}

void CEncountersDemo::OnDone(CRoomEncounterBase* encounter) { StartRoutine(Respawn(encounter->EncounterId())); }

// Takes the id and not the encounter, so that the routine doesn't depend on the pooled object
// during the wait.
Routine CEncountersDemo::Respawn(ERoomEncounterId who) {
    co_await Seconds(4);
    // Takes the first entry with this id, so list each encounter once: a second entry would come
    // back at the position of the first. The result is used unchecked, so the id must be in the
    // list.
    Place(*std::ranges::find(encounters, who, &SEncounter::who));
}
