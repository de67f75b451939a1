/*
 * Declares the concrete bonus packs, which differ in their contents, icons and opening sound. A
 * pack with rows only names its possible currencies and their sprites through Contents();
 * CRewardRowsPackBase::SetAppearance turns them and the product's crates into rows. The packs for
 * silver and gold have a single text instead and override SetAppearance themselves.
 */
#pragma once
#include "menus/packs/CBonusPackMenuBase.h"

// The fixed underlying type makes the enum usable by value here without its header; it must match
// the real definition.
enum class ECurrencyType : int32_t;

// Packs with several rewards, each in a row of its own.
class CRewardRowsPackBase : public CBonusPackMenuBase {
    DESCRIBED(CRewardRowsPackBase)

public:
    void SetAppearance() override;

protected:
    // Its size is the most a pack can show; SetAppearance logs an error for more.
    std::vector<SRewardDisplay> rewardDisplays; // authored
    Ref<Sprite> goldIcon;

    // Possible contents, in the order of the rows.
    virtual std::vector<std::pair<ECurrencyType, Sprite*>> Contents() const = 0;

private:
    void Show(const SRewardDisplay& row, ECurrencyType currency, int amount, Sprite* sprite);
};

class CStarterPackMenu final : public CRewardRowsPackBase {
    DESCRIBED(CStarterPackMenu)

protected:
    uint32_t OpenSound() const override { return 3068011476; }
    std::vector<std::pair<ECurrencyType, Sprite*>> Contents() const override;

private:
    Ref<Sprite> silverIcon; // authored
};

class CHolyWaterPackMenu final : public CRewardRowsPackBase {
    DESCRIBED(CHolyWaterPackMenu)

protected:
    uint32_t OpenSound() const override { return 363151502; }
    std::vector<std::pair<ECurrencyType, Sprite*>> Contents() const override;

private:
    Ref<Sprite> holyWaterIcon; // authored
};

class CLuckyWheelsPackMenu final : public CRewardRowsPackBase {
    DESCRIBED(CLuckyWheelsPackMenu)

protected:
    uint32_t OpenSound() const override { return 4142609716; }
    std::vector<std::pair<ECurrencyType, Sprite*>> Contents() const override;

private:
    Ref<Sprite> wheelIcon; // authored
};

// Packs with a single currency.
class CSilverCoinsPackMenu final : public CBonusPackMenuBase {
    DESCRIBED(CSilverCoinsPackMenu)

public:
    void SetAppearance() override;

protected:
    uint32_t OpenSound() const override { return 1054958890; }

private:
    Ref<Text> sum; // authored
};

class CBestValueGoldPack final : public CBonusPackMenuBase {
    DESCRIBED(CBestValueGoldPack)

public:
    void SetAppearance() override;

protected:
    uint32_t OpenSound() const override { return 1054958890; }

private:
    Ref<Text> sum; // authored
};
