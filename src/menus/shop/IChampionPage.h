#pragma once

enum class EChampionId : uint8_t;

// A champion's page, as the shop opens it. From there, the back button leads to the shop.
class IChampionPage {
public:
    virtual ~IChampionPage() = default;
    virtual void ShowFromShop(EChampionId champion) = 0;
};
