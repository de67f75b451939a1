#pragma once
#include "platform/network/IpAddress.h"
#include <string>
#include <string_view>
#include <vector>

// Names of machines. Any thread; a look-up may take seconds.
namespace Network {

// None when nobody knows the name; `why` then says what went wrong. Version 4 first.
std::vector<IpAddress> Resolve(std::string_view host, std::string* why = nullptr);
// Of this machine: its loopback first, also offline.
std::vector<IpAddress> OwnAddresses();

} // namespace Network
