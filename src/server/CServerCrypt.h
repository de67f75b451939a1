/*
 * Holds one set of keys for both directions; each method returns nothing if its input or a cipher
 * step fails.
 */
#pragma once
#include "net/wire/ICrypt.h"
#include "net/wire/KLC.h"

// The server's side of the traffic encryption.
class CServerCrypt final : public ICrypt {
public:
    explicit CServerCrypt(KLC keys) : keys(std::move(keys)) {}
    std::optional<std::string> GetCrypted(std::string_view str) const override;
    std::optional<std::string> GetDecrypted(std::string_view str) const override;

private:
    KLC keys;
};
