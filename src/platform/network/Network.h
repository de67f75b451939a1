#pragma once
#include "platform/network/IpAddress.h"
#include <string>
#include <string_view>
#include <vector>

// Resolves host names. Callable from any thread; it may block for seconds.
namespace Network {

// IPv4 addresses come first. Empty if the name can't be resolved; `why` then gives the reason.
std::vector<IpAddress> Resolve(std::string_view host, std::string* why = nullptr);
// Addresses of this machine: the loopback comes first, also offline.
std::vector<IpAddress> OwnAddresses();

} // namespace Network
