#include "platform/services/PlayerToken.h"
#include "platform/services/SignedText.h"
#include "platform/storage/Json.h"

DESCRIBE(PlayerToken)
    FIELDS(id, name)
END

std::string PlayerToken::Sign() const { return SignedText::Sign(Json::Write(*this), "sign-in"); }

std::optional<PlayerToken> PlayerToken::Check(std::string_view token) {
    auto text = SignedText::Read(token, "sign-in");
    return text ? Json::Read<PlayerToken>(*text) : std::nullopt;
}
