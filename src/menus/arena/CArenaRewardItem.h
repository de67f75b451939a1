#pragma once
#include "app/IMainMenu.h"
#include "menus/arena/ArenaRules.h"
#include "ui/screens/CScrollRectPool.h"
#include "ui/screens/CScrollRow.h"

class Image;
class Text;

// A prize and the placements that earn it. The prize for the player's current placement is highlighted.
class CArenaRewardItem final : public CScrollRow<ArenaRules::SBand> {
    DESCRIBED(CArenaRewardItem)

public:
    // One currency and its amount. Unused ones are hidden.
    struct CArenaRewardVisual {
        DESCRIBED(CArenaRewardVisual)
        Ref<Image> currencyIcon;
        Ref<Text> currencyAmount;
    };

    void Set(int, const ArenaRules::SBand& band) override;
    void Refresh();
    const SRewardStarts& Starts() const { return starts; }

private:
    void ShowAmounts();

    // authored
    Ref<Text> placeNumber;
    std::vector<CArenaRewardVisual> visuals;
    Color otherColor, currentRewardColor;
    Color otherTextColor, currentTextColor;

    ArenaRules::SBand data{};
    SRewardStarts starts;
};

class CArenaRewardsPooledScrollRect final : public CScrollRectPool<CArenaRewardItem, ArenaRules::SBand> {
    DESCRIBED(CArenaRewardsPooledScrollRect)
};
