/*
 * Describes the message base classes, each derived one naming its parent, and fills in the data
 * common to requests. Version and platform are read at construction, the token only by LoadToken.
 */
#include "net/wire/CHitBase.h"
#include "net/wire/CBaseRequestData.h"

DESCRIBE(CHitBase)
    FIELDS(hit)
END
DESCRIBE(CHitRequestBase, CHitBase)
    FIELDS(gameVersion, isAndroid)
END
DESCRIBE(CHitRequestTokenBased, CHitRequestBase)
    FIELDS(communicationToken)
END
DESCRIBE(CAdminBasedHit, CHitRequestBase)
    FIELDS(uid, secret)
END
DESCRIBE(CHitResponseBase, CHitBase)
    FIELDS(error)
END

CHitRequestBase::CHitRequestBase(EHit hit)
    : CHitBase(hit), gameVersion(CBaseRequestData::Version()), isAndroid(CBaseRequestData::IsAndroid()) {}

void CHitRequestTokenBased::LoadToken() { communicationToken = CBaseRequestData::Token(); }
