// The values of an item in the detail and comparison menus, as plain data.
#pragma once
#include "menus/gear/CItemDetailRow.h"
#include <array>
#include <cmath>
#include <string>
#include <vector>

class CConfigItemBase;
struct CItemBonus;

// One row: current value, gain at the next level, and maximum.
struct SItemValue {
    CItemDetailRow::RowType type = CItemDetailRow::RowType::None;
    float current = 0, upgrade = NAN, max = NAN;
    bool hasPerk = false;
    EItemSpecialBonus bonus = EItemSpecialBonus::None; // instead of the type
    bool isBelowLine = false;                          // a divider comes before it
};
// The rows are the same at every level, so a menu can keep them and change only their numbers.
std::vector<SItemValue> ValuesOf(const CConfigItemBase& item, int level);

// The main value by which two items of a type are compared, besides level and power.
struct SMainValue {
    std::string heading; // "-": no such value
    std::array<float, 3> values{};
};
SMainValue MainValueOf(const CConfigItemBase& item, std::array<int, 3> levels);

std::string Describe(const CItemBonus& bonus); // "Critical damage +20%"
