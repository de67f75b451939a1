/*
 * Checks that the table from Currencies() points to a separate field for each currency in four
 * kinds of record, and that three of them keep these fields when sent as JSON.
 */
#include "net/records/Currencies.h"
#include "data/CConfigStaticRewardsBase.h"
#include "data/ids/ECurrencyType.h"
#include "net/records/CTransportActualDynamicData.h"
#include "net/records/CTransportRewardData.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/storage/Json.h"
#include <gtest/gtest.h>

// Writes the record and reads it back, so a field missing from the JSON loses its value.
template <class T> static T Sent(const T& record) { return *Json::Read<T>(Json::Write(record)); }

// Finds a row that was copied with a wrong field, and a field that isn't sent.
TEST(Currencies, HaveASeparateFieldInEachRecord) {
    CTransportUserInfo account;
    CTransportActualDynamicData totals;
    CTransportRewardData reward;
    SRewardCurrencies pack;
    for (const SCurrency& one : Currencies())
        account.*one.account = totals.*one.total = reward.*one.reward = pack.*one.pack = static_cast<int>(one.id);
    account = Sent(account);
    totals = Sent(totals);
    reward = Sent(reward);
    // Compares after all rows are written: if two rows shared a field, the later id would have
    // replaced the earlier one.
    for (const SCurrency& one : Currencies()) {
        SCOPED_TRACE(EnumName(one.id));
        const int own = static_cast<int>(one.id);
        EXPECT_EQ(account.*one.account, own);
        EXPECT_EQ(totals.*one.total, own);
        EXPECT_EQ(reward.*one.reward, own);
        EXPECT_EQ(pack.*one.pack, own);
    }
}
