/*
 * Turns an authored description into the state of a server account. Fill writes the plain values
 * first, then gives items and champions by reached chapter, then the individually listed ones, and
 * finally fills the equipment slots. Later steps build on or override earlier ones, so their order
 * matters.
 */
#include "tests/content/account/CDemoAccount.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticItem.h"
#include "data/ids/EItemId.h"
#include "server/CAccount.h"
#include <algorithm>

DESCRIBE(CDemoAccount, Record)
    FIELDS(playerName, level, experience, gold, silver, holyWater, wheelSpins, skillPoints, perkPoints, scrap, trophies,
           games, chapter, rooms, tutorialState, itemLevel, championLevel, items, champions, worn, skills, perks)
END

void CDemoAccount::Fill(CAccount& account) const {
    CTransportUserInfo& info = account.info;
    info.name = playerName;
    info.privacyPolicyStatus = EPrivacyConsentStatus::Accepted;
    info.level = info.lastSeenlevel = level;
    info.xpOnCurrentLevel = experience;
    // A negative amount keeps what the account already has; 0 really empties it.
    if (gold >= 0)
        info.actualHardCurrency = gold;
    if (silver >= 0)
        info.actualSoftCurrency = silver;
    info.holyWater = holyWater;
    info.remainingLuckyWheelSpins = wheelSpins;
    info.freeSkillPoints = skillPoints;
    info.freePerkPoints = perkPoints;
    info.scrap = scrap;
    info.trophies = trophies;
    info.playedGamesCount = games;
    // Progress is in place before the HasReached checks below, which decide what is given for each
    // chapter.
    info.playerProgress = {chapter, chapter, rooms};
    account.Advance(tutorialState);
    info.skills = skills;
    info.perks = perks;

    // The level is capped per item: 50 becomes 20 for an item whose maximum is 20.
    if (itemLevel >= 0)
        for (EItemId id : CConfigGameValues::items().allItemIds)
            if (account.HasReached(CConfigGameValues::items()[id]->unlockChapter))
                account.OwnItem(id).level = std::min(itemLevel, CConfigGameValues::items().GetMaxLevelItem(id));
    // A listed item replaces the whole entry, so it wins over the common level.
    for (const STransportItem& item : items)
        account.OwnItem(item.id) = item;
    // Adds the champion just once, then sets the level, so a listed champion can override the
    // common one.
    auto own = [&](EChampionId id, int itsLevel) {
        if (!account.HasChampion(id))
            info.champions.push_back({id, 0});
        account.FindChampion(id)->level = itsLevel;
    };
    if (championLevel >= 0)
        for (const CChampionData* champion : CConfigGameValues::champions().allChampions())
            if (account.HasReached(champion->unlockChapter))
                own(champion->id, championLevel);
    for (const STransportChampion& champion : champions)
        own(champion.id, champion.level);
    // Slots come last because what they hold must be owned first; a wish that CanHold rejects is
    // skipped.
    for (const STransportSlotInfo& wish : worn)
        if (account.CanHold(wish.id, wish.itemId))
            std::ranges::find(info.inventorySlots, wish.id, &STransportSlotInfo::id)->itemId = wish.itemId;
}
