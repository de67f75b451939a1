#pragma once
#include "net/client/IAuthorizationService.h"
#include "services/signin/CGoogleAvatarCache.h"

// The player's login at the phone's game service, which finds his account again on another phone.
class CGooglePlay final : public IAuthorizationService {
public:
    CGooglePlay();

    std::string Token() const;

    ELoginService Type() const override { return ELoginService::GooglePlay; }
    bool IsValid() const override;
    bool IsAuthenticated() const override;
    std::string UserId() const override;
    std::string NickName() const override;
    // May take any time. Calls nothing once this object is destroyed.
    void Login(std::function<void()> onInit, std::function<void()> onFailed) override;
    void Logout() override;
    void CustomUpdate() override;
    Texture* Avatar() override;
    std::optional<std::string> ServiceToken() const override { return Token(); }

private:
    void OnAnswer(bool success, const std::function<void()>& onInit, const std::function<void()>& onFailed);

    std::unique_ptr<CGoogleAvatarCache> avatarCache;
    std::shared_ptr<char> life = std::make_shared<char>();
};
