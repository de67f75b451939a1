#pragma once
#include "data/ids/ELoginService.h"
#include <functional>
#include <optional>
#include <string>

struct CGameCenterAuth;
class Texture;

// Identifies the player: by his device or by a sign-in service. Callbacks may come late, even if the caller no longer
// exists.
class IAuthorizationService {
public:
    virtual ~IAuthorizationService() = default;

    virtual ELoginService Type() const = 0;
    virtual bool IsValid() const = 0; // has everything that the game server needs for signing in
    virtual bool IsAuthenticated() const = 0;
    virtual std::string UserId() const = 0;
    virtual std::string NickName() const = 0;
    virtual void Login(std::function<void()> onInit, std::function<void()> onFailed) = 0;
    virtual void Logout() = 0;
    virtual void CustomUpdate() = 0;              // once a frame
    virtual Texture* Avatar() { return nullptr; } // null until it is loaded

    // Additional credentials in requests; each is used by one service only.
    virtual std::optional<std::string> ServiceToken() const { return {}; }
    virtual std::optional<CGameCenterAuth> GameCenterAuth() const;
};
