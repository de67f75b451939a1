#pragma once
#include "data/ids/ELoginService.h"
#include <functional>
#include <optional>
#include <string>

struct CGameCenterAuth;
class Texture;

// Who the player is: the phone itself, or a login that he has elsewhere. Answers may come late, and after their asker.
class IAuthorizationService {
public:
    virtual ~IAuthorizationService() = default;

    virtual ELoginService Type() const = 0;
    virtual bool IsValid() const = 0; // knows enough to sign in at the game server
    virtual bool IsAuthenticated() const = 0;
    virtual std::string UserId() const = 0;
    virtual std::string NickName() const = 0;
    virtual void Login(std::function<void()> onInit, std::function<void()> onFailed) = 0;
    virtual void Logout() = 0;
    virtual void CustomUpdate() = 0;              // once a frame
    virtual Texture* Avatar() { return nullptr; } // null until it is there

    // What the requests carry besides the id, each from one kind of service alone.
    virtual std::optional<std::string> ServiceToken() const { return {}; }
    virtual std::optional<CGameCenterAuth> GameCenterAuth() const;
};
