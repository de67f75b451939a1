#pragma once
#include "data/ids/EChapterId.h"
#include "data/ids/ERewardId.h"
#include "ui/screens/CHintBubbleBase.h"

class CDropChanceBar;
class Text;

// Shows what a crate may contain, computed from the ranges that fill it.
class CCrateInfoBubble final : public CHintBubbleBase {
    DESCRIBED(CCrateInfoBubble)

public:
    void Init() override;
    void Show(Vec3 position, EChapterId chapter, ERewardId reward);
    // Shows a single number if both are equal, and hides the row if both are 0.
    static void SetVariableField(int min, int max, Transform& row, Text& text);

private:
    // authored
    Ref<CDropChanceBar> dropChanceBar;
    Ref<Text> drawsLabel, totalDraws, itemsPerDraw;
    Ref<Transform> gold, silver, holyWater; // rows; the first text in each is its amount
    float offset = 0;

    Ref<Text> goldValue, silverValue, holyWaterValue;
};
