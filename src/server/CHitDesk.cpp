#include "server/CHitDesk.h"
#include "data/CDebug.h"
#include "platform/core/Log.h"
#include <algorithm>

using Server::Answer;
using Server::SMoment;

struct CHitDesk::SHandler {
    EHit hit;
    Answer (*serve)(CAccount& account, const CHitBase& request, SMoment& moment) = nullptr; // none: not served yet
};

namespace {
template <class R> R RequestOf(Answer (*)(CAccount&, const R&, SMoment&));

// The frame decides of which class a request is, so its kind says it all.
template <auto handler> Answer Call(CAccount& account, const CHitBase& request, SMoment& moment) {
    using Request = decltype(RequestOf(handler));
    return handler(account, static_cast<const Request&>(request), moment);
}
} // namespace

const CHitDesk::SHandler* CHitDesk::FindHandler(EHit hit) {
    using enum EHit;
    static constexpr SHandler handlers[] = {
        {PlayerDeleteRequest}, // by its id alone anybody could do it
        {ServiceConnectRequest, Call<Server::Connect>},
        {UserInfoRequest, Call<Server::UserInfo>},
        {ValidateDbRequest},
        {ValidatePurchaseRequest},
        {StartBattleRequest, Call<Server::StartBattle>},
        {EndBattleRequest, Call<Server::EndBattle>},
        {BuySkillsAndPerskRequest, Call<Server::BuySkillsAndPerks>},
        {RewardSeenRequest, Call<Server::RewardSeen>},
        {BuyDailyDealRequest},
        {LevelSeenRequest, Call<Server::LevelSeen>},
        {ClaimQueuedRewardRequest, Call<Server::ClaimQueuedReward>},
        {UpgradeItemRequest},
        {NewChapterSeenRequest, Call<Server::NewChapterSeen>},
        {UpdateInventorySlotsRequest, Call<Server::UpdateInventorySlots>},
        {RefreshTokenRequest, Call<Server::RefreshToken>},
        {ValidatePurchaseEnergyForCommericalRequest},
        {GetCrateForScrapRequest, Call<Server::GetCrateForScrap>},
        {ServiceLoginInfoRequest},
        {ServiceLoginMigrationRequest},
        {ClaimRewardForLevelRequest},
        {ClaimRewardForChapterRequest},
        {ClaimQuestRequest},
        {ClaimFreeChestRequest},
        {ClaimAdRewardChestRequest},
        {UpgradeChampionRequest},
        {BuyChampionRequest},
        {SetCustomPlayerDataRequest, Call<Server::SetCustomPlayerData>},
        {ClaimDailyRewardRequest},
        {LuckyWheelSpinRequest},
        {GetLuckyWheelDataRequest},
        {SetTutorialStateRequest, Call<Server::SetTutorialState>},
        {ClaimRewardForLuckyWheelEventRequest},
        {ChangeNameRequest},
        {GetBatlePassDataRequest},
        {ClaimBattlePassRewardRequest},
        {GetLeaderboardsDataRequest},
        {ProcessIngamePurchasesRequest, Call<Server::ProcessIngamePurchases>},
        {ChurnPredictRequest},
        {GetArenaDataRequest},
        {ArenaRewardClaimRequest},
        {BattlePassUnlockTierRequest},
        {ActivateBoosterRequest},
        {ClaimTreasureJourneyRequest},
        {ClaimOfferwallRequest},
        {UseItemUpgradeAdRequest},
        {AcceptPrivacyPolicyRequest, Call<Server::AcceptPrivacyPolicy>},
        // What tools ask for stays closed for good: nobody has an administrator's secret.
        {LockPlayerRequest},
        {CopyPlayerToDevelopRequest},
        {RefreshUserRequest},
        {StartEditUserRequest},
        {ServerInfoRequest},
        {DeleteUserRequest},
    };
    auto handler = std::ranges::find(handlers, hit, &SHandler::hit);
    return handler == std::end(handlers) ? nullptr : handler;
}

CHitDesk::CHitDesk(const std::string& path, Clock clock, std::optional<int> seed)
    : clock(std::move(clock)), store(path), random(seed ? CSubtractiveRandom(*seed) : CSubtractiveRandom()) {}

Answer CHitDesk::Serve(const CHitBase& request) {
    const SHandler* handler = FindHandler(request.hit);
    if (!handler || !handler->serve) {
        Log::Warning("The server doesn't serve " + EnumName(request.hit));
        return Server::Refuse(EErrorState::InternalServerError);
    }

    std::lock_guard lock(mutex);
    Answer answer = Server::Refuse(EErrorState::InternalServerError);
    int64_t id = 0, now = 0;
    bool isStored = false;
    try {
        isStored = store.Change([&] {
            now = clock(); // the file may have been locked for a while
            EErrorState why = EErrorState::InternalServerError;
            std::optional<int64_t> found = FindAccount(request, now, why);
            std::optional<CAccount> account = found ? store.Read(*found) : std::nullopt;
            if (!account) {
                answer = Server::Refuse(why);
                return false;
            }
            id = *found;
            account->BringUpToDate(now);
            SMoment moment{now, random};
            answer = handler->serve(*account, request, moment);
            return !Server::IsRefusal(*answer) && store.Write(id, *account);
        });
    } catch (const std::exception& fault) {
        Log::Exception(fault);
        return Server::Refuse(EErrorState::InternalServerError);
    }
    if (!isStored)
        return Server::IsRefusal(*answer) ? std::move(answer) : Server::Refuse(EErrorState::InternalServerError);

    if (auto* connected = dynamic_cast<CHitConnectResponse*>(answer.get()))
        connected->communicationToken = sessions.Open(id, now);
    else if (auto* refreshed = dynamic_cast<CRefreshTokenResponse*>(answer.get()))
        refreshed->communicationToken = sessions.Open(id, now);
    return answer;
}

std::optional<int64_t> CHitDesk::FindAccount(const CHitBase& request, int64_t now, EErrorState& why) {
    if (auto* connect = dynamic_cast<const CHitConnectRequest*>(&request))
        return FindLogin(connect->service, connect->deviceId, &connect->nickName, now, why);
    if (auto* refresh = dynamic_cast<const CRefreshTokenRequest*>(&request))
        return FindLogin(refresh->service, refresh->deviceId, nullptr, now, why);
    why = EErrorState::InvalidCommunicationToken;
    auto* signedIn = dynamic_cast<const CHitRequestTokenBased*>(&request);
    if (!signedIn || !signedIn->communicationToken)
        return {};
    return sessions.Find(*signedIn->communicationToken, now);
}

// Sign-in services would have to vouch for their players, so only devices are known yet.
std::optional<int64_t> CHitDesk::FindLogin(ELoginService service, const std::string& userId, const std::string* newName,
                                           int64_t now, EErrorState& why) {
    if (service == ELoginService::DeviceId && !userId.empty()) {
        if (auto known = store.FindLogin(service, userId))
            return known;
        if (newName) {
            int64_t made = store.Add(service, userId, CAccount::New(*newName, now));
            return made > 0 ? std::optional(made) : std::nullopt;
        }
    }
    why = EErrorState::InvalidServiceValidation;
    return {};
}
