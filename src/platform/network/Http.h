#pragma once
#include "platform/network/HttpRequest.h"
#include <memory>
#include <string_view>

// HTTP requests. Certificates are checked; plain http is allowed only to this machine.
namespace Http {

// A larger response ends as NetworkError.
constexpr size_t maxResponseSize = size_t(256) << 20;
std::shared_ptr<HttpRequest> Get(std::string_view url, size_t limit = maxResponseSize);
std::shared_ptr<HttpRequest> Post(std::string_view url, std::string_view body);

// How long a server may take to connect, or send almost nothing.
void SetTimeout(int seconds);

} // namespace Http
