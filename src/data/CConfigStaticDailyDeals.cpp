/*
 * Fills the tables of the daily deals: the chapter that unlocks each slot, the rarities offered in
 * each chapter, and the price and compensation for each rarity. The constructor copies the
 * constant tables below into the maps of the base class through its setters or directly. Nothing
 * is calculated, so a change to the deals is a change to these tables.
 */
#include "data/CConfigStaticDailyDeals.h"
#include "data/Rows.h"
#include "data/ids/EChapterId.h"

namespace {
// The rarities in slots 2 to 7, for each chapter.
constexpr auto offers = [] {
    // Short names, local to this lambda, keep the table readable.
    constexpr ERarity C = ERarity::Common, U = ERarity::Uncommon, R = ERarity::Rare, E = ERarity::Epic,
                      L = ERarity::Legendary;
    // The position of a row is its chapter, so a row inserted in the middle shifts all later
    // chapters.
    return std::to_array<CDailyDealsInChapter>({
        {C, C, C, C, C, C},
        {C, C, C, C, C, C},
        {C, C, C, U, U, U},
        {C, C, U, U, U, U},
        {U, U, U, U, R, R},
        {U, U, U, R, R, R},
        {U, U, R, R, R, E},
        {R, R, R, R, R, E},
        {R, R, R, R, E, E},
        {R, R, R, R, E, E},
        {R, R, R, R, E, E},
        {R, R, R, R, E, L},
    });
}();

struct SPriceRow {
    ERarity rarity;
    CConfigStaticDailyDeals::SItemPrice price, compensation;
};
// Hard currency comes first in each pair: a Common item costs 1 hard or soft 2, and its
// compensation is 0 and 1.
constexpr SPriceRow prices[] = {
    {ERarity::Common, {1, 2}, {0, 1}},          {ERarity::Uncommon, {2, 8}, {0, 2}},
    {ERarity::Rare, {5, 30}, {0, 3}},           {ERarity::Epic, {20, 60}, {0, 4}},
    {ERarity::Legendary, {40, 120}, {0, 5}},    {ERarity::Mythic, {60, 240}, {0, 6}},
    {ERarity::Transcendent, {80, 480}, {0, 7}},
};
} // namespace

CConfigStaticDailyDeals::CConfigStaticDailyDeals() {
    for (auto slot : {EDailyDealSlot::Slot1, EDailyDealSlot::Slot2, EDailyDealSlot::Slot3, EDailyDealSlot::Slot4})
        SetDailyDealUnlockChapter(slot, EChapterId::Chapter1);
    SetDailyDealUnlockChapter(EDailyDealSlot::Slot5, EChapterId::Chapter2);
    SetDailyDealUnlockChapter(EDailyDealSlot::Slot6, EChapterId::Chapter3);
    SetDailyDealUnlockChapter(EDailyDealSlot::Slot7, EChapterId::Chapter5);

    // Incremented before use, so the first row goes to the chapter with the value 1 and the
    // twelfth to 12. A row also fills slots that are still locked: chapter 3 has a rarity for slot
    // 7, which opens in chapter 5.
    int chapter = 0;
    for (const CDailyDealsInChapter& deal : offers)
        SetDailyDealInChapter(static_cast<EChapterId>(++chapter), deal);

    for (const SPriceRow& row : prices) {
        itemPriceByRarity.Add(row.rarity, row.price);
        itemPriceCompensationByRarity.Add(row.rarity, row.compensation);
    }
}

EChapterId CConfigStaticDailyDealsBase::GetDailyDealSlotUnlockChapter(EDailyDealSlot slot) const {
    return RowOf("Daily deals", dailyDealSlotUnlockChapter, slot);
}

void CConfigStaticDailyDealsBase::SetDailyDealUnlockChapter(EDailyDealSlot slot, EChapterId chapter) {
    dailyDealSlotUnlockChapter.Add(slot, chapter);
}

void CConfigStaticDailyDealsBase::SetDailyDealInChapter(EChapterId chapter, CDailyDealsInChapter deal) {
    dailyDealInChapter.Add(chapter, deal);
}
