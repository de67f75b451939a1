#pragma once
#include "app/IMainMenu.h"
#include "data/CConfigStaticRewardsBase.h"
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "net/client/CPendingRequest.h"
#include "net/client/CServerHits.h"
#include "net/records/CTransportReward.h"
#include "services/EAdSources.h"
#include "services/ECurrencyModificationSource.h"

enum class EItemId : int32_t;

// Claims a reward of any page: from the press through the server's response to the account. A pending claim is
// identified by its name, because rows are reused and records replaced meanwhile.
//
//     claims.Claim<CClaimQuestResponse>(
//         {.name = {EKind::Quest, 0, guid}, .gains = GainsOf(pack), .source = source},
//         [guid](auto answered, auto failed, bool lock) { Hits().ClaimQuest(guid, false, answered, failed, lock); },
//         [](const CClaimQuestResponse& response) {
//             Account().quests.Update(response.currentQuests);
//             return &response.newData;
//         });
//
// A press counts immediately: pages show a pending reward as claimed, and listen to Changed. A refused claim is no
// longer pending. The response reaches the account even if the menu has closed.
class CRewardClaims final : public CExtendedBehaviour {
    DESCRIBED(CRewardClaims)

public:
    INNER_ENUM(EKind, int32_t, FreeTier, PremiumTier, Level, Room, Quest, Day, Entry, JourneyStep, ArenaSeason,
               WheelStars, FreeCrate, CrateForAd)
    struct SName {
        EKind kind;
        int number = 0;
        std::string guid{};
        std::string Text() const;
    };
    struct SClaim {
        SName name;
        CTransportRewardData gains{}; // fly immediately; parts of items are credited with the response
        SRewardStarts starts{};       // items start where boosters do
        ECurrencyModificationSource source = ECurrencyModificationSource::None;
        bool bringsCrate = false; // nothing else can be claimed until it has arrived
        std::string cratePlacement{};
        ECurrencyModificationSource crateSource = ECurrencyModificationSource::None;
        EAdSources ad = EAdSources::None; // must be watched first
        std::function<void()> adWatched{};
    };
    template <class R> using Request = std::function<void(CServerHits::On<R>, CServerHits::OnError, bool lockScreen)>;
    // Applies the response to the account and returns the reward in it. Null: everything is credited.
    template <class R> using Take = std::function<const CTransportReward*(const R&)>;

    template <class R> void Claim(SClaim claim, Request<R> request, Take<R> take) {
        Begin(std::move(claim), [request = std::move(request), take = std::move(take)](const SClaim& claim) {
            const CPendingRequest open(CPendingRequest::EFor::Press, claim.name.Text());
            open.AskForAccount([request, lock = claim.bringsCrate](auto... ends) { request(ends..., lock); },
                               [open, claim, take](const R& response) { OnResponse(open, claim, take(response)); },
                               [open, claim] { End(open, claim); });
        });
    }
    static bool IsUnderWay() { return CPendingRequest::IsAnyPending(CPendingRequest::EFor::Press); }
    static bool IsUnderWay(const SName& name);
    // A crate was requested or is being opened. Until it ends, nothing can be bought or claimed that may bring another
    // one.
    static bool IsCrateComing();
    static bool MayClaim(const SName& name); // false: a press does nothing

    CEvent<> Changed; // a claim has started or ended

    static CRewardClaims* Current(); // null outside of the main menu
    static CTransportRewardData GainsOf(const CConfigStaticRewardsBase::CRewardConstant& pack, int times = 1);
    static SRewardStarts From(Transform* start);
    // Shows only parts that the player can still use.
    static void FlyParts(EItemId id, int count, Transform* start);
    // A player can own two boosters of a kind. False: a tooltip says so.
    static bool CheckRoomFor(const std::vector<EBoosterId>& boosters);
    // Credits parts, and shows the silver paid for those that can't be used.
    static void TakeParts(const std::vector<CTransportRewardItem>& items, ECurrencyModificationSource source,
                          Transform* start);

private:
    using Send = std::function<void(const SClaim&)>;

    void Begin(SClaim claim, Send send);
    void Start(const SClaim& claim, const Send& send);
    static void Show(const SClaim& claim);
    static void OnResponse(const CPendingRequest& open, const SClaim& claim, const CTransportReward* reward);
    static void End(const CPendingRequest& open, const SClaim& claim);
};
