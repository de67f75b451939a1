// What a sheet says about a thing, as plain data.
#pragma once
#include "menus/gear/CItemDetailRow.h"
#include <array>
#include <cmath>
#include <string>
#include <vector>

class CConfigItemBase;

// One row: what it is now, what the next level adds, and its greatest.
struct SItemValue {
    CItemDetailRow::RowType type = CItemDetailRow::RowType::None;
    float current = 0, upgrade = NAN, max = NAN;
    bool hasPerk = false;
    EItemSpecialBonus bonus = EItemSpecialBonus::None; // in place of the type
    bool isBelowLine = false;                          // a line comes before it
};
// The same rows at every level, so that a sheet may keep them.
std::vector<SItemValue> ValuesOf(const CConfigItemBase& item, int level);

// What two things of a kind are compared by, beside level and power.
struct SMainValue {
    std::string heading; // "-": nothing
    std::array<float, 3> values{};
};
SMainValue MainValueOf(const CConfigItemBase& item, std::array<int, 3> levels);
