/*
 * Describes the admin messages declared in AdminHits.h, naming only their bases: none has FIELDS,
 * so a member added to one of the classes needs a list here as well.
 */
#include "net/hits/AdminHits.h"

DESCRIBE(CLockPlayerRequest, CAdminBasedHit)
END
DESCRIBE(CLockPlayerResponse, CHitResponseBase)
END
DESCRIBE(CCopyUserToDevelopRequest, CAdminBasedHit)
END
DESCRIBE(CCopyUserToDevelopResponse, CHitResponseBase)
END
DESCRIBE(CRefreshUserRequest, CAdminBasedHit)
END
DESCRIBE(CRefreshUserResponse, CHitResponseBase)
END
DESCRIBE(CStartEditUserRequest, CAdminBasedHit)
END
DESCRIBE(CStartEditUserResponse, CHitResponseBase)
END
DESCRIBE(CServerInfoRequest, CAdminBasedHit)
END
DESCRIBE(CServerInfoResponse, CHitResponseBase)
END
DESCRIBE(CDeleteUserRequest, CAdminBasedHit)
END
DESCRIBE(CDeleteUserResponse, CHitResponseBase)
END
