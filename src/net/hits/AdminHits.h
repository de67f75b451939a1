/*
 * Declares requests and responses in pairs, which differ from one another only in their type and
 * their EHit id. Requests share CAdminBasedHit, which holds whatever they carry, and responses
 * share CHitResponseBase. Each default constructor passes the id to the base, so an object has its
 * right id from the start. DESCRIBED in a class goes together with a DESCRIBE block in
 * AdminHits.cpp; a new message needs both, and an id of its own.
 */
#pragma once
#include "net/wire/CHitBase.h"

// Messages of admin tools. The game never sends them and has no administrator's secret.

class CLockPlayerRequest final : public CAdminBasedHit {
    DESCRIBED(CLockPlayerRequest)

public:
    CLockPlayerRequest() : CAdminBasedHit(EHit::LockPlayerRequest) {}
};

class CLockPlayerResponse final : public CHitResponseBase {
    DESCRIBED(CLockPlayerResponse)

public:
    CLockPlayerResponse() : CHitResponseBase(EHit::LockPlayerResponse) {}
};

// The ids of this pair say Player where the class names say User, so a search for one name does
// not find the other.
class CCopyUserToDevelopRequest final : public CAdminBasedHit {
    DESCRIBED(CCopyUserToDevelopRequest)

public:
    CCopyUserToDevelopRequest() : CAdminBasedHit(EHit::CopyPlayerToDevelopRequest) {}
};

// Adds no data to the base, so whatever the outcome of the copy is, it can be told only through
// CHitResponseBase.
class CCopyUserToDevelopResponse final : public CHitResponseBase {
    DESCRIBED(CCopyUserToDevelopResponse)

public:
    CCopyUserToDevelopResponse() : CHitResponseBase(EHit::CopyPlayerToDevelopResponse) {}
};

class CRefreshUserRequest final : public CAdminBasedHit {
    DESCRIBED(CRefreshUserRequest)

public:
    CRefreshUserRequest() : CAdminBasedHit(EHit::RefreshUserRequest) {}
};

class CRefreshUserResponse final : public CHitResponseBase {
    DESCRIBED(CRefreshUserResponse)

public:
    CRefreshUserResponse() : CHitResponseBase(EHit::RefreshUserResponse) {}
};

class CStartEditUserRequest final : public CAdminBasedHit {
    DESCRIBED(CStartEditUserRequest)

public:
    CStartEditUserRequest() : CAdminBasedHit(EHit::StartEditUserRequest) {}
};

class CStartEditUserResponse final : public CHitResponseBase {
    DESCRIBED(CStartEditUserResponse)

public:
    CStartEditUserResponse() : CHitResponseBase(EHit::StartEditUserResponse) {}
};

class CServerInfoRequest final : public CAdminBasedHit {
    DESCRIBED(CServerInfoRequest)

public:
    CServerInfoRequest() : CAdminBasedHit(EHit::ServerInfoRequest) {}
};

class CServerInfoResponse final : public CHitResponseBase {
    DESCRIBED(CServerInfoResponse)

public:
    CServerInfoResponse() : CHitResponseBase(EHit::ServerInfoResponse) {}
};

class CDeleteUserRequest final : public CAdminBasedHit {
    DESCRIBED(CDeleteUserRequest)

public:
    CDeleteUserRequest() : CAdminBasedHit(EHit::DeleteUserRequest) {}
};

class CDeleteUserResponse final : public CHitResponseBase {
    DESCRIBED(CDeleteUserResponse)

public:
    CDeleteUserResponse() : CHitResponseBase(EHit::DeleteUserResponse) {}
};
