/*
 * Looks up a host on another thread and hands the caller a task that completes with the addresses.
 */
#include "engine/server/ResolveHost.h"
#include "platform/core/Threads.h"
#include "platform/network/Network.h"

Task<std::vector<IpAddress>> ResolveHost(const std::string& host) {
    Promise<std::vector<IpAddress>> addresses;
    // The host is copied because the caller's string may be gone before the thread runs.
    Threads::Run([addresses, host] { addresses.Set(Network::Resolve(host)); });
    return addresses.GetTask();
}
