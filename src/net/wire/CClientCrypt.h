#pragma once
#include "net/wire/ICrypt.h"

// The game's side of the traffic encryption: AES for requests, Triple-DES for responses. Both carry a suffix that the
// receiver checks or cuts off.
class CClientCrypt final : public ICrypt {
public:
    CClientCrypt(std::string r1, std::string r2, std::string r3, std::string r4);
    std::optional<std::string> GetCrypted(std::string_view str) const override;
    std::optional<std::string> GetDecrypted(std::string_view str) const override;

private:
    std::string r1; // key of requests; responses end with a suffix of the same length
    std::string r2; // initialisation vector of requests
    std::string r3; // suffix of requests
    std::string r4; // key of responses
};
