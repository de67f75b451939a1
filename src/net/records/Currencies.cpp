/*
 * Maps each currency to the members that store it in four record types, so that amounts can be
 * copied or added in a loop. CurrencyOf builds one row of member pointers, Currencies collects the
 * rows, and RewardOf and AddPack walk them to turn a pack into a reward. RewardOf fills a new
 * reward, while AddPack adds to what the reward already holds.
 */
#include "net/records/Currencies.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticRewardsBase.h"
#include "data/ids/ECurrencyType.h"
#include "net/records/CTransportActualDynamicData.h"
#include "net/records/CTransportRewardData.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/core/Errors.h"
#include <vector>

using enum ECurrencyType;

// A switch, so that the compiler reports currencies without a row and rows without all fields.
SCurrency CurrencyOf(ECurrencyType id) {
    using Account = CTransportUserInfo;
    using Total = CTransportActualDynamicData;
    using Reward = CTransportRewardData;
    using Pack = SRewardCurrencies;
    switch (id) {
    case Gold:
        return {id,  &Account::actualHardCurrency, &Total::hardCurrency, &Reward::hardCurrency, &Pack::hardCurrency,
                true};
    case Silver:
        return {id,  &Account::actualSoftCurrency, &Total::softCurrency, &Reward::softCurrency, &Pack::softCurrency,
                true};
    case Energy:
        return {id, &Account::energy, &Total::energy, &Reward::energy, &Pack::energyBonus, true};
    case HolyWater:
        return {id, &Account::holyWater, &Total::holyWater, &Reward::holyWater, &Pack::holyWater, false};
    case WheelSpins:
        return {id,
                &Account::remainingLuckyWheelSpins,
                &Total::luckyWheelSpins,
                &Reward::luckyWheelSpins,
                &Pack::luckyWheelSpins,
                false};
    // None has no row, so it leaves the switch and throws, as does a value outside the enum.
    case None:
        break;
    }
    throw OutOfRange("currency", "No such currency");
}

std::span<const SCurrency> Currencies() {
    // Built on the first call and kept until the program ends, so the returned span stays valid.
    static const std::vector<SCurrency> rows = [] {
        std::vector<SCurrency> all;
        for (ECurrencyType id : EnumValues<ECurrencyType>())
            if (id != None)
                all.push_back(CurrencyOf(id));
        return all;
    }();
    return rows;
}

CTransportRewardData RewardOf(const SRewardCurrencies& pack) {
    CTransportRewardData reward;
    for (const SCurrency& one : Currencies())
        reward.*one.reward = pack.*one.pack;
    return reward;
}

void AddPack(CTransportRewardData& reward, const SRewardCurrencies& pack, EChapterId chapter, int times) {
    for (const SCurrency& one : Currencies()) {
        // Multiplied before scaling: for 3 packs of 50 silver, GetBalancedSoftCurrency is called
        // once with 150, so any rounding there happens once.
        const int amount = times * pack.*one.pack;
        reward.*one.reward +=
            one.id == Silver ? CConfigStaticBasicValues::GetBalancedSoftCurrency(chapter, amount) : amount;
    }
}
