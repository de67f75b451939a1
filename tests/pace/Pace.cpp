// Does gear keep pace with the chapters? Somebody plays three runs an evening, without ads or money, for two months at
// the home server: he takes every reward, forges what he wears and buys parts for silver. The program tells with what
// share of the gear that a chapter asks for he comes to it, and how much he has five evenings later.
#include "app/config/CGearMeasure.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigItemArmor.h"
#include "data/records/CConfigItemAttachment.h"
#include "data/records/CConfigItemWeapon.h"
#include "net/hits/CBuyDailyDealRequest.h"
#include "net/hits/CClaimBattlePassRewardRequest.h"
#include "net/hits/CClaimDailyRewardRequest.h"
#include "net/hits/CClaimFreeChestRequest.h"
#include "net/hits/CClaimQuestRequest.h"
#include "net/hits/CClaimQueuedRewardRequest.h"
#include "net/hits/CClaimRewardForChapterRequest.h"
#include "net/hits/CClaimRewardForLevelRequest.h"
#include "net/hits/CClaimTreasureJourneyRequest.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CGetCrateForScrapRequest.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUpgradeChampionRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "net/hits/CValidatePurchaseRequest.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include "platform/storage/Files.h"
#include "platform/text/Format.h"
#include "server/CHitDesk.h"
#include <cstdio>
#include <filesystem>
#include <map>
#include <random>

namespace {
constexpr EChampionId hunter = EChampionId::Champ1YoungPriest;

class CEvenings {
public:
    CEvenings(const std::string& accounts, int seed)
        : desk(
              accounts, [this] { return now; }, seed),
          chance(static_cast<uint32_t>(seed)) {
        SignIn();
    }

    void Spend() {
        for (int run = 0; run < 3; run++) {
            Fight();
            Collect();
            Forge();
        }
        now += 86400;
        SignIn();
    }
    EChapterId Chapter() const { return own.playerProgress.maxUnlockedChapter; }

    // Of the gear that the chapter asks for.
    float Share() const {
        const auto* measure = Content::Load<CGearMeasure>(Format("presets/measures/{0}", Chapter()));
        return measure ? std::sqrt(health / measure->health * damage / measure->damage) : 1;
    }

private:
    void SignIn() {
        CHitConnectRequest request;
        request.deviceId = "device";
        request.nickName = "Hunter";
        auto answer = desk.Serve(request);
        token = dynamic_cast<CHitConnectResponse&>(*answer).communicationToken;
        Look();
    }
    template <class R> Server::Answer Serve(R request) {
        request.communicationToken = token;
        return desk.Serve(request);
    }
    template <class R> bool Do(R request) { return Serve(std::move(request))->error == EErrorState::Ok; }

    void Look() {
        auto answer = Serve(CUserInfoRequest());
        own = dynamic_cast<CUserInfoResponse&>(*answer).userInfo;
    }

    // As far as the playing finger comes: half the way with all that the chapter asks for.
    void Fight() {
        const auto& mode = *(*CConfigGameValues::chapters()[Chapter()])[EArenaEvent::Standard];
        auto battle = Serve(CStartBattleRequest(false, Chapter(), {}, false, EArenaEvent::Standard));
        if (battle->error != EErrorState::Ok)
            return;
        Dress();
        // With all of it one run in seven goes all the way, with three quarters hardly any.
        float ahead = Share() - 1;
        std::normal_distribution<float> fortune(0, std::max(0.05f, 0.45f + std::min(ahead, 0.0f) * 0.8f));
        float part = 0.5f + ahead * (ahead > 0 ? 2 : 0.8f) + fortune(chance);
        int rooms = std::clamp(static_cast<int>(part * static_cast<float>(mode.roomsCount)), 3, mode.roomsCount);
        CEndBattleRequest end;
        end.battleId = dynamic_cast<CStartBattleResponse&>(*battle).battleId;
        end.chapter = Chapter();
        end.completedRooms = rooms;
        end.killedEnemies = rooms * 7;
        end.killedBosses = rooms / 10;
        end.scrap = mode.scrapReward.max * rooms / mode.roomsCount;
        for (int round = 1; round <= rooms; round++)
            end.softCurrency += CConfigStaticChapter::GetSoftCurrencyForCleanedRoom(round, ERoomType::Fight, Chapter(),
                                                                                    0, EArenaEvent::Standard);
        Do(end);
        now += 1800;
        SignIn();
    }

    // Whatever waits: the server refuses the rest.
    void Collect() {
        Do(CClaimDailyRewardRequest(true));
        Do(CClaimDailyRewardRequest(false));
        Do(CClaimFreeChestRequest());
        for (ERewardForLevel level : EnumValues<ERewardForLevel>())
            Do(CClaimRewardForLevelRequest(level));
        for (ERewardForRoom room : EnumValues<ERewardForRoom>())
            Do(CClaimRewardForChapterRequest(room));
        if (own.quests)
            for (const CTransportQuest& quest : own.quests->activeQuests)
                Do(CClaimQuestRequest(quest.guid, false));
        for (int tier = 0; tier < 40; tier++)
            Do(CClaimBattlePassRewardRequest(tier, true, false));
        while (Do(CGetCrateForScrapRequest()))
            Open();
        Open();
    }

    void Open() {
        for (Look(); own.rewards; Look()) {
            Do(CRewardSeenRequest(own.rewards->guid, true));
            if (!own.rewards->nextQueuedRewards.empty())
                Do(CClaimQueuedRewardRequest());
        }
    }

    // For each place what serves best now, and what is worth most when it is forged to its end.
    void Dress() {
        struct SPlace {
            float worth = 0, promise = 0;
            EItemId promising = EItemId::None;
        };
        std::map<int, SPlace> places;
        auto offer = [&](int place, const STransportItem& item, auto worthAt) {
            SPlace& known = places[place];
            known.worth = std::max(known.worth, worthAt(item.level));
            if (float promise = worthAt(CConfigGameValues::items().GetMaxLevelItem(item.id)); promise > known.promise)
                std::tie(known.promise, known.promising) = std::pair(promise, item.id);
        };
        constexpr int weapons = 10, belt = 11;
        constexpr float pace = 0.3f; // the measure shoots as fast
        for (const STransportItem& item : own.items) {
            if (auto* armour = CResources::GetItemConfig<CConfigItemArmor>(item.id))
                offer(static_cast<int>(armour->armorType), item, [=](int l) { return armour->GetHealthByLevel(l); });
            if (auto* weapon = CResources::GetItemConfig<CConfigItemWeapon>(item.id))
                offer(weapons, item, [=](int l) { return weapon->GetDPSByLevel(l) * pace; });
            if (auto* attachment = CResources::GetItemConfig<CConfigItemAttachment>(item.id))
                offer(belt, item, [=](int l) { return attachment->GetDamageByLevel(l); });
        }
        const CConfigChampion& man = *CResources::GetChampionConfig(hunter);
        auto himself = std::ranges::find(own.champions, hunter, &STransportChampion::id);
        int level = himself == own.champions.end() ? 0 : himself->level;
        health = man.GetHPByLevel(level);
        damage = man.GetDamageByLevel(level);
        promising.clear();
        for (const auto& [place, piece] : places) {
            (place < weapons ? health : damage) += piece.worth;
            promising.push_back(piece.promising);
        }
    }

    // What promises most is forged first; what is left buys parts and crates.
    void Forge() {
        constexpr int crate = 450;
        while (Do(CUpgradeChampionRequest(hunter, 1))) {
        }
        for (const CTransportDailyDeal& deal : own.dailyDeals.deals)
            Do(CBuyDailyDealRequest(deal.guid));
        while (own.actualHardCurrency >= crate &&
               Do(CValidatePurchaseRequest(EProductId::MenuVaticanSupportCrate, "", EStoreId::GooglePlayStore, true)))
            Open();
        Open();
        Dress();
        for (bool goesOn = true; std::exchange(goesOn, false);)
            for (EItemId item : promising)
                goesOn |= Do(CUpgradeItemRequest(item, 1));
        Look();
        Dress();
    }

    int64_t now = 1'800'000'000;
    CHitDesk desk;
    std::string token;
    CTransportUserInfo own;
    std::vector<EItemId> promising;
    float health = 0, damage = 0;
    std::mt19937 chance;
};
} // namespace

int main(int count, char** words) {
    Files::SetPackageFolder(Files::PackageFolder() + "/..");
    Log::ShowFaultsOnly();
    CResources::ForceInit();
    auto folder = std::filesystem::temp_directory_path() / "vandrel-pace";
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    CEvenings evenings((folder / "accounts.db").string(), count > 1 ? std::atoi(words[1]) : 7);
    std::map<EChapterId, int> opened;
    for (int evening = 1; evening <= 60; evening++) {
        evenings.Spend();
        EChapterId chapter = evenings.Chapter();
        int since = evening - opened.try_emplace(chapter, evening).first->second;
        if (since == 0 || since == 5)
            std::puts(Format("evening {0}: {1} {2} {3:0.00} of its measure", evening, chapter,
                             since == 0 ? "opens with" : "is played with", evenings.Share())
                          .c_str());
    }
    std::filesystem::remove_all(folder);
}
