#pragma once
#include "net/wire/ICrypt.h"

// The game's side of the traffic cipher: AES on the way out, Triple-DES on the way in. Each text ends with a suffix
// that only the right peer cuts off.
class CClientCrypt final : public ICrypt {
public:
    CClientCrypt(std::string pR1, std::string pR2, std::string pR3, std::string pR4);
    std::optional<std::string> GetCrypted(std::string_view pStr) const override;
    std::optional<std::string> GetDecrypted(std::string_view pStr) const override;

private:
    std::string r1; // key of requests; answers end with a suffix of its length
    std::string r2; // initialisation vector of requests
    std::string r3; // suffix of requests
    std::string r4; // key of answers
};
