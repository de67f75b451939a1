/*
 * Plays random requests of three players against one dispatcher and checks the stored rows after
 * each of them. CSimulation draws a request, CFiller fills its fields by walking the type
 * descriptions, MakeValid often turns it into a plausible one, and the dispatcher serves it. A
 * refusal must leave the rows as they were. An accepted request may change just the acting
 * player's account, must keep the totals at zero or above, may credit one source once, and must
 * report its currency changes. Values from accepted responses flow back into CFiller, so that
 * later requests refer to ids that exist.
 */
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/CSubtractiveRandom.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ECurrencyType.h"
#include "net/hits/CBuyChampionRequest.h"
#include "net/hits/CBuyDailyDealRequest.h"
#include "net/hits/CClaimBattlePassRewardRequest.h"
#include "net/hits/CClaimQuestRequest.h"
#include "net/hits/CClaimRewardForChapterRequest.h"
#include "net/hits/CClaimRewardForLevelRequest.h"
#include "net/hits/CClaimRewardForLuckyWheelEventRequest.h"
#include "net/hits/CClaimTreasureJourneyRequest.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CLuckyWheelSpinRequest.h"
#include "net/hits/CRefreshTokenRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "net/hits/CValidatePurchaseRequest.h"
#include "net/wire/CIncomingDataPreparer.h"
#include "platform/services/StoreToken.h"
#include "platform/storage/Json.h"
#include "platform/text/Text.h"
#include "server/CAccount.h"
#include "server/CHitDispatcher.h"
#include "tests/TestWorld.h"
#include <cstring>
#include <deque>
#include <limits>
#include <set>

namespace {
// Fills requests with random values, often from earlier responses: many requests are valid, and many ask for what
// belongs to another player.
class CFiller {
public:
    explicit CFiller(int seed) : random(seed) {}

    // Needs a record whose dynamic type is described by `type`, since fields are written through
    // untyped pointers. Fields of base classes are filled first, through the same record pointer.
    void Fill(const Type& type, void* record) {
        if (type.base)
            Fill(*type.base, record);
        // "hit" keeps the value with which the message was created. A random one would contradict
        // the message's class and spoil the sets `served` and `refused`, which are built from it.
        for (const Field& field : type.fields)
            if (std::string_view(field.name) != "hit")
                Fill(*field.type, field.name, field.In(record));
    }
    // The counterpart of Fill: walks a response in the same order and collects its texts and
    // numbers for later requests.
    void Remember(const Type& type, const void* record) {
        if (type.base)
            Remember(*type.base, record);
        // The cast is needed because both directions share the void* signature. Remember itself
        // writes nothing through the pointer.
        for (const Field& field : type.fields)
            Remember(*field.type, field.name, const_cast<void*>(field.In(record)));
    }

    // Next(100) gives 0 to 99, so Chance(10) is true for the ten values 0 to 9.
    bool Chance(int percent) { return random.Next(100) < percent; }
    // The list must have at least one element, as there is no valid index otherwise. The result is
    // a reference into the list; Play relies on that when it computes a player's index from the
    // address.
    template <class L> auto& OneOf(L& list) {
        return list[static_cast<size_t>(random.Next(static_cast<int>(std::size(list))))];
    }

    // Public because CSimulation also takes its time steps and receipt numbers from here, so that
    // all these choices come from one seeded sequence.
    CSubtractiveRandom random;

private:
    // If numbers are known for this name, 10% of the results are extremes, 63% (70% of the other
    // 90) are remembered ones and 27% are new. Of the new ones, nine in ten are below 26 and the
    // rest below 2000. Without known numbers, all of the 90% are new.
    int64_t Number(const std::string& name) {
        static constexpr int64_t extremes[] = {-1, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()};
        if (Chance(10))
            return OneOf(extremes);
        // Keyed by the field's name, so an index from a response reaches request fields of the
        // same name. A name that is asked for the first time gets an empty list here, hence the
        // test before OneOf.
        auto& known = numbers[name];
        return !known.empty() && Chance(70) ? OneOf(known) : random.Next(Chance(10) ? 2000 : 26);
    }

    // `value` must point to an object that matches type.kind. Elements of lists and optionals
    // inherit the name of their field, and so draw from the same numbers as a plain field of that
    // name.
    void Fill(const ValueType& type, const std::string& name, void* value) {
        switch (type.kind) {
        case ValueKind::Bool:
            *static_cast<bool*>(value) = Chance(50);
            break;
        case ValueKind::Integer:
            Put(type, value, Number(name));
            break;
        case ValueKind::Enumeration:
            // About 3 in 100 enumerations get 9999 instead of a value from their list.
            Put(type, value, Chance(3) ? 9999 : OneOf(type.enumeration().values));
            break;
        case ValueKind::Float: {
            // NaN makes every ordered comparison false, so a check such as x < 0 or x > limit lets
            // it pass. 1e30 is far beyond the range of an int, which matters when a handler
            // converts it.
            static constexpr float floats[] = {0, 1, -1, 250, 1e30f, std::numeric_limits<float>::quiet_NaN()};
            *static_cast<float*>(value) = OneOf(floats);
            break;
        }
        // Texts aren't separated by field name: the guid of a reward can land in the field for a
        // quest. One in ten is a row of zero to four x, so empty texts occur too.
        case ValueKind::Text:
            *static_cast<std::string*>(value) =
                texts.empty() || Chance(10) ? std::string(static_cast<size_t>(random.Next(5)), 'x') : OneOf(texts);
            break;
        case ValueKind::Optional:
        case ValueKind::List:
            // Clearing comes first because a new message can have default elements, and append
            // would add to them.
            type.clear(value);
            // Next(2) gives an optional no value or one, and Next(4) gives a list up to three
            // elements. Each append returns the place of the new element, which is then filled.
            for (int i = random.Next(type.kind == ValueKind::List ? 4 : 2); i > 0; i--)
                Fill(*type.element, name, type.append(value));
            break;
        case ValueKind::Record:
            Fill(type.type(), value);
            break;
        default:
            break;
        }
    }

    // Keeps the 40 newest texts and the 3 newest numbers for each name. Old entries drop out, so
    // that most ids in the requests refer to recent states instead of things long gone.
    void Remember(const ValueType& type, const std::string& name, void* value) {
        constexpr size_t most = 40;
        if (type.kind == ValueKind::Record) {
            Remember(type.type(), value);
        } else if (type.kind == ValueKind::Optional || type.kind == ValueKind::List) {
            for (size_t i = 0; i < type.length(value); i++)
                Remember(*type.element, name, type.at(value, i));
        } else if (type.kind == ValueKind::Text) {
            texts.push_back(*static_cast<std::string*>(value));
            if (texts.size() > most)
                texts.pop_front();
        } else if (type.kind == ValueKind::Integer && type.size == sizeof(int)) {
            // The size test above makes the read through int* valid. Integers of other sizes
            // aren't remembered.
            auto& known = numbers[name];
            known.push_back(*static_cast<int*>(value));
            if (known.size() > 3)
                known.pop_front();
        }
    }

    // Copies the lowest bytes of the number, which come first on a little-endian machine. The size
    // must not exceed 8. A 4-byte field receives -1 unchanged, whereas 9999 (0x270F) in a 1-byte
    // field becomes 0x0F, or 15.
    static void Put(const ValueType& type, void* value, int64_t number) { std::memcpy(value, &number, type.size); }

    std::deque<std::string> texts;
    std::map<std::string, std::deque<int64_t>> numbers;
};

// Everything that a player might try to get twice.
std::string WorthOf(const CAccount& account) {
    // The text is only compared with that of another state of the account, so its format doesn't
    // matter. Energy, trophies, kills and wheel stars are left out, unlike in TotalsOf: a change
    // of these alone doesn't count as a credit.
    const CTransportUserInfo& info = account.info;
    std::string worth = Json::Write(std::vector<int>{info.actualSoftCurrency, info.actualHardCurrency, info.holyWater,
                                                     info.remainingLuckyWheelSpins, info.scrap, info.freeSkillPoints,
                                                     info.freePerkPoints, account.goldenSafe});
    worth += Json::Write(info.items) + Json::Write(info.boosters->boosters);
    // A reward that waits to be collected counts as a gain already. Its guid changes the text even
    // before any currency is paid out, so a promise made twice is noticed too.
    for (const CUnseenReward& unseen : account.unseenRewards)
        worth += unseen.reward.guid;
    return worth;
}

// Collects the numbers that must not become negative into one flat list, for a single loop in
// Compare. Their order has no meaning.
std::vector<int> TotalsOf(const CAccount& account) {
    const CTransportUserInfo& info = account.info;
    std::vector<int> totals{info.actualSoftCurrency,
                            info.actualHardCurrency,
                            info.holyWater,
                            info.remainingLuckyWheelSpins,
                            info.energy,
                            info.scrap,
                            info.freeSkillPoints,
                            info.freePerkPoints,
                            info.trophies,
                            info.battlePass->kills,
                            account.goldenSafe,
                            account.wheel.stars};
    for (const STransportItem& item : info.items)
        totals.insert(totals.end(), {item.level, item.partsOnCurrentLevel});
    for (const CTransportBooster& booster : info.boosters->boosters)
        totals.push_back(booster.ownedCount);
    for (const CTransportQuest& quest : info.quests->activeQuests)
        totals.push_back(quest.progressPoints);
    return totals;
}

// An id for what this request collects, if that is possible only once.
std::string TakenBy(const CHitBase& request, const CAccount& account) {
    // Guids identify a reward or a quest on their own. The ids of levels, chapters, tiers and
    // battles can be the same for several players, so those keys begin with the account's
    // identificationId.
    if (auto* reward = dynamic_cast<const CRewardSeenRequest*>(&request))
        return "reward " + reward->rewardGuid;
    if (auto* quest = dynamic_cast<const CClaimQuestRequest*>(&request))
        return "quest " + quest->guid;
    if (auto* level = dynamic_cast<const CClaimRewardForLevelRequest*>(&request))
        return account.info.identificationId + EnumName(level->id);
    if (auto* room = dynamic_cast<const CClaimRewardForChapterRequest*>(&request))
        return account.info.identificationId + EnumName(room->id);
    // The pass number makes the same tier of a later pass a new key. The dot keeps the numbers
    // apart: pass 1 with tier 12 gives "1.12" and pass 11 with tier 2 gives "11.2", which would
    // both be "112" without it.
    if (auto* tier = dynamic_cast<const CClaimBattlePassRewardRequest*>(&request))
        return account.info.identificationId + (tier->isFree ? " free tier " : " premium tier ") +
               ToText(account.pass.number) + "." + ToText(tier->index);
    if (auto* battle = dynamic_cast<const CEndBattleRequest*>(&request))
        return account.info.identificationId + " battle " + ToText(battle->battleId);
    // The key is the transaction without the product, so a transaction that is sent again for
    // another product still counts as the same one. Tokens that fail the check and products of
    // another class get no key.
    if (auto* purchase = dynamic_cast<const CValidatePurchaseRequest*>(&request))
        if (auto receipt = StoreToken::Check(purchase->token);
            receipt && dynamic_cast<const CProductStore*>(CConfigGameValues::store().GetProduct(purchase->productId)))
            return "receipt " + receipt->transaction;
    // An empty key tells Compare that the request may succeed repeatedly.
    return "";
}

// Changes a request into one that the game might send.
void MakeValid(CHitBase& request, const CAccount& account, CFiller& filler) {
    // Must run after Fill, because it replaces just the fields that decide whether the request can
    // succeed. The others keep their random values, and request types without a branch here stay
    // as they are.
    const CTransportUserInfo& info = account.info;
    if (auto* start = dynamic_cast<CStartBattleRequest*>(&request)) {
        start->chapter = info.playerProgress.maxUnlockedChapter;
        start->isHero = false;
        // The test for an empty list must come first, since OneOf can't choose from one. With
        // events present, 60% of the battles are still standard ones.
        start->arenaEvent = account.arena.events.empty() || filler.Chance(60)
                                ? EArenaEvent::Standard
                                : filler.OneOf(account.arena.events).arenaEvent;
    } else if (auto* end = dynamic_cast<CEndBattleRequest*>(&request)) {
        end->battleId = account.battle ? account.battle->id : 0;
    } else if (auto* reward = dynamic_cast<CRewardSeenRequest*>(&request)) {
        // Without unseen rewards the text from Fill stays, which may be the guid of a reward that
        // was collected before.
        if (!account.unseenRewards.empty())
            reward->rewardGuid = filler.OneOf(account.unseenRewards).reward.guid;
    } else if (auto* deal = dynamic_cast<CBuyDailyDealRequest*>(&request)) {
        deal->guid = filler.OneOf(info.dailyDeals.deals).guid;
    } else if (auto* quest = dynamic_cast<CClaimQuestRequest*>(&request)) {
        // Each completed quest replaces the choice with a chance of one half, and the last
        // replacement wins. With two completed quests and a guid that Fill has set, the second is
        // taken in 50% of the cases, the first in 25%, and the random guid stays in 25%. An empty
        // guid is replaced by the first completed quest for certain.
        for (const CTransportQuest& one : info.quests->activeQuests)
            if (one.progressPoints >= one.targetProgressPoints && (quest->guid.empty() || filler.Chance(50)))
                quest->guid = one.guid;
    } else if (auto* item = dynamic_cast<CUpgradeItemRequest*>(&request)) {
        // The item with the most parts is the likeliest to have enough for an upgrade. The account
        // must own at least one item, as the maximum of an empty range is undefined.
        item->itemId = std::ranges::max(info.items, {}, &STransportItem::partsOnCurrentLevel).id;
        item->upgradesCount = 1;
    } else if (auto* spin = dynamic_cast<CLuckyWheelSpinRequest*>(&request)) {
        spin->bet = filler.Chance(50) ? 1 : 20;
    } else if (auto* event = dynamic_cast<CClaimRewardForLuckyWheelEventRequest*>(&request)) {
        event->eventIndex = account.wheel.index;
    } else if (auto* journey = dynamic_cast<CClaimTreasureJourneyRequest*>(&request)) {
        journey->index = info.treasureJourney.CurrentIndex + 1;
        journey->claimFinalReward = filler.Chance(20);
    }
}

// Several players on one server. Checks its database after each request.
class CSimulation {
public:
    // The clock reads `now` at each call, so Play can move the time while the dispatcher runs. The
    // database is opened for checking after all players have signed in.
    explicit CSimulation(const std::string& path, int seed)
        : filler(seed), dispatcher(
                            path, [this] { return now; }, seed) {
        for (int i = 0; i < 3; i++) {
            players.push_back({"device " + ToText(i), ""});
            // One player begins from nothing and two are put far ahead, so that the requests meet
            // early and late states of an account.
            if (i > 0)
                dispatcher.Change(ELoginService::DeviceId, players.back().device,
                                  [](CAccount& account) { account.MakeAdvanced(EChapterId::Chapter5); });
            SignIn(players.back());
        }
        // This connection is separate from the dispatcher's and therefore sees only committed
        // changes.
        file = Database::Open(path);
        records = Records();
    }

    void Play() {
        SPlayer& player = filler.OneOf(players);
        // The same index finds the player's row in `records`: accounts are sorted by id, and the
        // constructor created them in the order of the players.
        const size_t index = static_cast<size_t>(&player - players.data());
        const CAccount account = Json::Read<CAccount>(records.at(index)).value();
        const auto request = Draw(player, account);
        // Takes the old rows as the basis for comparison. This must happen after `account` was
        // parsed from them and before Serve changes the database.
        const std::vector<std::string> before = std::exchange(records, {});
        const Server::Response response = dispatcher.Serve(*request);
        records = Records();
        SCOPED_TRACE(Json::Write(*request));
        if (Server::IsRefusal(*response)) {
            refused.insert(request->hit);
            EXPECT_EQ(records, before) << "a refusal changes nothing";
            // Happens after a forged token or when a time jump has ended the session. Without a
            // new sign-in, this player's requests could be refused from here on.
            if (response->error == EErrorState::InvalidCommunicationToken)
                SignIn(player);
            return;
        }
        served.insert(request->hit);
        // Only accepted responses are remembered. ClassOf goes by the actual class of the
        // response, so fields of derived classes are included.
        filler.Remember(Json::ClassOf(*response), response.get());
        if (auto* connected = dynamic_cast<CHitConnectResponse*>(response.get()))
            player.token = connected->communicationToken;
        // Covers the three accounts at the front of the rows. The receipts behind them may grow
        // with a purchase.
        for (size_t i = 0; i < players.size(); i++)
            if (i != index) {
                EXPECT_EQ(records.at(i), before.at(i)) << "another player's account";
            }
        Compare(*request, *response, account, Json::Read<CAccount>(records.at(index)).value());
        now += filler.random.Next(40);
        // Most steps last less than 40 seconds. Two in a hundred add up to 30,000 seconds (over 8
        // hours), or in a fifth of these cases up to 40 days, so that sessions and other things
        // bound to time run out.
        if (filler.Chance(2))
            now += filler.random.Next(filler.Chance(20) ? 40 * 86400 : 30'000);
    }

    std::set<EHit> served, refused;

private:
    struct SPlayer {
        std::string device, token;
    };

    // The cast to a reference throws if the sign-in is refused, so a simulation can't go on with
    // an old token.
    void SignIn(SPlayer& player) {
        CHitConnectRequest request;
        request.deviceId = player.device;
        request.nickName = "Hunter";
        const Server::Response response = dispatcher.Serve(request);
        filler.Remember(Json::ClassOf(*response), response.get());
        player.token = dynamic_cast<CHitConnectResponse&>(*response).communicationToken;
        // Signing in may change the stored account. Without new rows here, the next Play would
        // blame its own request for that change. During construction the file isn't open yet.
        if (file)
            records = Records();
    }

    std::unique_ptr<CHitBase> Draw(const SPlayer& player, const CAccount& account) {
        // Ending battles and collecting rewards need a fitting state, which uniform draws would
        // seldom meet. In 30% of the cases the request therefore follows the account: it collects
        // a waiting reward, ends the running battle or starts one.
        const EHit usual = filler.Chance(50) && !account.unseenRewards.empty() ? EHit::RewardSeenRequest
                           : account.battle                                    ? EHit::EndBattleRequest
                                                                               : EHit::StartBattleRequest;
        auto request = CIncomingDataPreparer::GetIncomingEmptyHit(filler.Chance(30) ? usual : filler.OneOf(hits));
        // The order matters: random values first, then the plausible ones, and last the identity
        // of the player, which neither of the former may override.
        filler.Fill(Json::ClassOf(*request), request.get());
        if (filler.Chance(70))
            MakeValid(*request, account, filler);
        if (auto* signedIn = dynamic_cast<CHitRequestTokenBased*>(request.get()))
            signedIn->communicationToken = filler.Chance(99) ? player.token : "forged";
        // A random device could create a fourth account or open that of another player, and then
        // players and rows would no longer match.
        if (auto* connect = dynamic_cast<CHitConnectRequest*>(request.get())) {
            connect->deviceId = player.device;
            connect->service = ELoginService::DeviceId;
            connect->likeABoss = false;
            connect->userInfo.reset();
        } else if (auto* refresh = dynamic_cast<CRefreshTokenRequest*>(request.get())) {
            refresh->deviceId = player.device;
        } else if (auto* purchase = dynamic_cast<CValidatePurchaseRequest*>(request.get())) {
            const auto& products = CConfigGameValues::store().Products;
            // The random id may be unknown or belong to a product of another class. Such a request
            // keeps its random token, while the others get a signed receipt for exactly this
            // product.
            const auto* row = products.Find(purchase->productId);
            if (auto* sold = row ? dynamic_cast<const CProductStore*>(row->get()) : nullptr)
                purchase->token = Receipt(sold->productId);
        } else if (auto* buy = dynamic_cast<CBuyChampionRequest*>(request.get())) {
            if (const CChampionData* champion = CConfigGameValues::champions()[buy->id])
                buy->purchasePayload = Receipt(champion->price.storeProductId);
        }
        return request;
    }
    // Often repeats a transaction, sometimes for another product.
    std::string Receipt(const std::string& product) {
        // There are just three numbers per product, so repeats come soon. In one of ten cases only
        // the first nine characters of the product enter the transaction, and products that share
        // these characters then share transactions.
        return StoreToken{product,
                          product.substr(0, filler.Chance(90) ? std::string::npos : 9) + ToText(filler.random.Next(3))}
            .Sign();
    }

    std::vector<std::string> Records() {
        // Both queries have a fixed order, so two results can be compared row by row.
        std::vector<std::string> all;
        Statement accounts = file->Prepare("SELECT record FROM accounts ORDER BY id");
        while (accounts.Next())
            all.push_back(accounts.Text(0));
        Statement receipts = file->Prepare("SELECT purchase || account || answer FROM receipts ORDER BY purchase");
        while (receipts.Next())
            all.push_back(receipts.Text(0));
        return all;
    }

    void Compare(const CHitBase& request, const CHitResponseBase& response, const CAccount& before,
                 const CAccount& after) {
        for (int total : TotalsOf(after))
            EXPECT_GE(total, 0) << Json::Write(after);
        // The key comes from the state before the request, because the request itself may close
        // the battle or change the pass it refers to.
        const std::string what = TakenBy(request, before);
        // An accepted request that leaves the worth unchanged has collected nothing and doesn't
        // use up its key.
        const bool hasTaken = !what.empty() && WorthOf(before) != WorthOf(after);
        if (hasTaken) {
            EXPECT_TRUE(taken.insert(what).second) << what << " was credited already";
        }

        // Each change of a currency must be reported.
        const Field* field = Json::ClassOf(response).FindField("analyticsData");
        // Stays empty if the response has no such field, and then the currencies must not have
        // changed at all. If the field exists, value() throws when the server left it unset.
        CTransportAnalyticsData reported;
        if (field && (hasTaken || !what.starts_with("receipt"))) // a repeated receipt returns the old response
            reported = static_cast<const std::optional<CTransportAnalyticsData>*>(field->In(&response))->value();
        const struct {
            ECurrencyType type;
            int before, after;
        } currencies[] = {
            {ECurrencyType::Silver, before.info.actualSoftCurrency, after.info.actualSoftCurrency},
            {ECurrencyType::Gold, before.info.actualHardCurrency, after.info.actualHardCurrency},
            {ECurrencyType::HolyWater, before.info.holyWater, after.info.holyWater},
            {ECurrencyType::WheelSpins, before.info.remainingLuckyWheelSpins, after.info.remainingLuckyWheelSpins},
        };
        // The old amount plus all reported differences must give the new amount: 200 silver with
        // reports of +50 and -30 must end at 220. The sum has 64 bits, so that large reports can't
        // overflow it.
        for (const auto& currency : currencies) {
            int64_t sum = currency.before;
            for (const SModifiedCurrency& change : reported.records)
                sum += change.Currency == currency.type ? change.CurrencyDiff : 0;
            EXPECT_EQ(sum, currency.after) << EnumName(currency.type);
        }
    }

    // Keeps the message types for which the server has a handler, as drawing others would only
    // produce messages that nobody serves.
    static std::vector<EHit> Hits() {
        std::vector<EHit> all;
        for (EHit hit : EnumValues<EHit>())
            if (hit != EHit::None)
                if (auto message = CIncomingDataPreparer::GetIncomingEmptyHit(hit); Server::CHandler::Find(*message))
                    all.push_back(hit);
        return all;
    }

    const std::vector<EHit> hits = Hits();
    CFiller filler;
    // Declared before the dispatcher, whose clock reads it, and so initialized earlier and
    // destroyed later.
    int64_t now = 1'800'000'000;
    CHitDispatcher dispatcher;
    std::vector<SPlayer> players;
    std::optional<Database> file;
    std::vector<std::string> records; // as stored: accounts, then receipts
    // Keys from TakenBy that have already changed the worth of an account. They are kept for the
    // whole simulation, so a repeat after a time jump is noticed too.
    std::set<std::string> taken;
};
} // namespace

TEST(Dispatcher, RandomRequestsNeverCreditAnythingTwice) {
    std::set<EHit> served, refused;
    // Stops at the first failure, so that the trace names the seed and the request that caused it
    // and no later failures hide them.
    for (int seed = 4; seed <= 6 && !testing::Test::HasFailure(); seed++) {
        SCOPED_TRACE(seed);
        TestWorld world; // fails if a request causes an exception
        CSimulation simulation(world.DataFolder() + "/accounts.db", seed);
        for (int i = 0; i < 500 && !testing::Test::HasFailure(); i++)
            simulation.Play();
        served.merge(simulation.served);
        refused.merge(simulation.refused);
    }
    // If nearly all requests were refused, the checks on accepted ones would hardly run and the
    // test would pass without proving much. The second limit guards the checks on refusals in the
    // same way.
    EXPECT_GT(served.size(), 35) << "the random requests must include most types";
    EXPECT_GT(refused.size(), 25);
}
