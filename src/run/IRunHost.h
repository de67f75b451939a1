/*
 * Lets a run read the chapter, skills, perks and room texts of its battle and report healing,
 * extra lives and new abilities to it, without depending on the class that implements this.
 */
#pragma once
#include "data/ids/EPerkId.h"
#include "data/ids/ESkillId.h"
#include <string>
#include <vector>

enum class EAbilityId : int32_t;
enum class EChapterId : int32_t;

// What a run needs of the battle.
class IRunHost {
public:
    virtual ~IRunHost() = default;
    virtual EChapterId ChapterId() const = 0;
    virtual std::vector<std::string> GetRoomsSaveData() const = 0;
    virtual void SetRoomsSaveData(const std::vector<std::string>& texts) = 0;
    virtual int GetSkillLevel(ESkillId skill) const = 0; // from 1; 0: not owned
    virtual bool HavePerk(EPerkId perk) const = 0;
    virtual void HealPlayer(int amount) = 0;
    virtual void OnExtraLiveUsed() = 0;
    virtual void OnAbilityAdded(EAbilityId ability) = 0;
};
