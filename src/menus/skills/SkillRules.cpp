/*
 * Answers whether a skill or perk can be bought now, by comparing the account with the
 * configuration tables. The checks run in a fixed order and return the first refusal that applies,
 * which TextKey turns into the key of a message. Nothing is stored or changed here, so callers can
 * ask again after any purchase.
 */
#include "menus/skills/SkillRules.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticPerks.h"
#include "data/CConfigStaticSkills.h"
#include "data/CResources.h"
#include "data/TutorialSteps.h"
#include "data/records/CConfigPerk.h"
#include <algorithm>

using ERefusal = SkillRules::ERefusal;

// Either condition is enough, so a player of level 2 gets in even if the tutorial phase isn't
// completed.
bool SkillRules::AreUnlocked() {
    return HasCompleted(Account().tutorialState, ETutorialState::MenuSkillPhaseCompleted) ||
           Account().playerLevel >= unlockLevel;
}

int SkillRules::SilverFor(int level) {
    // Depends on the tutorial state alone: while it lasts, any level passed in costs no silver.
    const bool isFree = Account().tutorialState == ETutorialState::MenuEquipPhaseCompleted;
    return isFree ? 0 : CConfigGameValues::skills().GetSkillPrice(level).softCurrencyCost;
}

// The limits come before the prices, so that level + 1 is still below the table's maximum when its
// price is looked up. For a skill that isn't learned, -1 + 1 asks for the price of level 0.
ERefusal SkillRules::CheckSkill(ESkillId id, int level) {
    const CConfigStaticSkills& table = CConfigGameValues::skills();
    const CLocalUserInfo& account = Account();
    if (level >= table.GetMaxLevelTotal())
        return ERefusal::MaxedOut;
    // The cap for the player's present level, which can rise later, unlike the total above. If it
    // is 5, a skill at level 4 may be bought once more, and at 5 it is refused.
    if (level >= table.GetMaxLevelByPlayerLevel(account.GetRealLevel()))
        return ERefusal::AtLimit;
    if (account.GetRealLevel() < table[id].minimumLevel)
        return ERefusal::LevelTooLow;
    return account.Silver() < SilverFor(level + 1)                                      ? ERefusal::NotEnoughSilver
           : account.FreeSkillPoints() < table.GetSkillPrice(level + 1).skillPointsCost ? ERefusal::NotEnoughSkillPoints
                                                                                        : ERefusal::None;
}

int SkillRules::LevelThatOpens(ESkillId id, int level) {
    const CConfigStaticSkills& table = CConfigGameValues::skills();
    const int own = Account().GetRealLevel();
    // A skill at its cap waits for the next threshold of the player's level; otherwise its own
    // minimum level is what counts.
    return level >= table.GetMaxLevelByPlayerLevel(own) ? table.GetNextLevelThreshold(own) : table[id].minimumLevel;
}

bool SkillRules::AreRequirementsMet(EPerkId id) {
    const CConfigPerk* perk = CResources::GetPerkConfig(id);
    // A perk without a configuration or with an empty list of requirements counts as met.
    return !perk || std::ranges::all_of(perk->Requirements, [](EPerkId one) { return Account().HasPerk(one); });
}

ERefusal SkillRules::CheckPerk(EPerkId id) {
    const CLocalUserInfo& account = Account();
    const auto& perk = CConfigGameValues::perks()[id];
    return account.FreePerkPoints() < perk.Price              ? ERefusal::NotEnoughPerkPoints
           : account.GetRealLevel() < perk.MinimumPlayerLevel ? ERefusal::LevelTooLow
           : !AreRequirementsMet(id)                          ? ERefusal::RequirementsNotMet
           : account.HasPerk(id)                              ? ERefusal::AlreadyBought
                                                              : ERefusal::None;
}

const char* SkillRules::TextKey(ERefusal refusal) {
    switch (refusal) {
    case ERefusal::None:
        return "";
    case ERefusal::MaxedOut:
    // Both limits share one message, although AtLimit can end when the player's level rises.
    case ERefusal::AtLimit:
        return "Menu.Skills.Tooltip.MaxedOut";
    case ERefusal::LevelTooLow:
        return "Menu.Skills.Tooltip.LevelTooLow";
    case ERefusal::NotEnoughSilver:
        return "Menu.Skills.Tooltip.NotEnoughSilver";
    case ERefusal::NotEnoughSkillPoints:
        return "Menu.Skills.Tooltip.NotEnoughSkillPoints";
    case ERefusal::NotEnoughPerkPoints:
        return "Menu.Skills.Tooltip.NotEnoughPerkPoints";
    case ERefusal::RequirementsNotMet:
        return "Menu.Skills.Tooltip.RequirementsNotMet";
    case ERefusal::AlreadyBought:
        return "Menu.Skills.Tooltip.AlreadyBought";
    }
    // Reached only by a value outside the enum.
    return "";
}
