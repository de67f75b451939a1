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

// The way from the press to the purse, for every reward that the pages hand out. What is under way is known by its
// name: rows show something else a moment later, and records are made anew.
//
//     claims.Claim<CClaimQuestResponse>(
//         {.name = {EKind::Quest, 0, guid}, .gains = GainsOf(pack), .source = source},
//         [guid](auto answered, auto failed, bool lock) { Hits().ClaimQuest(guid, false, answered, failed, lock); },
//         [](const CClaimQuestResponse& answer) {
//             Account().quests.Update(answer.currentQuests);
//             return &answer.newData;
//         });
//
// The press counts at once: pages take what is under way for claimed, and listen to Changed. What is refused is under
// way no longer. An answer reaches the account also when the menu has gone meanwhile.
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
        CTransportRewardData gains{}; // fly at once; parts of things are credited with the answer
        SRewardStarts starts{};       // things fly from where boosters do
        ECurrencyModificationSource source = ECurrencyModificationSource::None;
        bool bringsCrate = false; // nothing else can be taken until it is there
        std::string cratePlacement{};
        ECurrencyModificationSource crateSource = ECurrencyModificationSource::None;
        EAdSources ad = EAdSources::None; // to be watched first
        std::function<void()> adWatched{};
    };
    template <class R> using Request = std::function<void(CServerHits::On<R>, CServerHits::OnError, bool lockScreen)>;
    // Gives the account what the answer brings, and finds the reward in it. Null: all has been credited.
    template <class R> using Take = std::function<const CTransportReward*(const R&)>;

    template <class R> void Claim(SClaim claim, Request<R> request, Take<R> take) {
        Begin(std::move(claim), [request = std::move(request), take = std::move(take)](const SClaim& claim) {
            const CPendingRequest open(CPendingRequest::EFor::Press, claim.name.Text());
            open.AskForAccount([request, lock = claim.bringsCrate](auto... ends) { request(ends..., lock); },
                               [open, claim, take](const R& answer) { Arrive(open, claim, take(answer)); },
                               [open, claim] { End(open, claim); });
        });
    }
    static bool IsUnderWay() { return CPendingRequest::IsAnyPending(CPendingRequest::EFor::Press); }
    static bool IsUnderWay(const SName& name);
    // One at a time: it was asked for, or is being opened. Nothing that might bring another one can be bought or taken.
    static bool IsCrateComing();
    static bool MayClaim(const SName& name); // else a press does nothing

    CEvent<> Changed; // something is under way, or no longer

    static CRewardClaims* Current(); // null where no main menu is
    static CTransportRewardData GainsOf(const CConfigStaticRewardsBase::CRewardConstant& pack, int times = 1);
    static SRewardStarts From(Transform* start);
    // The parts that he can still use.
    static void FlyParts(EItemId id, int count, Transform* start);
    // Nobody carries more than two of a kind. False: he is told.
    static bool HasRoomFor(const std::vector<EBoosterId>& boosters);
    // Credits parts, and lets fly in what became silver instead.
    static void TakeParts(const std::vector<CTransportRewardItem>& items, ECurrencyModificationSource source,
                          Transform* start);

private:
    using Send = std::function<void(const SClaim&)>;

    void Begin(SClaim claim, Send send);
    void Start(const SClaim& claim, const Send& send);
    static void Show(const SClaim& claim);
    static void Arrive(const CPendingRequest& open, const SClaim& claim, const CTransportReward* reward);
    static void End(const CPendingRequest& open, const SClaim& claim);
};
