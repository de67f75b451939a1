#pragma once
#include "platform/network/IpAddress.h"
#include "platform/scene/Task.h"
#include <string>
#include <vector>

// Returns the addresses of a host, or none if it is unknown. Runs on another thread, because it can take seconds.
Task<std::vector<IpAddress>> ResolveHost(const std::string& host);
