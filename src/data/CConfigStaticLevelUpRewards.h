#pragma once

// What an account gets for each new level.
struct CConfigStaticLevelUpRewards {
    int skillPointsPerLevelUp = 3;
    int goldCoinsPerLevelUp = 10;
    int energyPerLevelUp = 5;
    int levelsPerPerkPoint = 5;
};
