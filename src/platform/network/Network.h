#pragma once
#include "platform/network/IpAddress.h"
#include <string_view>
#include <vector>

// Resolves host names. Callable from any thread; it may block for seconds.
namespace Network {

// IPv4 addresses come first. Empty if the name can't be resolved.
std::vector<IpAddress> Resolve(std::string_view host);

} // namespace Network
