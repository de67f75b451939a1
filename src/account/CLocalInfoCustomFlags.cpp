/*
 * Sets a flag locally at once, then sends it to the server, whose answer overwrites the local
 * value.
 */
#include "account/CLocalInfoCustomFlags.h"
#include "account/CLocalUserInfo.h"
#include "net/client/CServerHits.h"
#include "net/hits/CSetCustomPlayerDataRequest.h"

void CLocalInfoCustomFlags::Remember(ECustomPlayerData flag, std::function<void(EErrorState)> failed) {
    Replace({flag, true});
    // Without a connection the flag stays local and `failed` isn't called.
    if (Hits().IsConnected())
        Hits().SetCustomPlayerDataRequest(
            flag, true,
            [](const CSetCustomPlayerDataResponse& response) { Account().customFlags.Replace(response.newData); },
            std::move(failed));
}
