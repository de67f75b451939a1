/*
 * Appends rewards to a pass and passes to the configuration, and looks passes up by index. Fixed
 * and special rewards both go through AddItem, which picks one of two lists, so a reward's
 * position in its list is its tier.
 */
#include "data/CConfigStaticBattlePassBase.h"
#include "data/CDebug.h"
#include "data/Rows.h"
#include "platform/text/Format.h"

void CConfigStaticBattlePassBase::CBattlePassConfig::AddItem(CBattlePassItem item, bool isFree) {
    (isFree ? freeRewards : premiumRewards).push_back(std::move(item));
}

// Leaves the list of fixed rewards empty and sets specialReward instead, so a reader of the item
// has to look at both. It can't be doubled.
void CConfigStaticBattlePassBase::CBattlePassConfig::AddItemSpecial(ESpecialBattlePassReward currentUsing, int quantity,
                                                                    bool isFree) {
    AddItem({{}, CSpecialBattlePassReward{currentUsing, quantity}, false}, isFree);
}

const CConfigStaticBattlePassBase::CBattlePassConfig* CConfigStaticBattlePassBase::GetConfig(int index) const {
    return EntryOrNone("Battle passes", battlePassConfigs, index);
}

// Appends, so the indexes of earlier passes stay the same.
void CConfigStaticBattlePassBase::AddBattlePass(CBattlePassConfig battlePass) {
    battlePassConfigs.push_back(std::move(battlePass));
}

void CConfigStaticBattlePassBase::AddExtraReward(ERewardId reward) { extraRewards.push_back(reward); }

void CConfigStaticBattlePassBase::ValidateBattlePasses() const {
    for (size_t i = 0; i < battlePassConfigs.size(); i++) {
        const CBattlePassConfig& pass = battlePassConfigs[i];
        if (pass.freeRewards.size() != pass.premiumRewards.size() && pass.premiumRewards.size() != 24)
            CDebug::LogError(Format("Battle pass na indexu {0} nema pozadovany pocet polozek", i));
    }
}
