#pragma once
#include <functional>
#include <memory>

class IAuthorizationService;

// Links the account to an external login, so that the player can continue on another phone. If the login already has an
// account, the player chooses one. Then the game reconnects.
//
// No local data changes until the server has agreed. `onComplete` receives whether it has, and whether the login was
// new; it may be called minutes later.
void LinkAccount(std::unique_ptr<IAuthorizationService> service,
                 std::function<void(bool isLinked, bool isNewLogin)> onComplete = nullptr);
