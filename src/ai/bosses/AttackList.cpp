#include "ai/bosses/AttackList.h"
#include "run/CRandom.h"
#include <algorithm>

int AttackList::Roll(std::initializer_list<double> upTo) {
    double drawn = CRandom::Next(ERandomType::Mission);
    return static_cast<int>(std::ranges::find_if(upTo, [drawn](double end) { return drawn <= end; }) - upTo.begin());
}
