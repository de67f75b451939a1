#include "battle/rooms/CLastWay.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "platform/content/Content.h"
#include "platform/scene/Transform.h"

DESCRIBE(CLastWay, CExtendedBehaviour)
    FIELDS(pace, breath, apart)
END

void CLastWay::OpenTo(Vec3 exit) {
    if (auto* way = Instantiate(Content::Load<CLastWay>("battle/last-way")))
        way->GetTransform().SetPosition(exit);
}

Routine CLastWay::Kindle() {
    CTimeHandler& time = CBaseGame::Instance()->TimeHandler();
    time.SetTargetTimescale(pace);
    co_await RealSeconds(breath);
    time.SetTargetTimescale(1);
    for (int i = 0; i < GetTransform().ChildCount(); i++) {
        GetTransform().Child(i)->GetObject().SetActive(true);
        co_await Seconds(apart);
    }
}

void CLastWay::OnDestroy() {
    if (!CBaseGame::IsNull())
        CBaseGame::Instance()->TimeHandler().SetTargetTimescale(1);
}
