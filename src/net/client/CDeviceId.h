#pragma once
#include "net/client/IAuthorizationService.h"

// Identifies the player by his device, without a sign-in.
class CDeviceId final : public IAuthorizationService {
public:
    ELoginService Type() const override { return ELoginService::DeviceId; }
    bool IsValid() const override { return true; }
    bool IsAuthenticated() const override { return true; }
    std::string UserId() const override;
    std::string NickName() const override; // a new random name at each call
    void Login(std::function<void()> onInit, std::function<void()> onFailed) override;
    void Logout() override {}
    void CustomUpdate() override {}
};
