#pragma once
#include "data/ids/EErrorState.h"
#include "net/wire/EHit.h"
#include "platform/core/Describe.h"
#include <optional>
#include <string>

// A message between game and server. Its fields are sent as JSON under their own names.
class CHitBase {
    DESCRIBED(CHitBase)

public:
    explicit CHitBase(EHit hit = EHit::None) : hit(hit) {}
    virtual ~CHitBase() = default;
    virtual void OnDeserialize(std::string_view) {} // called after the message was read

    EHit hit;
};

class CHitRequestBase : public CHitBase {
    DESCRIBED(CHitRequestBase)

public:
    explicit CHitRequestBase(EHit hit = EHit::None);

    std::string gameVersion;
    bool isAndroid = true;
};

// A request that needs a signed-in account.
class CHitRequestTokenBased : public CHitRequestBase {
    DESCRIBED(CHitRequestTokenBased)

public:
    using CHitRequestBase::CHitRequestBase;
    void LoadToken(); // call when sending: a queued request needs the current token

    std::optional<std::string> communicationToken;
};

// A request of an admin tool, about any account.
class CAdminBasedHit : public CHitRequestBase {
    DESCRIBED(CAdminBasedHit)

public:
    explicit CAdminBasedHit(EHit hit, std::optional<std::string> uid = {}, std::optional<std::string> secret = {})
        : CHitRequestBase(hit), uid(std::move(uid)), secret(std::move(secret)) {}

    std::optional<std::string> uid;
    std::optional<std::string> secret;
};

class CHitResponseBase : public CHitBase {
    DESCRIBED(CHitResponseBase)

public:
    CHitResponseBase() : CHitBase(EHit::BaseResponse) {}
    explicit CHitResponseBase(EHit hit) : CHitBase(hit), error(EErrorState::Ok) {}

    EErrorState error = EErrorState::None;
};
