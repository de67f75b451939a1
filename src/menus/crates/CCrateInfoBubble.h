#pragma once
#include "data/ids/EChapterId.h"
#include "data/ids/ERewardId.h"
#include "ui/screens/CHintBubbleBase.h"

class CDropChanceBar;
class Text;

// What a crate may hold, read from the ranges from which it will be filled.
class CCrateInfoBubble final : public CHintBubbleBase {
    DESCRIBED(CCrateInfoBubble)

public:
    void Init() override;
    void Show(Vec3 position, EChapterId chapter, ERewardId reward);
    // One number where both ends are the same; without any the row goes.
    static void SetVariableField(int min, int max, Transform& row, Text& text);

private:
    // authored
    Ref<CDropChanceBar> dropChanceBar;
    Ref<Text> totalDraws, itemsPerDraw;
    Ref<Transform> gold, silver, holyWater; // rows; the first text in each is its amount
    float offset = 0;

    Ref<Text> goldValue, silverValue, holyWaterValue;
};
