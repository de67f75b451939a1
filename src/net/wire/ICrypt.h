#pragma once
#include <optional>
#include <string>
#include <string_view>

// Encrypts outgoing and decrypts incoming messages. Thread-safe.
class ICrypt {
public:
    virtual ~ICrypt() = default;
    virtual std::optional<std::string> GetCrypted(std::string_view str) const = 0; // empty: invalid keys
    virtual std::optional<std::string>
    GetDecrypted(std::string_view str) const = 0; // empty: wrong keys or a damaged text
};
