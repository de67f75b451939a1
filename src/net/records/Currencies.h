#pragma once
#include <cstdint>
#include <span>

struct CTransportActualDynamicData;
struct CTransportRewardData;
struct CTransportUserInfo;
struct SRewardCurrencies;
enum class EChapterId : int32_t;
enum class ECurrencyType : int32_t;

// The fields that store a currency in each record. Loop over these rows instead of listing currencies:
//
//     for (const SCurrency& one : Currencies())
//         totals.*one.total = account.*one.account;
struct SCurrency {
    ECurrencyType id;
    int CTransportUserInfo::*account;
    int CTransportActualDynamicData::*total;
    int CTransportRewardData::*reward;
    int SRewardCurrencies::*pack; // in the balancing tables
    bool isInStatusBar;           // CStatusBar shows it and animates its changes
};
std::span<const SCurrency> Currencies();
SCurrency CurrencyOf(ECurrencyType id);

CTransportRewardData RewardOf(const SRewardCurrencies& pack); // currencies only, unscaled
// Adds a pack of the balancing tables to a reward. Silver is scaled to the chapter.
void AddPack(CTransportRewardData& reward, const SRewardCurrencies& pack, EChapterId chapter, int times = 1);
