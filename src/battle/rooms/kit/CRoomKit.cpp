#include "battle/rooms/kit/CRoomKit.h"
#include "battle/rooms/kit/CRoomFight.h"
#include "battle/rooms/kit/CRoomRow.h"
#include "battle/rooms/kit/RoomBuilder.h"
#include "battle/rooms/kit/RoomWalk.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "platform/content/BuildReport.h"

DESCRIBE(CRoomKit, Component)
    FIELDS(chapter, only)
END

template <class T> static std::vector<const T*> RowsOf(EChapterId chapter, BuildReport& report) {
    std::vector<const T*> rows;
    for (const T* row : report.All<T>())
        if (row->chapter == chapter)
            rows.push_back(row);
    std::ranges::sort(rows, {}, &T::number);
    return rows;
}

void CRoomKit::OnBuild(BuildReport& report) {
    std::vector<const CRoomFight*> fights = RowsOf<CRoomFight>(chapter, report);
    std::vector<const CRoomRow*> rows;
    for (auto& row : only)
        rows.push_back(row.Get());
    if (only.empty())
        rows = RowsOf<CRoomRow>(chapter, report);
    std::vector<RoomWalk::Room> walked;
    float place = 0;
    int fought = 0;
    for (const CRoomRow* row : rows) {
        Vec2 at = row->place.value_or(Vec2{place, 0});
        RoomBuilder builder(*row, GetObject(), {at.x, 0, at.y}, report);
        place += roomDistance;
        if (builder.IsFought())
            builder.TakeFights(fights, fought++);
        walked.push_back(builder.Build());
    }
    auto* data = CConfigGameValues::chapters()[chapter];
    if (data && only.empty())
        for (const std::string& fault : RoomWalk::Faults(*data, walked))
            report.Error(fault, this);
}
