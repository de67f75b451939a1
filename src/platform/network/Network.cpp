/*
 * Turns text into addresses: a host that is already an address, or "localhost", is answered
 * directly, and other names go to the system's resolver, whose failure yields an empty list.
 */
#include "platform/network/Network.h"
#include "platform/network/TcpState.h"
#include <algorithm>

std::optional<IpAddress> IpAddress::Parse(std::string_view text) {
    asio::error_code code;
    asio::ip::address address = asio::ip::make_address(std::string(text), code);
    return code ? std::nullopt : std::optional(FromAsio(address));
}

std::string IpAddress::Text() const { return ToAsio(*this).to_string(); }

std::vector<IpAddress> Network::Resolve(std::string_view host) {
    if (auto address = IpAddress::Parse(host))
        return {*address};
    if (host == "localhost")
        return {IpAddress::Loopback()};
    asio::io_context io;
    asio::error_code code;
    std::vector<IpAddress> addresses;
    for (const auto& found : asio::ip::tcp::resolver(io).resolve(host, "", code))
        addresses.push_back(FromAsio(found.endpoint().address()));
    // Stable, so within IPv4 and within IPv6 the resolver's own order stays.
    std::ranges::stable_partition(addresses, [](const IpAddress& address) { return !address.isV6; });
    return addresses;
}
