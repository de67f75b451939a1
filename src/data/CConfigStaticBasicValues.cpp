/*
 * Scales silver amounts by the chapter's place in the campaign, and turns the damage of a hit into
 * a camera shake.
 */
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include <algorithm>

int CConfigStaticBasicValues::GetBalancedSoftCurrency(EChapterId chapterId, int currentSoftCurrency) {
    // The order is 0 for the tutorial and for an unknown chapter; both then count as the first.
    int chapter = std::max(CConfigGameValues::chapters().GetChapterOrder(chapterId), 1);
    // From the fifth chapter on, each adds half as much.
    float half = std::max(static_cast<float>(chapter - 4) * 0.5f, 0.f);
    // For order 6, half is 1, so 100 becomes (6 - 1) * 100 = 500.
    return static_cast<int>((static_cast<float>(chapter) - half) * static_cast<float>(currentSoftCurrency));
}

int CConfigStaticBasicValues::GetPercentageSoftCurrencyBonus(EChapterId chapter) {
    return GetBalancedSoftCurrency(chapter, 100);
}

CConfigStaticBasicValues::SShake CConfigStaticBasicValues::GetIncommingdamageShake(float damage, const Vec2&,
                                                                                   float playerMaxHealth) {
    // Losing a third of the maximum health already gives the strongest shake; 10 of 100 gives 0.3.
    float hurt = std::min(damage / playerMaxHealth * 3, 1.f);
    return {hurt * 0.15f + 0.15f, hurt * 15 + 15, hurt * 0.5f + 0.5f};
}
