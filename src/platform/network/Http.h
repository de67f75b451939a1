#pragma once
#include "platform/network/HttpCall.h"
#include <memory>
#include <string_view>

// Files from the web. Certificates are checked; plain http reaches this machine only.
namespace Http {

// An answer of more bytes than the limit is a NetworkError.
constexpr size_t longestAnswer = size_t(256) << 20;
std::shared_ptr<HttpCall> Get(std::string_view url, size_t limit = longestAnswer);
std::shared_ptr<HttpCall> Post(std::string_view url, std::string_view body);

// How long a server may take to answer, or send next to nothing.
void SetPatience(int seconds);

} // namespace Http
