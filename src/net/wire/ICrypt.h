#pragma once
#include <optional>
#include <string>
#include <string_view>

// Enciphers what one end of the link sends, and deciphers what it receives. Any thread.
class ICrypt {
public:
    virtual ~ICrypt() = default;
    virtual std::optional<std::string> GetCrypted(std::string_view str) const = 0; // none: the keys are unfit
    virtual std::optional<std::string>
    GetDecrypted(std::string_view str) const = 0; // none: nothing that the peer wrote
};
