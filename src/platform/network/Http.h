#pragma once
#include "platform/network/HttpRequest.h"
#include <memory>
#include <string_view>

// Files from the web. Certificates are checked; plain http reaches this machine only.
namespace Http {

// An answer of more bytes than the limit is a NetworkError.
constexpr size_t maxResponseSize = size_t(256) << 20;
std::shared_ptr<HttpRequest> Get(std::string_view url, size_t limit = maxResponseSize);
std::shared_ptr<HttpRequest> Post(std::string_view url, std::string_view body);

// How long a server may take to answer, or send next to nothing.
void SetTimeout(int seconds);

} // namespace Http
