#pragma once
#include "platform/scene/Task.h"
#include "platform/services/Service.h"
#include <string>

class Texture;

// The player's account at the phone's platform.
class SignIn : public ExternalService {
public:
    static std::unique_ptr<SignIn> MakeLocal();

    virtual Task<bool> Start() = 0; // true if the player is signed in now
    virtual bool IsSignedIn() const = 0;
    // Empty if the player isn't signed in
    virtual std::string Token() const = 0;
    virtual std::string PlayerId() const = 0;
    virtual std::string DisplayName() const = 0;
    virtual std::string PictureAddress() const = 0;
    virtual Texture* Picture() = 0; // null until it is loaded and after signing out
    virtual void SignOut() = 0;
};
