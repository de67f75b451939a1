#include "platform/services/StoreToken.h"
#include "platform/services/SignedText.h"
#include "platform/storage/Json.h"

DESCRIBE(StoreToken)
    FIELDS(product, transaction)
END

std::string StoreToken::Sign() const { return SignedText::Sign(Json::Write(*this), "store"); }

std::optional<StoreToken> StoreToken::Check(std::string_view token) {
    auto text = SignedText::Read(token, "store");
    return text ? Json::Read<StoreToken>(*text) : std::nullopt;
}
