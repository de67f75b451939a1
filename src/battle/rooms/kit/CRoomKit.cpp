#include "battle/rooms/kit/CRoomKit.h"
#include "battle/rooms/kit/CRoomFight.h"
#include "battle/rooms/kit/CRoomRow.h"
#include "battle/rooms/kit/RoomBuilder.h"
#include "battle/rooms/kit/RoomWalk.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "platform/content/BuildReport.h"

DESCRIBE(CRoomKit, Component)
    FIELDS(chapter)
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
    std::vector<RoomWalk::Room> walked;
    int fought = 0;
    for (const CRoomRow* row : RowsOf<CRoomRow>(chapter, report)) {
        Vec3 place{roomDistance * static_cast<float>(row->number), 0, 0};
        RoomBuilder builder(*row, GetObject(), place, report);
        if (!row->feet.empty())
            builder.TakeFights(fights, fought++);
        walked.push_back(builder.Build());
    }
    if (auto* data = CConfigGameValues::chapters()[chapter])
        for (const std::string& fault : RoomWalk::Faults(*data, walked))
            report.Error(fault, this);
}
