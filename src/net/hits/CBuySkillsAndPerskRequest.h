/*
 * Defines the message pair for buying skills and perks together. One request carries both lists,
 * and the response returns records for both kinds, along with a soft currency value and the last
 * energy tick.
 */
#pragma once
#include "data/ids/EPerkId.h"
#include "data/ids/ESkillId.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/STransportPerk.h"
#include "net/records/STransportSkill.h"
#include "net/wire/CHitBase.h"

class CBuySkillsAndPerskRequest final : public CHitRequestTokenBased {
    DESCRIBED(CBuySkillsAndPerskRequest)

public:
    CBuySkillsAndPerskRequest() : CHitRequestTokenBased(EHit::BuySkillsAndPerskRequest) {}
    /* Both vectors are moved into the message. For a purchase of one kind only, pass an empty
       vector for the other, as the two lists are independent. */
    CBuySkillsAndPerskRequest(std::vector<ESkillId> newSkills, std::vector<EPerkId> newPerks)
        : CBuySkillsAndPerskRequest() {
        skills = std::move(newSkills);
        perks = std::move(newPerks);
    }

    std::vector<ESkillId> skills;
    std::vector<EPerkId> perks;
};

class CBuySkillsAndPerskResponse final : public CHitResponseBase {
    DESCRIBED(CBuySkillsAndPerskResponse)

public:
    CBuySkillsAndPerskResponse() : CHitResponseBase(EHit::BuySkillsAndPerskResponse) {}

    std::vector<STransportPerk> perks;
    std::vector<STransportSkill> skills;
    int actualSoftCrrency = 0;
    std::optional<CTransportAnalyticsData> analyticsData;
    int64_t lastEnergyTickTime = 0;
};
