/*
 * Keeps the signed-in games of an account as hashes of their tokens, ordered by last use. Open
 * returns the readable token once and stores its SHA-256; Use hashes what a request brings and
 * moves the match to the back, so the front is the one to drop.
 */
#include "server/CSessions.h"
#include "platform/storage/Cipher.h"
#include "platform/text/Text.h"
#include <algorithm>

DESCRIBE(CSession)
    FIELDS(hash, lastUse)
END
DESCRIBE(CSessions)
    FIELDS(games)
END

static std::string HashOf(std::string_view token) { return Cipher::ToBase64(Cipher::Sha256(AsBytes(token))); }

std::string CSessions::Open(int64_t account, int64_t now) {
    std::erase_if(games, [now](const CSession& one) { return now - one.lastUse > lifetime; });
    if (games.size() == maxCount)
        games.erase(games.begin());
    const std::string token = ToText(account) + "." + Cipher::ToBase64(Cipher::Random(32));
    games.push_back({HashOf(token), now});
    return token;
}

bool CSessions::Use(std::string_view token, int64_t now) {
    const auto game = std::ranges::find(games, HashOf(token), &CSession::hash);
    if (game == games.end() || now - game->lastUse > lifetime)
        return false;
    game->lastUse = now;
    std::rotate(game, game + 1, games.end());
    return true;
}

std::optional<int64_t> CSessions::AccountOf(std::string_view token) {
    // Without a dot, find returns npos and substr keeps the whole text.
    return ParseInt(token.substr(0, token.find('.')));
}
