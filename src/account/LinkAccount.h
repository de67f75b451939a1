#pragma once
#include <functional>
#include <memory>

class IAuthorizationService;

// Binds the player's account to a login that he has elsewhere, so that another phone finds it again. Where the login
// has an account already, he chooses. Then the game connects anew with the chosen one.
//
// Until the server has agreed, all on this phone stays as it is. "onComplete" says whether it has, and whether the
// login was new to it; it may come minutes later.
void LinkAccount(std::unique_ptr<IAuthorizationService> service,
                 std::function<void(bool isLinked, bool isNewLogin)> onComplete = nullptr);
