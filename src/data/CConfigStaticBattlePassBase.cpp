#include "data/CConfigStaticBattlePassBase.h"
#include "data/CDebug.h"
#include "data/Rows.h"
#include "platform/text/Format.h"

void CConfigStaticBattlePassBase::CBattlePassConfig::AddItem(CBattlePassItem pItem, bool pIsFree) {
    (pIsFree ? freeRewards : premiumRewards).push_back(std::move(pItem));
}

void CConfigStaticBattlePassBase::CBattlePassConfig::AddItemSpecial(ESpecialBattlePassReward pCurrentUsing,
                                                                    int pQuantity, bool pIsFree) {
    AddItem({{}, CSpecialBattlePassReward{pCurrentUsing, pQuantity}, false}, pIsFree);
}

const CConfigStaticBattlePassBase::CBattlePassConfig* CConfigStaticBattlePassBase::GetConfig(int pIndex) const {
    return EntryOrNone("Battle passes", battlePassConfigs, pIndex);
}

void CConfigStaticBattlePassBase::AddBattlePass(CBattlePassConfig pBattlePass) {
    battlePassConfigs.push_back(std::move(pBattlePass));
}

void CConfigStaticBattlePassBase::AddExtraReward(ERewardId pReward) { extraRewards.push_back(pReward); }

void CConfigStaticBattlePassBase::ValidateBattlePasses() const {
    for (size_t i = 0; i < battlePassConfigs.size(); i++) {
        const CBattlePassConfig& pass = battlePassConfigs[i];
        if (pass.freeRewards.size() != pass.premiumRewards.size() && pass.premiumRewards.size() != 24)
            CDebug::LogError(Format("Battle pass na indexu {0} nema pozadovany pocet polozek", i));
    }
}
