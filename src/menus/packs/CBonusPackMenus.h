#pragma once
#include "menus/packs/CBonusPackMenuBase.h"

// Packs of several things, each in a row of its own.
class CRewardRowsPackBase : public CBonusPackMenuBase {
    DESCRIBED(CRewardRowsPackBase)

public:
    void SetAppearance() override;

protected:
    std::vector<SRewardDisplay> rewardDisplays; // authored
    Ref<Sprite> goldIcon;

    // A kind of coin or thing that the pack may hold.
    enum class EContent { Gold, Silver, HolyWater, WheelSpins };
    virtual std::vector<std::pair<EContent, Sprite*>> Contents() const = 0; // in the order of their rows

private:
    void Show(const SRewardDisplay& row, EContent kind, int amount, Sprite* sprite);
};

class CStarterPackMenu final : public CRewardRowsPackBase {
    DESCRIBED(CStarterPackMenu)

protected:
    void MenuOpenStart() override;
    std::vector<std::pair<EContent, Sprite*>> Contents() const override;

private:
    Ref<Sprite> silverIcon; // authored
};

class CHolyWaterPackMenu final : public CRewardRowsPackBase {
    DESCRIBED(CHolyWaterPackMenu)

protected:
    void MenuOpenStart() override;
    std::vector<std::pair<EContent, Sprite*>> Contents() const override;

private:
    Ref<Sprite> holyWaterIcon; // authored
};

class CLuckyWheelsPackMenu final : public CRewardRowsPackBase {
    DESCRIBED(CLuckyWheelsPackMenu)

protected:
    void MenuOpenStart() override;
    std::vector<std::pair<EContent, Sprite*>> Contents() const override;

private:
    Ref<Sprite> wheelIcon; // authored
};

// One heap.
class CSilverCoinsPackMenu final : public CBonusPackMenuBase {
    DESCRIBED(CSilverCoinsPackMenu)

public:
    void SetAppearance() override;

protected:
    void MenuOpenStart() override;

private:
    Ref<Text> sum; // authored
};

class CBestValueGoldPack final : public CBonusPackMenuBase {
    DESCRIBED(CBestValueGoldPack)

public:
    void SetAppearance() override;

protected:
    void MenuOpenStart() override;

private:
    Ref<Text> sum; // authored
};
