// Signing in, the tutorial's state, the player's name and preferences.
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticNameChange.h"
#include "data/ids/ECurrencyType.h"
#include "net/hits/CAcceptPrivacyPolicyRequest.h"
#include "net/hits/CChangeNameRequest.h"
#include "net/hits/CChurnPredictRequest.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CRefreshTokenRequest.h"
#include "net/hits/CSetCustomPlayerDataRequest.h"
#include "net/hits/CSetTutorialStateRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "server/Periods.h"
#include <algorithm>

using namespace Server;
using Source = EServerCurrencyModificationSource;

// --- Signing in ------------------------------------------------------------------------------------------------------

#ifdef VANDREL_DEVELOPMENT
static void ApplyCheats(CTransportUserInfo& info, const CTransportCheatUserInfo& wanted) {
    // An empty name, champion list or item list keeps what the account has. The numbers, perks and
    // skills are copied even if they are zero or empty.
    if (!wanted.name.empty())
        info.name = wanted.name;
    info.actualSoftCurrency = wanted.actualSoftCurrency;
    info.actualHardCurrency = wanted.actualHardCurrency;
    info.freeSkillPoints = wanted.freeSkillPoints;
    info.freePerkPoints = wanted.freePerkPoints;
    info.energy = wanted.energy;
    info.xpOnCurrentLevel = wanted.xpOnCurrentLevel;
    // The level is raised to at least 1 first because it is the upper limit of the next clamp,
    // which needs a limit not below 1. A wanted level of 0 with a last seen level of 5 gives 1 and
    // 1.
    info.level = std::max(wanted.level, 1);
    info.lastSeenlevel = std::clamp(wanted.lastSeenlevel, 1, info.level);
    // Progress in a chapter that the table doesn't have is ignored, since other handlers look the
    // highest chapter up there.
    if (CConfigGameValues::chapters()[wanted.playerProgress.maxUnlockedChapter])
        info.playerProgress = wanted.playerProgress;
    if (!wanted.champions.empty())
        info.champions = wanted.champions;
    if (!wanted.items.empty())
        info.items = wanted.items;
    info.perks = wanted.perks;
    info.skills = wanted.skills;
}
#endif

static Response Connect(CAccount& account, const CHitConnectRequest& request, SHitContext& context) {
#ifdef VANDREL_DEVELOPMENT
    // Comes before the single values below, so that these can overwrite parts of the advanced
    // account.
    if (request.likeABoss)
        account.MakeAdvanced(request.likeABossMaxChapter, request.likeABossAllItems);
    if (request.userInfo)
        ApplyCheats(account.info, *request.userInfo);
#endif
    if (account.info.name.empty()) // lost with a damaged record
        account.info.name = request.nickName;
    // Renewal must come before Record, so that the answer already contains the new periods and
    // what they changed.
    RenewAll(account, context);
    auto response = std::make_unique<CHitConnectResponse>();
    response->userInfo = account.Record(context.now);
    return response;
}

// The login may have moved to another account. Then the game must load that one first.
static Response RefreshToken(CAccount& account, const CRefreshTokenRequest& request, SHitContext&) {
    // A request without an id is compared with the account's own id and therefore passes.
    if (request.identificationId.value_or(account.info.identificationId) != account.info.identificationId)
        return Refuse(EErrorState::InvalidCommunicationToken);
    return std::make_unique<CRefreshTokenResponse>();
}

static Response UserInfo(CAccount& account, const CUserInfoRequest&, SHitContext& context) {
    // Renews first for the same reason as Connect, but leaves the name as it is.
    RenewAll(account, context);
    auto response = std::make_unique<CUserInfoResponse>();
    response->userInfo = account.Record(context.now);
    return response;
}

// --- Player data -----------------------------------------------------------------------------------------------------

static Response AcceptPrivacyPolicy(CAccount& account, const CAcceptPrivacyPolicyRequest&, SHitContext&) {
    account.info.privacyPolicyStatus = EPrivacyConsentStatus::Accepted;
    return std::make_unique<CAcceptPrivacyPolicyResponse>();
}

static Response SetTutorialState(CAccount& account, const CSetTutorialStateRequest& request, SHitContext&) {
    account.Advance(request.state);
    auto response = std::make_unique<CSetTutorialStateResponse>();
    // Answers with the state that the account has after Advance, which needn't be the requested
    // one.
    response->state = account.info.tutorialState;
    return response;
}

static Response SetCustomPlayerData(CAccount& account, const CSetCustomPlayerDataRequest& request, SHitContext&) {
    // The id is a number from the request and may match no enumerator, so it is looked up among
    // the known values.
    if (request.id == ECustomPlayerData::None || !Contains(EnumValues<ECustomPlayerData>(), request.id))
        return Refuse();
    auto& flags = account.info.customPlayerData;
    // Finds the flag or adds it, so that an id is listed once. Inserting can move the list, which
    // is why the iterator is taken again from the insertion before the value is set.
    auto flag = std::ranges::find(flags, request.id, &CCustomPlayerData::id);
    if (flag == flags.end())
        flag = flags.insert(flag, {request.id, false});
    flag->value = request.value;
    auto response = std::make_unique<CSetCustomPlayerDataResponse>();
    response->newData = *flag;
    return response;
}

// A request for the current name repeats one whose response was lost: it is free.
static Response ChangeName(CAccount& account, const CChangeNameRequest& request, SHitContext&) {
    CTransportUserInfo& info = account.info;
    auto response = std::make_unique<CChangeNameResponse>();
    // Created before the branch, so that the answer also has this part when the name stays the
    // same and nothing is paid.
    CTransportAnalyticsData& changes = response->analyticsData.emplace();
    if (request.newName != info.name) {
        // The name is checked before the payment, so a forbidden name costs nothing. If the
        // payment fails, the name and the count of changes stay as they were.
        if (!CConfigStaticNameChange::IsAllowed(request.newName) ||
            !account.Pay(ECurrencyType::Gold, CConfigStaticNameChange::GetPrice(info.usedNameChanges),
                         Source::NameChange, changes))
            return Refuse();
        info.name = request.newName;
        // Counted only after paying: the price above depends on the changes made before this one,
        // and the next price on the new count.
        info.usedNameChanges++;
    }
    // Read from the account, so that a repeated request gets the same kind of answer as a paid
    // change.
    response->newName = info.name;
    response->newHardCurrency = info.actualHardCurrency;
    response->usedNameChanges = info.usedNameChanges;
    return response;
}

// Makes the next few battles easier for a player who is likely to quit, once per account.
static Response ChurnPredict(CAccount& account, const CChurnPredictRequest&, SHitContext&) {
    constexpr int battles = 5;
    // The state goes from NotUsed to Active here and to Used in EndBattle. Neither handler sets it
    // back, so a second request is refused.
    if (account.info.churnPredictionState != EChurnPredictionState::NotUsed)
        return Refuse();
    account.info.churnPredictionState = EChurnPredictionState::Active;
    // EndBattle counts this down while the state is Active; the fifth battle that ends brings it
    // to 0 and finishes the help.
    account.churnBattles = battles;
    return std::make_unique<CChurnPredictResponse>();
}

SERVES(Connect, RefreshToken, UserInfo, AcceptPrivacyPolicy, SetTutorialState, SetCustomPlayerData, ChangeName,
       ChurnPredict)
