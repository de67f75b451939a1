#include "platform/network/Network.h"
#include "platform/network/TcpState.h"
#include <algorithm>
#include <ifaddrs.h>
#include <memory>
#include <netinet/in.h>

std::optional<IpAddress> IpAddress::Parse(std::string_view text) {
    asio::error_code code;
    asio::ip::address address = asio::ip::make_address(std::string(text), code);
    return code ? std::nullopt : std::optional(FromAsio(address));
}

std::string IpAddress::Text() const { return ToAsio(*this).to_string(); }

std::vector<IpAddress> Network::Resolve(std::string_view host, std::string* why) {
    if (auto address = IpAddress::Parse(host))
        return {*address};
    if (host == "localhost")
        return {IpAddress::Loopback()};
    asio::io_context io;
    asio::error_code code;
    std::vector<IpAddress> addresses;
    for (const auto& found : asio::ip::tcp::resolver(io).resolve(host, "", code))
        addresses.push_back(FromAsio(found.endpoint().address()));
    std::ranges::stable_partition(addresses, [](const IpAddress& address) { return !address.isV6; });
    if (addresses.empty() && why)
        *why = "Cannot find " + std::string(host) + ": " + code.message();
    return addresses;
}

std::vector<IpAddress> Network::OwnAddresses() {
    std::vector<IpAddress> addresses = {IpAddress::Loopback()};
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0)
        return addresses;
    std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> end(first, freeifaddrs);
    for (const ifaddrs* each = first; each; each = each->ifa_next) {
        if (!each->ifa_addr || each->ifa_addr->sa_family != AF_INET)
            continue;
        IpAddress address;
        const auto* socketAddress = reinterpret_cast<const sockaddr_in*>(each->ifa_addr);
        std::copy_n(reinterpret_cast<const uint8_t*>(&socketAddress->sin_addr), 4, address.bytes.begin());
        if (address != addresses.front())
            addresses.push_back(address);
    }
    return addresses;
}
