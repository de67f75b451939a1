/*
 * Slows down time for a moment, waits until the hall is completed, and then activates the children
 * of this object one after another. OpenIn() places an instance at the exit of the hall, and its
 * start runs Kindle(), which does the rest.
 */
#include "battle/rooms/CLastWay.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/rooms/CRoomPoint.h"
#include "platform/content/Content.h"
#include "platform/render/Figure.h"
#include "platform/render/Light.h"
#include "platform/scene/Transform.h"

DESCRIBE(CLastWay, CExtendedBehaviour)
    FIELDS(pace, breath, apart)
END

static CLastWay* Template() { return Content::Load<CLastWay>("battle/last-way"); }

void CLastWay::Prepare() {
    if (const CLastWay* way = Template())
        Figure::Prepare(way->GetObject());
}

void CLastWay::OpenIn(CRoomControllerBase& hall) {
    auto* way = Instantiate(Template());
    if (!way)
        return;
    way->hall = &hall;
    way->GetTransform().SetPosition(hall.Exit()->Position());
}

Routine CLastWay::Kindle() {
    CTimeHandler& time = CBaseGame::Instance()->TimeHandler();
    time.SetTargetTimescale(pace);
    // Real time, because at a pace of 0.3 a scaled wait of 1.2 seconds would last 4.
    co_await RealSeconds(breath);
    time.SetTargetTimescale(1);
    if (hall && !hall->IsCompleted()) { // the boss's helpers are still alive
        // The hall is checked again after each frame, because it may be destroyed during the wait.
        while (hall && !hall->IsCompleted())
            co_await NextFrame();
        if (auto* light = Get<Light>())
            light->Kindle();
    }
    for (int i = 0; i < GetTransform().ChildCount(); i++) {
        GetTransform().Child(i)->GetObject().SetActive(true);
        co_await Seconds(apart);
    }
}

void CLastWay::OnDestroy() {
    // If this is destroyed during the slow motion, Kindle() doesn't get to restore the speed, and
    // the game would stay slow.
    if (!CBaseGame::IsNull())
        CBaseGame::Instance()->TimeHandler().SetTargetTimescale(1);
}
