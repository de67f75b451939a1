#pragma once
#include "data/ids/ERewardId.h"
#include "platform/core/Enum.h"
#include <optional>
#include <vector>

// A season's track of tiers, each with a free and a premium reward, and what comes after the last one.
class CConfigStaticBattlePassBase {
public:
    INNER_ENUM(ESpecialBattlePassReward, int32_t, None = 0, Weapon = 1, Armor = 2, Others = 3)

    struct CSpecialBattlePassReward {
        ESpecialBattlePassReward id; // what kind of item
        int value;                   // how much of it
    };
    // One tier on one of the two tracks: plain rewards or a special one.
    struct CBattlePassItem {
        std::vector<ERewardId> rewards;
        std::optional<CSpecialBattlePassReward> specialReward;
        bool canBeDoubled = false;
    };
    struct CBattlePassConfig {
        void AddItem(CBattlePassItem item, bool isFree);
        void AddItemSpecial(ESpecialBattlePassReward currentUsing, int quantity, bool isFree);

        std::vector<CBattlePassItem> freeRewards;
        std::vector<CBattlePassItem> premiumRewards;
    };

    const CBattlePassConfig* GetConfig(int index) const;
    void AddBattlePass(CBattlePassConfig battlePass);
    void AddExtraReward(ERewardId reward);
    void ValidateBattlePasses() const;

    std::vector<CBattlePassConfig> battlePassConfigs; // the game server names one by its place here
    std::vector<ERewardId> extraRewards;
};
