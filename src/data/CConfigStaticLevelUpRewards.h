#pragma once

// Rewards for each new account level.
struct CConfigStaticLevelUpRewards {
    int skillPointsPerLevelUp = 3;
    int goldCoinsPerLevelUp = 10;
    int energyPerLevelUp = 5;
    int levelsPerPerkPoint = 5;
};
