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

// What an account owns at the start of a demonstration. Everything not set is as in a new account.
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
    int rooms = 0; // cleared in the current chapter
    ETutorialState tutorialState = ETutorialState::None;
    int itemLevel = -1;     // level of all items of the reached chapters; below 0: only the listed items
    int championLevel = -1; // the same for champions
    std::vector<STransportItem> items;
    std::vector<STransportChampion> champions;
    std::vector<STransportSlotInfo> worn;
    std::vector<STransportSkill> skills;
    std::vector<STransportPerk> perks;
};
