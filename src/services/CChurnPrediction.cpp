/*
 * Asks the server about churn when the account's state and the remote value permit it, and records
 * the answer in that state, which is all that IsChurnGame reads.
 */
#include "services/CChurnPrediction.h"
#include "account/CLocalUserInfo.h"
#include "net/client/CServerHits.h"
#include "services/CAnalytics.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfigValue.h"
#include "services/ERemoteConfigKeys.h"

bool CChurnPrediction::IsChurnGame() const { return Account().churnPredictionState == EChurnPredictionState::Active; }

void CChurnPrediction::ChurnPredictionCheck() {
    if (IsChurnGame() || Account().churnPredictionState == EChurnPredictionState::Used ||
        !CCloudServices::Value(ERemoteConfigKeys::PredicitonChurnAndroid).BoolValue)
        return;
    // Active is set only when the response arrives; until then IsChurnGame stays false.
    Hits().ChurnPredict(
        [](const CChurnPredictResponse&) { Account().SetChurnPredictState(EChurnPredictionState::Active); }, nullptr);
    CAnalytics::ChurnActivate(Account().playerLevel);
}
