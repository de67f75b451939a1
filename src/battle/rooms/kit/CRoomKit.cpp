/*
 * Checks a chapter's fights against each other and against the wanted strength, then builds its
 * rooms in the order of their numbers. OnBuild collects the rows, reports faults in the fights,
 * and lets a RoomBuilder take fights for each fought room before it builds that room. Rooms with
 * the same layout share one set of fights, and the built rooms are finally examined together by
 * RoomWalk. When the authored list of single rooms is filled, the checks are left out and only
 * those rooms are built.
 */
#include "battle/rooms/kit/CRoomKit.h"
#include "battle/rooms/kit/CRoomFight.h"
#include "battle/rooms/kit/CRoomRow.h"
#include "battle/rooms/kit/FightMeasure.h"
#include "battle/rooms/kit/RoomBuilder.h"
#include "battle/rooms/kit/RoomWalk.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/ids/Flags.h"
#include "platform/content/BuildReport.h"
#include "platform/text/Format.h"

DESCRIBE(CRoomKit, Component)
    FIELDS(chapter, only)
END

template <class T> static std::vector<const T*> RowsOf(EChapterId chapter, BuildReport& report) {
    // The order matters to the callers: it decides where rooms stand and which fought room comes
    // first.
    std::vector<const T*> rows;
    for (const T* row : report.All<T>())
        if (row->chapter == chapter)
            rows.push_back(row);
    std::ranges::sort(rows, {}, &T::number);
    return rows;
}

// Chapter 1 and the arena events are balanced by hand.
static void CheckMeasure(const CRoomFight& fight, const std::set<EAiId>& shielded, BuildReport& report) {
    if (fight.chapter == EChapterId::Tutorial || fight.chapter == EChapterId::Chapter1 ||
        !Has(fight.arenaEvent, EArenaEvent::Standard))
        return;
    // Measured at the middle of the fight's rounds: 4 to 7 gives 5.5, so the sum is divided as a
    // float.
    float wanted = FightMeasure::Wanted(fight.chapter, static_cast<float>(fight.rounds[0] + fight.rounds[1]) / 2);
    if (float held = FightMeasure::Held(fight, shielded); FightMeasure::IsOff(held, wanted))
        report.Error(Format("{0} holds {1:0.0}, and {2:0.0} would be right", fight.Name(), held, wanted), &fight);
}

// The order of entries does not count. The sizes must be compared too, or a crowd would equal a
// larger one that contains it.
template <class K, class V> static bool IsSame(const OrderedMap<K, V>& one, const OrderedMap<K, V>& other) {
    return one.Size() == other.Size() && std::ranges::all_of(one, [&](const auto& entry) {
               const V* found = other.Find(entry.key);
               return found && *found == entry.value;
           });
}

// Refuses two fights with the same enemies in a chapter.
static void CheckTwins(const std::vector<const CRoomFight*>& fights, BuildReport& report) {
    // Each pair is looked at once, and the error goes to the later fight. Rounds are not compared,
    // so the same crowds are refused even far apart; the same enemies split differently among
    // feet, guns and roots pass.
    for (size_t i = 0; i < fights.size(); i++)
        for (size_t j = 0; j < i; j++)
            if (const CRoomFight& one = *fights[i], &other = *fights[j];
                one.arenaEvent == other.arenaEvent && IsSame(one.feet, other.feet) && IsSame(one.guns, other.guns) &&
                IsSame(one.roots, other.roots))
                report.Error(Format("{0} is the same fight as {1}", one.Name(), other.Name()), &one);
}

// Refuses fights that are much harder than others for the same rounds.
static void CheckCosts(const std::vector<const CRoomFight*>& fights, const std::set<EAiId>& shielded,
                       BuildReport& report) {
    const FightMeasure::Harms harms = FightMeasure::HarmOfKinds(report);
    // Runs parallel to the fights, by index. A fight with an unmeasured enemy has no cost and is
    // left out of the comparison.
    std::vector<std::optional<float>> costs;
    for (const CRoomFight* fight : fights)
        costs.push_back(FightMeasure::Cost(*fight, FightMeasure::Held(*fight, shielded), harms));
    for (size_t i = 0; i < fights.size(); i++)
        for (size_t j = 0; j < fights.size(); j++)
            if (fights[i]->IsInLineWith(*fights[j]) && costs[i] && costs[j] &&
                FightMeasure::IsDearer(*costs[i], *costs[j]))
                report.Error(Format("{0} costs {1:0.00} of a hero's health, and its neighbour {2} {3:0.00}",
                                    fights[i]->Name(), *costs[i], fights[j]->Name(), *costs[j]),
                             fights[i]);
}

// A chapter's new enemies must not all appear in its first rounds.
static void CheckNewcomers(const CConfigStaticChapterBase::CChapterData& chapter,
                           const std::vector<const CRoomFight*>& fights, BuildReport& report) {
    constexpr float early = 0.3f;
    const int last = FightMeasure::LastNewcomer(fights, chapter.id);
    // With 50 rooms, a last newcomer in round 14 is refused and one in round 16 passes. 0 means
    // that the chapter brings nobody new; a greater value also proves that there is a first fight
    // to report.
    if (last > 0 && static_cast<float>(last) < early * static_cast<float>(chapter[EArenaEvent::Standard]->roomsCount))
        report.Error(Format("All whom {0} brings are met by round {1}; one should wait further on", chapter.id, last),
                     fights.front());
}

// Index of the first room with the same layout. Players take a mirrored room for the same one.
static size_t PlanOf(const CRoomRow& row, const std::vector<const CRoomRow*>& rows) {
    // The row must itself be among the rows: it matches itself at the latest, so the index is
    // always valid. The mirror flag is left out of the comparison, so if row 3 mirrors row 0, both
    // get 0.
    auto first = std::ranges::find_if(rows, [&](const CRoomRow* other) {
        return other->depth == row.depth && other->ground == row.ground && IsSame(other->things, row.things) &&
               IsSame(other->traps, row.traps) && IsSame(other->customs, row.customs);
    });
    return static_cast<size_t>(first - rows.begin());
}

void CRoomKit::OnBuild(BuildReport& report) {
    std::vector<const CRoomFight*> fights = RowsOf<CRoomFight>(chapter, report);
    auto* data = CConfigGameValues::chapters()[chapter];
    // A partial build for tests skips the checks, but still needs the fights loaded above for its
    // rooms.
    if (only.empty()) {
        const std::set<EAiId> shielded = FightMeasure::Shielded(report);
        for (const CRoomFight* fight : fights)
            CheckMeasure(*fight, shielded, report);
        CheckTwins(fights, report);
        CheckCosts(fights, shielded, report);
        if (data && chapter != EChapterId::Tutorial)
            CheckNewcomers(*data, fights, report);
    }
    std::vector<const CRoomRow*> rows;
    for (auto& row : only)
        rows.push_back(row.Get());
    if (only.empty())
        rows = RowsOf<CRoomRow>(chapter, report);
    std::vector<RoomWalk::Room> walked;
    std::map<size_t, std::set<const CRoomFight*>> met; // fights in rooms with the same layout
    // Next free spot in the row of rooms, along x.
    float place = 0;
    int fought = 0;
    for (const CRoomRow* row : rows) {
        Vec2 at = row->place.value_or(Vec2{place, 0});
        RoomBuilder builder(*row, GetObject(), {at.x, 0, at.y}, report);
        // Moves on even if the room has a place of its own, which leaves a gap: if the second of
        // three rooms is placed elsewhere, the third still stands at 120.
        place += roomDistance;
        const size_t plan = PlanOf(*row, rows);
        // Fights must be taken before Build. The counter advances only for fought rooms, so quiet
        // rooms between them use up no number. The set belongs to the layout, so a room and its
        // mirror get the same one.
        if (builder.IsFought())
            builder.TakeFights(fights, fought++, met[plan], only.empty() ? data : nullptr);
        walked.push_back(builder.Build());
        walked.back().plan = plan;
    }
    // Judges the chapter as a whole, so it needs the full set of rooms and the chapter's data.
    if (data && only.empty())
        for (const std::string& fault : RoomWalk::Faults(*data, walked))
            // A missing room would be added after the last row.
            report.Error(fault, rows.empty() ? static_cast<Object*>(this) : rows.back());
}
