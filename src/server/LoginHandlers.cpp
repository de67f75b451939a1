// Links logins to accounts, and deletes accounts.
#include "net/hits/CPlayerDeleteRequest.h"
#include "net/hits/CServiceLoginInfoRequest.h"
#include "net/hits/CServiceLoginMigrationRequest.h"
#include "net/hits/CValidateDbRequest.h"
#include "platform/services/PlayerToken.h"
#include "server/CAccountStore.h"
#include "server/Handlers.h"

using namespace Server;

// A device id needs no proof. A sign-in service must have signed the player's token.
bool Server::IsLoginValid(ELoginService service, std::string_view userId, const std::optional<std::string>& token) {
    if (userId.empty())
        return false;
    if (service == ELoginService::DeviceId)
        return true;
    const auto player = service == ELoginService::GooglePlay && token ? PlayerToken::Check(*token) : std::nullopt;
    return player && player->id == userId;
}

static Response ValidateDb(CAccountStore&, const CValidateDbRequest&, SHitContext&) {
    return std::make_unique<CValidateDbResponse>();
}

// Anyone who knows a device id could send this, so only development builds allow it.
static Response DeletePlayer([[maybe_unused]] CAccountStore& store,
                             [[maybe_unused]] const CPlayerDeleteRequest& request, SHitContext&) {
#ifdef VANDREL_DEVELOPMENT
    if (auto account = store.FindLogin(ELoginService::DeviceId, request.uid); account && !store.Remove(*account))
        return Refuse();
    return std::make_unique<CPlayerDeleteResponse>();
#else
    return Refuse();
#endif
}

// The game creates such an account when it starts on a new phone. Its player hasn't started a run or paid anything yet.
static bool IsUnused(const CAccount& account) {
    const CTransportUserInfo& info = account.info;
    const bool wasReset = account.lastBattleEnd == 0; // its damaged record may still be repaired
    return !wasReset && account.lastBattleId == 0 && info.level == 1 && info.playedGamesCount == 0 &&
           info.realMoneySpendedForIaps == 0;
}

static Response LoginInfo(CAccountStore& store, const CServiceLoginInfoRequest& request, SHitContext&) {
    if (request.service == ELoginService::DeviceId || !IsLoginValid(request.service, request.uid, request.token))
        return Refuse();
    auto response = std::make_unique<CServiceLoginInfoResponse>();
    if (auto id = store.FindLogin(request.service, request.uid)) {
        const std::optional<CAccount> account = store.Read(*id);
        if (!account)
            return Refuse();
        if (IsUnused(*account) || request.identificationId == account->info.identificationId)
            return response; // the game links the login without asking
        response->existingPlayerLevel = account->info.level;
        response->existingPlayerName = account->info.name;
    }
    return response;
}

// A login stays with its account, unless that is unused: a player may have linked his new phone before his old one.
static bool Link(CAccountStore& store, const CServiceLoginMigrationRequest& request, SHitContext& context) {
    const std::optional<int64_t> linked = store.FindLogin(request.service, request.uid);
    if (!linked)
        return store.AddLogin(request.service, request.uid, context.account);
    std::optional<CAccount> account = store.Read(*linked);
    if (*linked == context.account || !account || !IsUnused(*account))
        return true;
    account->sessions.reset(); // the new phone must sign in again, which leads to the old account
    return store.Write(*linked, *account) && store.MoveLogin(request.service, request.uid, context.account);
}

static Response LinkLogin(CAccountStore& store, const CServiceLoginMigrationRequest& request, SHitContext& context) {
    if (request.service == ELoginService::DeviceId || !IsLoginValid(request.service, request.uid, request.token) ||
        !Link(store, request, context))
        return Refuse();
    return std::make_unique<CServiceLoginMigrationResponse>();
}

SERVES(ValidateDb, DeletePlayer, LoginInfo, LinkLogin)
