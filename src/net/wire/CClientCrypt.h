#pragma once
#include "net/wire/ICrypt.h"

// The game's side of the traffic cipher: AES on the way out, Triple-DES on the way in. Each text ends with a suffix
// that only the right peer cuts off.
class CClientCrypt final : public ICrypt {
public:
    CClientCrypt(std::string r1, std::string r2, std::string r3, std::string r4);
    std::optional<std::string> GetCrypted(std::string_view str) const override;
    std::optional<std::string> GetDecrypted(std::string_view str) const override;

private:
    std::string r1; // key of requests; answers end with a suffix of its length
    std::string r2; // initialisation vector of requests
    std::string r3; // suffix of requests
    std::string r4; // key of answers
};
