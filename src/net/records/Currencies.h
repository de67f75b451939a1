#pragma once
#include <cstdint>
#include <span>

struct CTransportActualDynamicData;
struct CTransportRewardData;
struct CTransportUserInfo;
struct SRewardCurrencies;
enum class EChapterId : int32_t;
enum class ECurrencyType : int32_t;

// Where the records hold a currency. Server, account and menus walk over these rows:
//
//     for (const SCurrency& one : Currencies())
//         totals.*one.total = account.*one.account;
struct SCurrency {
    ECurrencyType id;
    int CTransportUserInfo::*account;
    int CTransportActualDynamicData::*total;
    int CTransportRewardData::*reward;
    int SRewardCurrencies::*pack; // of the tables
    bool isInStatusBar;           // CStatusBar counts it, and what an answer changes is shown step by step
};
std::span<const SCurrency> Currencies();
SCurrency CurrencyOf(ECurrencyType id);

CTransportRewardData RewardOf(const SRewardCurrencies& pack); // its currencies, as they stand in the table
// Puts a pack of the tables into a reward. Its silver grows with the chapter.
void AddPack(CTransportRewardData& reward, const SRewardCurrencies& pack, EChapterId chapter, int times = 1);
