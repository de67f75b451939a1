/*
 * Fills a list with buttons that send server requests or open server dialogs, and shows the latest
 * answer as indented text. Two static tables hold the entries; ShowRequests and ShowDialogs empty
 * the list and build one button per entry. A response goes through STell to Write as JSON, a
 * refusal goes there as the name of its error. Arguments that depend on the account are read at
 * the moment of the press, so earlier answers can affect later requests. OnUpdate keeps the server
 * clock and the hit counters current.
 */
#include "tests/content/hits/CHitsList.h"
#include "account/CLocalUserInfo.h"
#include "data/ids/EArenaEvent.h"
#include "data/ids/EBanType.h"
#include "data/ids/EBoosterClaimType.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "net/client/CServerHits.h"
#include "net/hits/CAcceptPrivacyPolicyRequest.h"
#include "net/hits/CActivateBoosterRequest.h"
#include "net/hits/CArenaRewardClaimRequest.h"
#include "net/hits/CBatlePassUnlockTierRequest.h"
#include "net/hits/CBuyChampionRequest.h"
#include "net/hits/CBuyDailyDealRequest.h"
#include "net/hits/CBuySkillsAndPerskRequest.h"
#include "net/hits/CChangeNameRequest.h"
#include "net/hits/CChurnPredictRequest.h"
#include "net/hits/CClaimAdRewardChestRequest.h"
#include "net/hits/CClaimBattlePassRewardRequest.h"
#include "net/hits/CClaimDailyRewardRequest.h"
#include "net/hits/CClaimFreeChestRequest.h"
#include "net/hits/CClaimQuestRequest.h"
#include "net/hits/CClaimQueuedRewardRequest.h"
#include "net/hits/CClaimRewardForChapterRequest.h"
#include "net/hits/CClaimRewardForLevelRequest.h"
#include "net/hits/CClaimRewardForLuckyWheelEventRequest.h"
#include "net/hits/CClaimTreasureJourneyRequest.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CGetArenaDataRequest.h"
#include "net/hits/CGetBatlePassDataRequest.h"
#include "net/hits/CGetCrateForScrapRequest.h"
#include "net/hits/CGetLeaderboardsDataRequest.h"
#include "net/hits/CGetLuckywheelDataRequest.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CHitUseItemUpgradeAdRequest.h"
#include "net/hits/CLevelSeenRequest.h"
#include "net/hits/CLuckyWheelSpinRequest.h"
#include "net/hits/CNewChapterSeenRequest.h"
#include "net/hits/COfferwallClaimRequest.h"
#include "net/hits/CProcessIngamePurchasesRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "net/hits/CServiceLoginInfoRequest.h"
#include "net/hits/CServiceLoginMigrationRequest.h"
#include "net/hits/CSetCustomPlayerDataRequest.h"
#include "net/hits/CSetTutorialStateRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUpdateInventorySlotsRequest.h"
#include "net/hits/CUpgradeChampionRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "net/hits/CValidatePurchaseEnergyForAdRequest.h"
#include "net/hits/CValidatePurchaseRequest.h"
#include "platform/scene/Transform.h"
#include "platform/services/PlayerToken.h"
#include "platform/services/StoreToken.h"
#include "platform/storage/Json.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"
#include "tests/content/account/CDemoServer.h"

DESCRIBE(CHitsList, Component)
    FIELDS(list, button, answer, state)
    HANDLERS(ShowRequests, ShowDialogs, Skip, Refuse)
END

namespace {
// Shows any response as text.
struct STell {
    // Held by value, so that a copy of STell can wait for an answer after the button's handler has
    // returned.
    std::function<void(std::string_view)> show;
    // A template, because the response types differ and one STell has to serve as the callback for
    // all of them.
    template <class R> void operator()(const R& response) const { show(Json::Write(response)); }
};

// Built on first use and then kept, so both service login requests sign with the same identity.
const PlayerToken& Visitor() {
    static const PlayerToken player{"visitor", "Visitor"};
    return player;
}

// Gives an empty key when the account has no quests, because begin() has no element to read then.
std::string FirstQuest() {
    const auto& quests = Account().quests.quests;
    return quests.Size() > 0 ? quests.begin()->key : "";
}
// The battle id kept in the account, or 0 while there is none. The StartBattleRequestHit entry
// stores it, so press that one before the entries that refer to a battle.
int LastBattle() { return Account().battleId.value_or(0); }

using OnError = CServerHits::OnError;
struct SRequest {
    const char* name;
    // A plain function pointer is enough, since the entries' lambdas capture nothing and get the
    // server, the output and the error callback as parameters.
    void (*send)(CServerHits& hits, const STell& tell, const OnError& failed);
};
// Takes the label and the called method from the same name, so they can't differ. The arguments
// are pasted into the lambda's body and evaluated at each press, not when the table is built, so
// values from Account() and Hits() are current. Being variadic, the macro also accepts braced
// lists with commas in them. The error callback may go unused because AcceptPrivacyPolicy doesn't
// take one.
#define REQUEST(NAME, ...)                                                                                             \
    {                                                                                                                  \
#NAME, [](CServerHits & hits, const STell& tell,                                                               \
                  [[maybe_unused]] const OnError& failed) { hits.NAME(__VA_ARGS__); }                                  \
    }
// The buttons appear in this order. Entries that read a list from the account have to allow for an
// empty one: BuyDailyDeal sends an empty text when there are no deals, instead of calling front()
// on nothing. The shop purchase puts the server time into its token, so presses at different
// seconds sign different tokens.
const SRequest requests[] = {
    REQUEST(UserInfoHit, tell, failed),
    REQUEST(ConnectHit, tell, failed),
    REQUEST(
        StartBattleRequestHit, EChapterId::Chapter1, false, Account().loadout.GetEquipmentForBattle(), false,
        EArenaEvent::Standard,
        [tell](const CStartBattleResponse& response) {
            // Stored before the response is shown, for EndBattleRequestHit and
            // IngamePurchasestHit, which read it through LastBattle().
            Account().SetBattleId(response.battleId);
            tell(response);
        },
        failed),
    {"EndBattleRequestHit",
     [](CServerHits& hits, const STell& tell, const OnError& failed) {
         // Written out instead of using REQUEST, because the run is filled in field by field
         // before it is sent.
         CEndBattleRequest run;
         run.battleId = LastBattle();
         run.chapter = EChapterId::Chapter1;
         run.completedRooms = 8;
         run.killedEnemies = 60;
         run.scrap = 20;
         hits.EndBattleRequestHit(run, tell, failed);
     }},
    REQUEST(IngamePurchasestHit, {0, 0, true, LastBattle()}, tell, failed),
    REQUEST(LevelSeenRequestHit, tell, failed),
    REQUEST(NewChapterSeenRequestHit, tell, failed),
    REQUEST(UpgradeItem, EItemId::Weapon_Mp5, 1, tell, failed),
    REQUEST(UseItemUpgradeAd, EItemId::Weapon_Mp5, true, tell, failed),
    REQUEST(UpgradeChampionRequest, EChampionId::Champ1YoungPriest, 1, tell, failed),
    REQUEST(BuyChampionHit, EChampionId::Champ2Artemis, "", tell, failed),
    REQUEST(BuySkillsAndPerskHit, {ESkillId::Damage}, {}, tell, failed),
    REQUEST(UpdateInventorySlotsRequest, {{EEquipmentSlotId::Gun, EItemId::Weapon_Mp5}}, Account().loadout.Champ,
            Account().tutorialState, tell, failed),
    REQUEST(BuyDailyDeal, Account().dailyDeals.Deals.empty() ? "" : Account().dailyDeals.Deals.front().Guid, tell,
            failed),
    REQUEST(ValidateShopPurchaseHit, EProductId::SmallGoldPack,
            StoreToken{"vandrel.small_gold_pack", ToText(Hits().ServerTime.EpochTime())}.Sign(), tell, failed, true),
    REQUEST(ValidatePurchaseEnergyForAdRequest, tell, failed),
    REQUEST(RewardSeenHit, Account().rewardsToClaim.Current(), false, tell, failed, true),
    REQUEST(ClaimQueuedRewardHit, "", tell, failed, true),
    REQUEST(ClaimFreeChest, tell, failed),
    REQUEST(ClaimCrateForAd, tell, failed),
    REQUEST(GetCrateForScrapHit, tell, failed),
    REQUEST(ClaimDailyRewardRequest, true, true, tell, failed),
    REQUEST(ClaimQuest, FirstQuest(), false, tell, failed, true),
    REQUEST(ClaimRewardForLevelRequest, ERewardForLevel::Reward3, true, tell, failed),
    REQUEST(ClaimRewardForChapterRequest, ERewardForRoom::Chapter2Reward4, true, tell, failed),
    REQUEST(ClaimTreasureJourney, Account().treasureJourney.CurrentIndex + 1, false, false, tell, failed, true),
    REQUEST(ActivateBoosterRequest, Account().boosters.FreeBooster, EBoosterClaimType::Free, tell, failed),
    REQUEST(GetLuckyWheelDataRequest, tell, failed, true),
    REQUEST(LuckyWheelSpinRequest, 1, tell, failed),
    REQUEST(ClaimLuckyWheelEvent, 0, tell, failed),
    REQUEST(GetBattlePassDataRequest, tell, failed),
    REQUEST(ClaimBattlePassReward, 0, true, false, true, tell, failed),
    REQUEST(BattlePassUnlockTier, tell, failed),
    REQUEST(GetArenaData, tell, failed),
    REQUEST(GetLeaderboardsData, tell, failed),
    REQUEST(ArenaRewardClaim, tell, failed),
    REQUEST(ClaimOfferwallReward, "event", 1, tell, failed),
    REQUEST(ChangeNameRequest, "Name " + ToText(Account().usedNameChanges), tell, failed),
    REQUEST(SetTutorialState, ETutorialState::MenuPerkPhaseCompleted, tell, failed),
    REQUEST(SetCustomPlayerDataRequest, ECustomPlayerData::StarterPackSeen, true, tell, failed),
    REQUEST(AcceptPrivacyPolicy, tell),
    REQUEST(ChurnPredict, tell, failed),
    REQUEST(ServiceLoginInfoRequest, Visitor().Sign(), {}, "visitor", ELoginService::GooglePlay, tell, failed),
    REQUEST(ServiceLoginMigrationRequest, Visitor().Sign(), {}, "visitor", ELoginService::GooglePlay, tell, failed),
};
#undef REQUEST

struct SDialog {
    const char* name;
    void (*show)();
};
// These open the dialogs directly, so no request has to fail first. "Banned for days" passes a
// time 90061 seconds after the server's present one, which is 1 day, 1 hour, 1 minute and 1
// second, so that none of these units is zero.
const SDialog dialogs[] = {
    {"Any error", [] { CServerHits::ShowError(EErrorState::BattleNotFound); }},
    {"Offline", [] { CServerHits::ShowError(EErrorState::ConnectionRejected); }},
    {"Maintenance", [] { CServerHits::ShowError(EErrorState::ServerOffline); }},
    {"Locked player", [] { CServerHits::ShowError(EErrorState::PlayerLocked); }},
    {"Try again", [] { CServerHits::ShowRetryError(nullptr, EErrorState::ConnectionTimeout); }},
    {"Try offline", [] { CServerHits::ShowRetryError(nullptr, EErrorState::ConnectionRejected); }},
    {"Session expired", &CServerHits::ShowSessionExpired},
    {"New version", &CServerHits::ShowBadVersion},
    {"Banned", [] { CServerHits::ShowPlayerBan(EBanType::Permanent, 0); }},
    {"Banned for days", [] { CServerHits::ShowPlayerBan(EBanType::None, Hits().ServerTime.EpochTime() + 90061); }},
    {"Account leaves", [] { CServerHits::ShowAccountDeletionDialog(nullptr, nullptr, 3725); }},
};

// One member per line.
std::string Formatted(std::string_view json) {
    // Walks through the text once and adds breaks and indentation only outside of strings. For
    // example, {"a":1,"b":[]} becomes an opening brace, then "a": 1, and "b": [] on lines of their
    // own, indented by two spaces, then the closing brace. Brackets have to be balanced, because
    // depth is unsigned and would wrap below zero.
    std::string text;
    size_t depth = 0;
    bool isQuoted = false;
    auto newLine = [&] { text += "\n" + std::string(2 * depth, ' '); };
    for (size_t i = 0; i < json.size(); i++) {
        const char c = json[i];
        // A quote after a backslash belongs to the string and doesn't end it. The check for i == 0
        // keeps the look back inside the text.
        if (c == '"' && (i == 0 || json[i - 1] != '\\'))
            isQuoted = !isQuoted;
        // Brackets, commas and colons within a string are plain text and must not cause breaks.
        // The closing quote has already cleared isQuoted, so it is copied by the last branch
        // below.
        if (isQuoted) {
            text += c;
            continue;
        }
        // Looks one character ahead, so an opening bracket must not be the last character. Empty
        // objects and arrays stay on one line.
        const bool isEmpty = (c == '{' || c == '[') && (json[i + 1] == '}' || json[i + 1] == ']');
        if (isEmpty) {
            text += c;
            // Takes the closing bracket along. If the loop met it separately, it would lower a
            // depth that was never raised for it.
            text += json[++i];
        } else if (c == '{' || c == '[') {
            text += c;
            depth++;
            newLine();
        } else if (c == '}' || c == ']') {
            // Lowered before the break, so that the closing bracket lines up with the line that
            // opened it.
            depth--;
            newLine();
            text += c;
        } else {
            text += c;
            if (c == ',')
                newLine();
            else if (c == ':')
                text += ' ';
        }
    }
    return text;
}
} // namespace

void CHitsList::Clear() {
    // Goes from the last child to the first, so the indexes still to come stay valid even if a
    // destroyed child leaves the list at once. With no children the loop doesn't run.
    for (int i = list->ChildCount(); i-- > 0;)
        Destroy(&list->Child(i)->GetObject());
}

void CHitsList::Add(std::string_view name, std::function<void()> pressed) {
    // The new button becomes a child of the list, which is how Clear finds it again.
    SceneObject* made = Instantiate(button, list.Get());
    made->InChildren<Text>()->SetText(name);
    made->InChildren<Button>()->clicked.Add(Bind(this, std::move(pressed)));
}

void CHitsList::Write(std::string_view name, std::string_view json) {
    constexpr size_t most = 6000; // characters; a whole account would be too long to read
    // The limit applies after formatting, so added spaces and breaks count towards it, but the
    // name doesn't. A shorter text is kept whole, since substr stops at the end.
    answer->SetText(std::string(name) + "\n" + Formatted(json).substr(0, most));
}

void CHitsList::ShowRequests() {
    Clear();
    for (const SRequest& request : requests)
        Add(request.name, [this, &request] {
            // A copy for the two callbacks below, which run when the answer arrives. The request
            // itself can be captured by reference, because the table lives as long as the program.
            const std::string name = request.name;
            // Replaces the previous answer at once, so an old response isn't taken for the new one
            // while this request is on its way.
            Write(name, "...");
            // Both outcomes write to the same text. With several requests under way, it shows
            // whichever wrote last, and the name in its first line tells which that was.
            request.send(Hits(), STell{[this, name](std::string_view json) { Write(name, json); }},
                         [this, name](EErrorState error) { Write(name, "refused: " + EnumName(error)); });
        });
}

void CHitsList::ShowDialogs() {
    Clear();
    // The dialogs report nothing back, so their functions serve as press handlers directly and the
    // answer text stays as it was.
    for (const SDialog& dialog : dialogs)
        Add(dialog.name, dialog.show);
}

// 86400 seconds are one day, the same length by which OnUpdate counts the days.
void CHitsList::Skip() { CDemoServer::Current()->Skip(86400); }
void CHitsList::Refuse() { CDemoServer::Current()->Refuse(); }

void CHitsList::OnUpdate() {
    // Splits the seconds into whole days and the time of day. For example, 90061 gives day 1 and
    // 01:01:01: 90061 / 3600 is 25, and 25 % 24 leaves 1 hour.
    const int64_t now = Hits().ServerTime.EpochTime();
    state->SetText(Format("Day {0}, {1:D2}:{2:D2}:{3:D2}    {4} waiting, {5} on the way", now / 86400, now / 3600 % 24,
                          now / 60 % 60, now % 60, Hits().HitsInQueue(), Hits().ProcessingHits()));
}
