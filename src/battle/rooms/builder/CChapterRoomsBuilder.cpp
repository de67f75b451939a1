/*
 * Turns the tables of a chapter into rooms and reports what is wrong with them as build errors,
 * without stopping at the first. OnBuild checks the fights by themselves, then builds the rooms in
 * the order of their rows and assigns fights on the way, and finally checks the finished sequence.
 * Rooms with the same layout share an entry in `met`, through which the fights already used there
 * are known. If `only` is filled, the checks of the chapter as a whole are left out, because a few
 * rooms can't meet them.
 */
#include "battle/rooms/builder/CChapterRoomsBuilder.h"
#include "battle/rooms/builder/CRoomDefinition.h"
#include "battle/rooms/builder/CRoomFight.h"
#include "battle/rooms/builder/ChapterCheck.h"
#include "battle/rooms/builder/FightDifficulty.h"
#include "battle/rooms/builder/RoomBuilder.h"
#include "battle/rooms/builder/RoomVariety.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/ids/Flags.h"
#include "platform/content/BuildContext.h"
#include "platform/text/Format.h"

DESCRIBE(CChapterRoomsBuilder, Component)
    FIELDS(chapter, only)
END

template <class T> static std::vector<const T*> RowsOf(EChapterId chapter, BuildContext& context) {
    std::vector<const T*> rows;
    for (const T* row : context.All<T>())
        if (row->chapter == chapter)
            rows.push_back(row);
    // Makes the result depend on the authored numbers and not on the order in which the context
    // lists the records.
    std::ranges::sort(rows, {}, &T::number);
    return rows;
}

// Chapter 1 and the arena events are balanced by hand.
static void CheckStrength(const CRoomFight& fight, const std::set<EAiId>& shielded, BuildContext& context) {
    if (fight.chapter == EChapterId::Tutorial || fight.chapter == EChapterId::Chapter1 ||
        !Has(fight.Events(), EArenaEvent::Standard))
        return;
    // The target is that of the middle of the fight's range: rounds 3 to 8 are judged at 5.5. The
    // cast before the division keeps the half.
    float target =
        FightDifficulty::TargetStrength(fight.chapter, static_cast<float>(fight.rounds[0] + fight.rounds[1]) / 2);
    if (float strength = FightDifficulty::Strength(fight, shielded); FightDifficulty::IsOffTarget(strength, target))
        context.Error(Format("{0} is as strong as {1:0.0} ZombieNormal, but should be as strong as {2:0.0}",
                             fight.Name(), strength, target),
                      &fight);
}

// With equal sizes, finding each entry of one map in the other is enough. The order of the keys
// doesn't matter, but the order inside a value, such as a list of positions, does.
template <class K, class V> static bool IsSame(const OrderedMap<K, V>& one, const OrderedMap<K, V>& other) {
    return one.Size() == other.Size() && std::ranges::all_of(one, [&](const auto& entry) {
               const V* found = other.Find(entry.key);
               return found && *found == entry.value;
           });
}

// Refuses two fights with the same enemies in a chapter.
static void CheckDuplicates(const std::vector<const CRoomFight*>& fights, BuildContext& context) {
    // As j stays below i, each pair is compared once and the error is attached to the later fight.
    // Rounds aren't compared, so the same enemies in other rounds are refused too.
    for (size_t i = 0; i < fights.size(); i++)
        for (size_t j = 0; j < i; j++)
            if (const CRoomFight& one = *fights[i], &other = *fights[j];
                one.Events() == other.Events() && IsSame(one.walkers, other.walkers) &&
                IsSame(one.shooters, other.shooters) && IsSame(one.immobile, other.immobile))
                context.Error(Format("{0} is the same fight as {1}", one.Name(), other.Name()), &one);
}

// Refuses fights that are much harder than others for the same rounds.
static void CheckCosts(const std::vector<const CRoomFight*>& fights, const std::set<EAiId>& shielded,
                       BuildContext& context) {
    const FightDifficulty::DamageRates damageRates = FightDifficulty::EnemyDamageRates(context);
    // Runs parallel to `fights`. A fight without a cost keeps an empty entry, so that the indices
    // still match, and takes no part in the comparison.
    std::vector<std::optional<float>> costs;
    for (const CRoomFight* fight : fights)
        costs.push_back(FightDifficulty::Cost(*fight, FightDifficulty::Strength(*fight, shielded), damageRates));
    // Tries both orders of a pair, because the comparison has a direction: only the more expensive
    // fight gets the error.
    for (size_t i = 0; i < fights.size(); i++)
        for (size_t j = 0; j < fights.size(); j++)
            if (fights[i]->HasSameRounds(*fights[j]) && costs[i] && costs[j] &&
                FightDifficulty::CostsMuchMore(*costs[i], *costs[j]))
                context.Error(
                    Format("{0} costs {1:0.00} of the hero's health, but {2} for the same rounds only {3:0.00}",
                           fights[i]->Name(), *costs[i], fights[j]->Name(), *costs[j]),
                    fights[i]);
}

// A chapter's new enemies must not all appear in its first rounds.
static void CheckNewEnemies(const CConfigStaticChapterBase::CChapterData& chapter,
                            const std::vector<const CRoomFight*>& fights, BuildContext& context) {
    constexpr float early = 0.3f;
    // A result of 0 skips the check. With 50 rooms, a last new enemy in round 14 is refused, while
    // round 16 is late enough.
    const int last = FightDifficulty::LastNewEnemyRound(fights, chapter.id);
    if (last > 0 && static_cast<float>(last) < early * static_cast<float>(chapter[EArenaEvent::Standard]->roomsCount))
        context.Error(
            Format("All new enemies of {0} appear by round {1}; at least one should appear later", chapter.id, last),
            fights.front());
}

// Index of the first room with the same layout. Players take a mirrored room for the same one.
static size_t PlanOf(const CRoomDefinition& row, const std::vector<const CRoomDefinition*>& rows) {
    // `row` must be one of `rows`: then the search ends at the row itself at the latest, and the
    // index is valid. If rows 1 and 4 have the same layout, both get 1. Differences in creatures,
    // lighting or enemy positions don't make another layout.
    auto first = std::ranges::find_if(rows, [&](const CRoomDefinition* other) {
        return other->depth == row.depth && other->ground == row.ground && IsSame(other->obstacles, row.obstacles) &&
               IsSame(other->traps, row.traps) && IsSame(other->customs, row.customs);
    });
    return static_cast<size_t>(first - rows.begin());
}

void CChapterRoomsBuilder::OnBuild(BuildContext& context) {
    std::vector<const CRoomFight*> fights = RowsOf<CRoomFight>(chapter, context);
    // Null if the chapter has no game values; the checks that need them are then skipped, but the
    // rooms are still built.
    auto* data = CConfigGameValues::chapters()[chapter];
    if (only.empty()) {
        const std::set<EAiId> shielded = FightDifficulty::Shielded(context);
        for (const CRoomFight* fight : fights)
            CheckStrength(*fight, shielded, context);
        CheckDuplicates(fights, context);
        CheckCosts(fights, shielded, context);
        if (data && chapter != EChapterId::Tutorial)
            CheckNewEnemies(*data, fights, context);
    }
    std::vector<const CRoomDefinition*> rows;
    for (auto& row : only)
        rows.push_back(row.Get());
    if (only.empty())
        rows = RowsOf<CRoomDefinition>(chapter, context);
    std::vector<ChapterCheck::Room> walked;
    std::map<size_t, std::set<const CRoomFight*>> met; // fights in rooms with the same layout
    float nextX = 0;
    int fought = 0;
    for (const CRoomDefinition* row : rows) {
        Vec2 at = row->position.value_or(Vec2{nextX, 0});
        RoomBuilder builder(*row, GetObject(), {at.x, 0, at.y}, context);
        // Advances for rows with a position of their own, too, so a row without one stands at 60
        // times its index: the third row is at 120.
        nextX += roomDistance;
        const size_t plan = PlanOf(*row, rows);
        // `fought` counts only rooms with a fight, so rooms without one leave no gap in the
        // numbers passed on. The check for unused fights after the loop reads `met`, so it has to
        // hold every fight that was given to a room.
        if (builder.IsFought())
            builder.AssignFights(fights, fought++, met[plan], only.empty() ? data : nullptr);
        walked.push_back(builder.Build());
        walked.back().plan = plan;
    }
    if (!data || !only.empty())
        return;
    for (const CRoomFight* fight : fights)
        if (std::ranges::none_of(met, [&](const auto& plan) { return plan.second.contains(fight); }))
            context.Error(Format("No room takes {0}: too few rooms have fights in rounds {1} to {2}", fight->Name(),
                                 fight->rounds[0], fight->rounds[1]),
                          fight);
    // Variety is judged only when this first check finds nothing, so its errors can show up after
    // the others have been solved.
    std::vector<std::string> problems = ChapterCheck::FindProblems(*data, walked);
    if (problems.empty() && chapter != EChapterId::Tutorial)
        problems = RoomVariety::FindProblems(*data, walked);
    for (const std::string& problem : problems)
        // A missing room would be added after the last row.
        context.Error(problem, rows.empty() ? static_cast<Object*>(this) : rows.back());
}
