#pragma once
#include "app/IMainMenu.h"
#include "menus/arena/ArenaRules.h"
#include "ui/screens/CScrollRectPool.h"

class Image;
class Text;

// A prize, and the places that earn it. The one that the player would get now is marked.
class CArenaRewardItem final : public CExtendedBehaviour, public IPoolableScrollRectObject<ArenaRules::SBand> {
    DESCRIBED(CArenaRewardItem)

public:
    // From the right; what holds nothing leaves no gap.
    struct CArenaRewardVisual {
        DESCRIBED(CArenaRewardVisual)
        Ref<Image> currencyIcon;
        Ref<Text> currencyAmount;
    };

    void Init() override {}
    void OnCollect() override;
    void OnRecycle() override;
    void Place(int index, std::optional<Vec3> start) override;
    void Set(int, const ArenaRules::SBand& band) override;
    void Refresh();
    const SRewardStarts& Starts() const { return starts; }

private:
    void ShowAmounts();

    // authored
    Ref<Text> placeNumber;
    std::vector<CArenaRewardVisual> visuals;
    Color otherColor, currentRewardColor;
    Color otherWords, currentWords;

    ArenaRules::SBand data{};
    SRewardStarts starts;
};

class CArenaRewardsPooledScrollRect final : public CScrollRectPool<CArenaRewardItem, ArenaRules::SBand> {
    DESCRIBED(CArenaRewardsPooledScrollRect)
};
