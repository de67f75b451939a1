/*
 * Holds the table of perks and copies it into the base class's map, with the perk id as key.
 */
#include "data/CConfigStaticPerks.h"

// The numbers are player level, price and value; a missing value is 0, as for StartingAbility.
// EnergySpeedBoost needs level 10 and costs 1 point, and Share turns its 20 into 0.2.
static constexpr CConfigStaticPerks::SStaticPerksData perkRows[] = {
    {EPerkId::StartingAbility, 4, 1},
    {EPerkId::GodsLove, 5, 1, 2},
    {EPerkId::GoodStudent, 5, 1, 1},
    {EPerkId::MoreEnergy1, 5, 1, 5},
    {EPerkId::EnergySpeedBoost, 10, 1, 20},
    {EPerkId::SecondAttachment, 10, 1},
    {EPerkId::MaximalPlayerInGameLevel, 15, 1, 11},
    {EPerkId::MoreEnergy2, 20, 1, 5},
    {EPerkId::StartingAbilityBonus, 30, 1, 4},
    {EPerkId::GoodBunch, 30, 1, 20},
    {EPerkId::Collector, 30, 1, 10},
    {EPerkId::SecondChance, 30, 1},
    {EPerkId::Marathon, 20, 1, 10},
    {EPerkId::WallStreetWolf, 20, 1, 40},
    {EPerkId::Businessman, 15, 1, 5},
    {EPerkId::Businessman2, 25, 1, 10},
    {EPerkId::NotEnoughBullets, 30, 1},
    {EPerkId::Baptism, 30, 2},
    {EPerkId::GoodShape, 20, 1, 15},
    {EPerkId::Revenge, 15, 1},
};

void CConfigStaticPerks::Init() {
    for (const SStaticPerksData& row : perkRows)
        allPerks.Add(row.perkId, row);
}
