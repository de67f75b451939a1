#pragma once
#include "data/ids/EChapterId.h"
#include "data/ids/ETutorialState.h"
#include "net/records/STransportChampion.h"
#include "net/records/STransportItem.h"
#include "net/records/STransportPerk.h"
#include "net/records/STransportSkill.h"
#include "net/records/STransportSlotInfo.h"
#include "platform/content/Record.h"

struct CAccount;

// An evening in a player's life: what he has by then. What it leaves out is as with somebody new.
class CDemoAccount final : public Record {
    DESCRIBED(CDemoAccount)

public:
    void Fill(CAccount& account) const;

private:
    // authored
    std::string playerName = "Vale";
    int level = 1;
    int experience = 0;
    int gold = -1;
    int silver = -1;
    int holyWater = 0;
    int wheelSpins = 0;
    int skillPoints = 0;
    int perkPoints = 0;
    int scrap = 0;
    int trophies = 0;
    int games = 0;
    EChapterId chapter = EChapterId::Chapter1;
    int rooms = 0; // cleared in it
    ETutorialState lesson = ETutorialState::None;
    int gear = -1;    // the level of all that his chapters hold; below 0: only what is listed
    int hunters = -1; // the same for his hunters
    std::vector<STransportItem> items;
    std::vector<STransportChampion> champions;
    std::vector<STransportSlotInfo> worn;
    std::vector<STransportSkill> skills;
    std::vector<STransportPerk> perks;
};
