#pragma once
#include "data/ids/EErrorState.h"
#include "net/wire/EHit.h"
#include "platform/core/Describe.h"
#include <optional>
#include <string>

// A message between game and server. Its fields travel as JSON under their own names.
class CHitBase {
    DESCRIBED(CHitBase)

public:
    explicit CHitBase(EHit hit = EHit::None) : hit(hit) {}
    virtual ~CHitBase() = default;
    virtual void OnDeserialize(std::string_view) {} // after an answer was read

    EHit hit;
};

class CHitRequestBase : public CHitBase {
    DESCRIBED(CHitRequestBase)

public:
    explicit CHitRequestBase(EHit hit = EHit::None);

    std::string gameVersion;
    bool isAndroid = true;
};

// A request of an account that has signed in.
class CHitRequestTokenBased : public CHitRequestBase {
    DESCRIBED(CHitRequestTokenBased)

public:
    using CHitRequestBase::CHitRequestBase;
    void LoadToken(); // when the exchange begins: a queued request carries the newest one

    std::optional<std::string> communicationToken;
};

// A request of a tool about any account.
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
