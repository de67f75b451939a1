/*
 * Runs the end of a boss fight as a single routine on an instance of a content template. StartIn
 * places the instance at the room's exit, and its start launches Play, which slows time, waits for
 * the room's completion and then activates the children in turn. The target time scale belongs to
 * the whole game, so each way out has to set it back to 1.
 */
#include "battle/rooms/CVictorySequence.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/rooms/CRoomPoint.h"
#include "platform/content/Content.h"
#include "platform/render/Figure.h"
#include "platform/render/Light.h"
#include "platform/scene/Transform.h"

DESCRIBE(CVictorySequence, CExtendedBehaviour)
    FIELDS(timeScale, slowMotionSeconds, candleInterval)
END

static CVictorySequence* Template() { return Content::Load<CVictorySequence>("battle/victory"); }

void CVictorySequence::Prepare() {
    if (const CVictorySequence* sequence = Template())
        Figure::Prepare(sequence->GetObject());
}

void CVictorySequence::StartIn(CRoomControllerBase& room) {
    auto* sequence = Instantiate(Template());
    if (!sequence)
        return;
    sequence->room = &room;
    sequence->GetTransform().SetPosition(room.Exit()->Position());
}

Routine CVictorySequence::Play() {
    CTimeHandler& time = CBaseGame::Instance()->TimeHandler();
    time.SetTargetTimescale(timeScale);
    // Counts in real time: 1.2 scaled seconds at a scale of 0.3 would last 4 seconds.
    co_await RealSeconds(slowMotionSeconds);
    time.SetTargetTimescale(1);
    if (room && !room->IsCompleted()) { // the boss's helpers are still alive
        // The room is tested again in each frame, since it can disappear during the wait.
        while (room && !room->IsCompleted())
            co_await NextFrame();
        if (auto* light = Get<Light>())
            light->LightUp();
    }
    for (int i = 0; i < GetTransform().ChildCount(); i++) {
        GetTransform().Child(i)->GetObject().SetActive(true);
        co_await Seconds(candleInterval);
    }
}

void CVictorySequence::OnDestroy() {
    // Covers an instance that is destroyed during the slow motion, before Play has reset the
    // scale.
    if (!CBaseGame::IsNull())
        CBaseGame::Instance()->TimeHandler().SetTargetTimescale(1);
}
