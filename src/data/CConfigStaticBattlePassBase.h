#pragma once
#include "data/ids/ERewardId.h"
#include "platform/core/Enum.h"
#include <optional>
#include <vector>

// The tiers of a season, each with a free and a premium reward, and the extra rewards behind the last tier.
class CConfigStaticBattlePassBase {
public:
    INNER_ENUM(ESpecialBattlePassReward, int32_t, None = 0, Weapon = 1, Armor = 2, Others = 3)

    struct CSpecialBattlePassReward {
        ESpecialBattlePassReward id; // category of the item
        int value;                   // number of parts
    };
    // A reward of a tier: fixed, or an item that the server selects.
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

    std::vector<CBattlePassConfig> battlePassConfigs; // the game server refers to them by index
    std::vector<ERewardId> extraRewards;
};
