#pragma once
#include "data/ids/EDailyDealSlot.h"
#include "data/ids/ERarity.h"
#include "platform/core/OrderedMap.h"

enum class EChapterId : int32_t;

// The rarities of the deals in slots 2 to 7 in a chapter.
struct CDailyDealsInChapter {
    ERarity secondOffer;
    ERarity thirthOffer;
    ERarity fourthOffer;
    ERarity fifthOffer;
    ERarity sixthOffer;
    ERarity sevenththOffer;
};

// The shop's daily deals: their slots, offers and prices.
class CConfigStaticDailyDealsBase {
public:
    struct SItemPrice {
        int hardCurrency;
        int softCurrency;
    };

    EChapterId GetDailyDealSlotUnlockChapter(EDailyDealSlot slot) const;

    void SetDailyDealUnlockChapter(EDailyDealSlot slot, EChapterId chapter);
    void SetDailyDealInChapter(EChapterId chapter, CDailyDealsInChapter deal);

    OrderedMap<EDailyDealSlot, EChapterId> dailyDealSlotUnlockChapter;
    OrderedMap<EChapterId, CDailyDealsInChapter> dailyDealInChapter;
    OrderedMap<ERarity, SItemPrice> itemPriceByRarity;
    OrderedMap<ERarity, SItemPrice> itemPriceCompensationByRarity;
};
