/*
 * Binds the account messages to their field lists: for sign-in, token refresh, moving to a sign-in
 * service, profile changes, deletion and bans, DESCRIBE names a class with its base, and FIELDS
 * names the members that take part. A message with no FIELDS line adds nothing to what its base
 * holds. The names are those of the members, odd spellings such as gameCentarAuth included, so
 * renaming a member means changing its list too. A member missing from the list is not described.
 */
#include "data/ids/EChapterId.h"
#include "net/hits/CAcceptPrivacyPolicyRequest.h"
#include "net/hits/CBanResponse.h"
#include "net/hits/CChangeNameRequest.h"
#include "net/hits/CChurnPredictRequest.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CPlayerDeleteRequest.h"
#include "net/hits/CRefreshTokenRequest.h"
#include "net/hits/CServiceLoginInfoRequest.h"
#include "net/hits/CServiceLoginMigrationRequest.h"
#include "net/hits/CSetCustomPlayerDataRequest.h"
#include "net/hits/CSetTutorialStateRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "net/hits/CValidateDbRequest.h"

// Based on CHitRequestBase and not on CHitRequestTokenBased, because the token is what the
// response brings, as communicationToken. The player is therefore identified by service,
// serviceToken, deviceId and gameCentarAuth. CRefreshTokenRequest follows the same pattern.
DESCRIBE(CHitConnectRequest, CHitRequestBase)
    FIELDS(service, serviceToken, deviceId, nickName, gameCentarAuth, userInfo, likeABoss, cancelAccountDeletion,
           likeABossMaxChapter, likeABossAllItems)
END
DESCRIBE(CHitConnectResponse, CHitResponseBase)
    FIELDS(userInfo, communicationToken)
END

DESCRIBE(CUserInfoRequest, CHitRequestTokenBased)
    FIELDS(cancelAccountDeletion)
END
DESCRIBE(CUserInfoResponse, CHitResponseBase)
    FIELDS(userInfo)
END

DESCRIBE(CRefreshTokenRequest, CHitRequestBase)
    FIELDS(service, serviceToken, deviceId, gameCentarAuth, identificationId)
END
DESCRIBE(CRefreshTokenResponse, CHitResponseBase)
    FIELDS(communicationToken)
END

DESCRIBE(CServiceLoginInfoRequest, CHitRequestBase)
    FIELDS(token, uid, service, gameCentarAuth, identificationId)
END
DESCRIBE(CServiceLoginInfoResponse, CHitResponseBase)
    FIELDS(existingPlayerLevel, existingPlayerName)
END

DESCRIBE(CServiceLoginMigrationRequest, CHitRequestTokenBased)
    FIELDS(token, uid, service, gameCentarAuth)
END
DESCRIBE(CServiceLoginMigrationResponse, CHitResponseBase)
END

DESCRIBE(CPlayerDeleteRequest, CHitRequestBase)
    FIELDS(uid)
END
DESCRIBE(CPlayerDeleteResponse, CHitResponseBase)
END

DESCRIBE(CSetTutorialStateRequest, CHitRequestTokenBased)
    FIELDS(state)
END
DESCRIBE(CSetTutorialStateResponse, CHitResponseBase)
    FIELDS(state)
END

DESCRIBE(CSetCustomPlayerDataRequest, CHitRequestTokenBased)
    FIELDS(id, value)
END
DESCRIBE(CSetCustomPlayerDataResponse, CHitResponseBase)
    FIELDS(newData)
END

DESCRIBE(CChangeNameRequest, CHitRequestTokenBased)
    FIELDS(newName)
END
DESCRIBE(CChangeNameResponse, CHitResponseBase)
    FIELDS(analyticsData, newName, newHardCurrency, usedNameChanges)
END

DESCRIBE(CChurnPredictRequest, CHitRequestTokenBased)
    FIELDS(churnPredictionState)
END
DESCRIBE(CChurnPredictResponse, CHitResponseBase)
END

DESCRIBE(CAcceptPrivacyPolicyRequest, CHitRequestTokenBased)
END
DESCRIBE(CAcceptPrivacyPolicyResponse, CHitResponseBase)
END

DESCRIBE(CValidateDbRequest, CHitRequestBase)
END
DESCRIBE(CValidateDbResponse, CHitResponseBase)
END

DESCRIBE(CBanResponse, CHitResponseBase)
    FIELDS(type, expirationTime)
END
