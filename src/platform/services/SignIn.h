#pragma once
#include "platform/scene/Task.h"
#include "platform/services/Service.h"
#include <string>

class Texture;

// The player's account with the phone's maker.
class SignIn : public ExternalService {
public:
    static std::unique_ptr<SignIn> MakeLocal();

    virtual Task<bool> Start() = 0; // whether the player is signed in now
    virtual bool IsSignedIn() const = 0;
    // Empty when nobody is signed in
    virtual std::string Token() const = 0;
    virtual std::string PlayerId() const = 0;
    virtual std::string DisplayName() const = 0;
    virtual std::string PictureAddress() const = 0;
    virtual Texture* Picture() = 0; // null until it has been fetched; gone after signing out
    virtual void SignOut() = 0;
};
