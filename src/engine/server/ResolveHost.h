#pragma once
#include "platform/network/IpAddress.h"
#include "platform/scene/Task.h"
#include <string>
#include <vector>

// The addresses behind a name, none for an unknown one. It may take seconds, so another thread asks.
Task<std::vector<IpAddress>> ResolveHost(const std::string& host);
