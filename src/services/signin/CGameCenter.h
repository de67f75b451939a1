#pragma once
#include "net/client/IAuthorizationService.h"

// The login service of other phones. Not available on this platform: never signs in, and calls no callback.
class CGameCenter final : public IAuthorizationService {
public:
    ELoginService Type() const override { return ELoginService::IOsGameCenter; }
    bool IsValid() const override { return false; }
    bool IsAuthenticated() const override { return false; }
    std::string UserId() const override { return ""; }
    std::string NickName() const override { return ""; }
    void Login(std::function<void()>, std::function<void()>) override {}
    void Logout() override {}
    void CustomUpdate() override {}
};
