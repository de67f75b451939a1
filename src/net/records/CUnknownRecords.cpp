/*
 * Keeps an account usable by this build: ids without a configuration are taken out of the user
 * info and held in this record until a build knows them. Items and champions go through one
 * template; then slots, the selected champion, deals and chapter progress are repaired. Items must
 * be sorted before the slots, because the search for a replacement gun reads the configuration of
 * the owned items.
 */
#include "net/records/CUnknownRecords.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticItem.h"
#include "data/ids/EItemId.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/core/Log.h"
#include "platform/text/Text.h"
#include <algorithm>

DESCRIBE(CUnknownRecords)
    FIELDS(items, champions, progress)
END

static bool IsKnown(EItemId id) { return CConfigGameValues::items()[id] != nullptr; }
static bool IsKnown(EChampionId id) { return CConfigGameValues::champions()[id] != nullptr; }

static void NoteUnknown(const char* kind, auto id) {
    Log::Warning("The account contains an unknown " + std::string(kind) +
                 ", which is ignored: " + ToText(static_cast<int>(id)));
}

// Newly known entries are copied to back and leave unknown before the newly unknown ones enter it.
// With owned {A, X} and unknown {B}, where only X is unknown to this build, the result is owned
// {A, B} and unknown {X}.
template <class T> static void Sort(std::vector<T>& owned, std::vector<T>& unknown, const char* kind) {
    auto isKnown = [](const T& record) { return IsKnown(record.id); };
    auto isUnknown = [](const T& record) { return !IsKnown(record.id); };
    std::vector<T> back;
    std::ranges::copy_if(unknown, std::back_inserter(back), isKnown);
    std::erase_if(unknown, isKnown);
    std::ranges::copy_if(owned, std::back_inserter(unknown), isUnknown);
    for (const T& record : owned)
        if (isUnknown(record))
            NoteUnknown(kind, record.id);
    std::erase_if(owned, isUnknown);
    owned.insert(owned.end(), back.begin(), back.end());
}

// The gun slot must never be empty.
static EItemId FirstGun(const CTransportUserInfo& info) {
    // The configuration is dereferenced without a check, so unknown items must have left
    // info.items already.
    auto gun = std::ranges::find_if(info.items, [](const STransportItem& item) {
        return CConfigGameValues::items()[item.id]->type == EItemType::Weapon;
    });
    return gun == info.items.end() ? EItemId::None : gun->id;
}

void CUnknownRecords::Sort(CTransportUserInfo& info) {
    ::Sort(info.items, items, "item");
    ::Sort(info.champions, champions, "champion");
    for (STransportSlotInfo& slot : info.inventorySlots)
        if (slot.itemId != EItemId::None && !IsKnown(slot.itemId))
            slot.itemId = slot.id == EEquipmentSlotId::Gun ? FirstGun(info) : EItemId::None;
    if (!IsKnown(info.selectedChampion) && !info.champions.empty())
        info.selectedChampion = info.champions.front().id;

    // Deals are identified by their position, so one unknown deal invalidates all.
    for (const CTransportDailyDeal& deal : info.dailyDeals.deals)
        if (auto unknown = std::ranges::find_if(deal.items, [](const auto& item) { return !IsKnown(item.id); });
            unknown != deal.items.end()) {
            // Logged before clearing, because unknown points into the deals. The loop must also
            // end after the clearing, which invalidates its iterators.
            NoteUnknown("item in a deal", unknown->id);
            info.dailyDeals.deals.clear();
            break;
        }

    const auto& chapters = CConfigGameValues::chapters();
    CTransportPlayerProgress& reached = info.playerProgress;
    if (reached.maxUnlockedChapter == EChapterId::None) // the first chapter is always unlocked
        reached.maxUnlockedChapter = std::max(reached.maxSeenChapter, EChapterId::Chapter1);
    if (!chapters[reached.maxUnlockedChapter]) {
        NoteUnknown("chapter", reached.maxUnlockedChapter);
        const auto& last = *chapters.GetMaxChapter();
        // The real progress is parked whole, and the account continues with the last known
        // chapter, all of its rooms counted as completed.
        progress = std::exchange(reached, {last.id, last.id, last[EArenaEvent::Standard]->roomsCount});
    } else if (progress && chapters[progress->maxUnlockedChapter]) {
        // Parked progress replaces the current one as soon as its chapter is known. The exchange
        // empties progress, so it is restored only once.
        reached = *std::exchange(progress, std::nullopt);
    }
}
