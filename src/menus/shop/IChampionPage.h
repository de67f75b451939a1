#pragma once

enum class EChampionId : uint8_t;

// The page on which a hunter can be looked at, tried and won over. The shop leads there, and it back to the shop.
class IChampionPage {
public:
    virtual ~IChampionPage() = default;
    virtual void ShowFromShop(EChampionId hunter) = 0;
};
