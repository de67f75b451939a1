#pragma once
#include "data/ids/ELoginService.h"
#include "platform/services/PlayerToken.h"

namespace Server {
// Whether this player may sign in under this name.
bool IsLoginValid(ELoginService service, std::string_view userId, const std::optional<std::string>& token);
} // namespace Server
