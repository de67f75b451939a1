#pragma once
#include "data/ids/ELoginService.h"
#include "platform/services/PlayerToken.h"

namespace Server {
// Checks that the player may sign in with this user id.
bool IsLoginValid(ELoginService service, std::string_view userId, const std::optional<std::string>& token);
} // namespace Server
