/*
 * Checks the state of a run: stats changed by abilities and perks, experience, saving and
 * resuming, the repair of damaged saves, scrap rewards, and the random offers of abilities. Tests
 * build a CPlayerInfo from Loadout and a Host, then an ability generator is initialised with that
 * run where offers are needed. Random numbers come from CRandom, which is shared by the whole
 * program and keeps a number of uses per type. Saving and restoring these counts is what makes a
 * resumed run continue with the same results.
 */
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EItemId.h"
#include "data/ids/EPerkId.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigItemWeapon.h"
#include "platform/maths/Random.h"
#include "platform/text/Text.h"
#include "run/CAbilityGenerator.h"
#include "run/CPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "run/CUniformRandomDistribution.h"
#include "tests/TestWorld.h"

namespace {
// Answers the run's questions with fixed values and records what the run does to it. Only the perk
// and the rooms are meant to be set by a test.
class Host : public IRunHost {
public:
    EChapterId ChapterId() const override { return EChapterId::Chapter1; }
    std::vector<std::string> GetRoomsSaveData() const override { return rooms; }
    void SetRoomsSaveData(const std::vector<std::string>& texts) override { rooms = texts; }
    int GetSkillLevel(ESkillId) const override { return 0; }
    bool HavePerk(EPerkId asked) const override { return asked == perk; }
    void HealPlayer(int amount) override { healed += amount; }
    void OnExtraLiveUsed() override {}
    void OnAbilityAdded(EAbilityId) override {}
    std::vector<std::string> rooms{"a", "", "c"};
    // A sum over all calls, not the last amount.
    int healed = 0;
    EPerkId perk = EPerkId::None;
};

// The basis for the numbers expected in the tests, such as 600 health, 64 damage and a magazine of
// 30. Changing a value here changes those results. The dodge chance is high so that a few
// abilities reach its limit.
CInitialPlayerInfo Loadout() {
    CInitialPlayerInfo info;
    info.chapter = EChapterId::Chapter1;
    info.weapons = {{30, EItemId::Weapon_Mp5, 1.4f}};
    info.health = {600, 1};
    info.damage = {64, 1};
    info.attackSpeed = {0.3f, 1};
    info.moveSpeed = {8, 1};
    info.critChance = 0.05f;
    info.dodgeChance = 0.6f;
    info.serverSeed = 7;
    return info;
}

class RunTest : public testing::Test {
protected:
    // The world is a member and already exists when this body runs. The configuration must be
    // loaded before a run or generator reads it.
    RunTest() { CResources::ForceInit(); }
    TestWorld world;
    Host host;
};
} // namespace

TEST_F(RunTest, AbilitiesChangeTheStats) {
    CInitialPlayerInfo loadout = Loadout();
    loadout.abilities = {EAbilityId::HealthMax, EAbilityId::HealthMax};
    CPlayerInfo run(loadout, &host);
    // Each copy adds 15 % of the base value, not of the current one: 600 + 2 * 90 = 780. Abilities
    // that come with the loadout raise the maximum but leave the health at 600.
    EXPECT_EQ(run.MaxHealth(), 780);
    EXPECT_EQ(run.Health(), 600);
    std::string heard;
    run.OnMaxHpChanged.Add(Bind(nullptr, [&](int now, int change) { heard = ToText(now) + " " + ToText(change); }));
    run.AddAbility(EAbilityId::HealthMax);
    EXPECT_EQ(heard, "870 90");
    run.AddAbility(EAbilityId::Health);
    EXPECT_EQ(host.healed, 180);
    // Three boosts of 0.04 and two minor ones of 0.02 raise 0.6 to 0.76. Two further boosts would
    // give 0.84, but the chance is limited to 0.8.
    for (int i = 0; i < 5; i++)
        run.AddAbility(i < 3 ? EAbilityId::DodgeBoost : EAbilityId::DodgeBoostMinor);
    EXPECT_FLOAT_EQ(run.DodgeChance, 0.76f);
    run.AddAbility(EAbilityId::DodgeBoost);
    run.AddAbility(EAbilityId::DodgeBoost);
    EXPECT_FLOAT_EQ(run.DodgeChance, 0.8f);
}

TEST_F(RunTest, EachAbilityAndPerkChangesOnlyItsOwnStats) {
    using A = EAbilityId;
    // Index into the arrays of stats. The order must match both the plain values and the list of
    // current values below.
    enum { Health, Damage, Pause, Critical, Dodge, Speed, Reload, Magazine, Levels, Experience, Count };
    using Stats = std::array<float, Count>;
    constexpr Stats plain{600, 64, 0.3f, 0.05f, 0.6f, 8, 1, 30, 10, 20};
    // Only the differences from the plain values are listed. Stats that aren't mentioned must stay
    // as they are, so an unwanted side effect fails as well.
    const struct {
        A ability;
        EPerkId perk;
        std::map<int, float> changed;
    } cases[] = {{A::None, EPerkId::None, {}},
                 {A::HealthMax, {}, {{Health, 690}}},
                 {A::DamageBoost, {}, {{Damage, 80}}},
                 {A::DamageBoostMinor, {}, {{Damage, 72}}},
                 {A::FrontBulletPlusOne, {}, {{Damage, 51.2f}}},
                 {A::Multishot, {}, {{Damage, 52.8f}, {Pause, 0.3525f}}},
                 {A::AttackSpeedBoost, {}, {{Pause, 0.27f}}},
                 {A::AttackSpeedBoostMinor, {}, {{Pause, 0.285f}}},
                 {A::CriticalBoost, {}, {{Critical, 0.11f}}},
                 {A::CriticalBoostMinor, {}, {{Critical, 0.08f}}},
                 {A::DodgeBoost, {}, {{Dodge, 0.64f}}},
                 {A::DodgeBoostMinor, {}, {{Dodge, 0.62f}}},
                 {A::SpeedPlayerBoost, {}, {{Speed, 9.2f}}},
                 {A::ReloadSpeedBoost, {}, {{Reload, 0.7f}}},
                 {A::ReloadSpeedBoostMinor, {}, {{Reload, 0.85f}}},
                 {A::AmmoPlusOne, {}, {{Magazine, 31}}},
                 {A::MoreXp, {}, {{Experience, 22}}},
                 {A::None, EPerkId::Marathon, {{Speed, 8.8f}}},
                 {A::None, EPerkId::NotEnoughBullets, {{Magazine, 31}}},
                 {A::None, EPerkId::MaximalPlayerInGameLevel, {{Levels, 11}}}};
    for (const auto& one : cases) {
        // Set before the run is created, so that the perk already counts while the run computes
        // its first stats.
        host.perk = one.perk;
        CPlayerInfo run(Loadout(), &host);
        if (one.ability != A::None)
            run.AddAbility(one.ability);
        // Leaves the run on its first level, so the experience can be compared directly: 20, or 22
        // with 10 % more.
        run.AddXp(20);
        const Stats now{run.MaxHealth(),
                        run.Damage,
                        run.FireRate,
                        run.CriticalChance,
                        run.DodgeChance,
                        run.MoveSpeed,
                        run.ReloadSpeedModificator,
                        static_cast<float>(run.GetMaxAmmo(EItemId::Weapon_Mp5)),
                        static_cast<float>(run.GetMaxLevel()),
                        static_cast<float>(run.XpOnCurrentLevel())};
        for (int i = 0; i < Count; i++)
            EXPECT_FLOAT_EQ(now[static_cast<size_t>(i)],
                            one.changed.contains(i) ? one.changed.at(i) : plain[static_cast<size_t>(i)])
                << EnumName(one.ability) << " " << EnumName(one.perk) << " " << i;
    }
}

// With any number of copies, in any order.
TEST_F(RunTest, NoAbilityReducesDamagePerSecond) {
    CInitialPlayerInfo loadout = Loadout();
    // Uses the real weapon's pause instead of the one in Loadout, because the limit in the formula
    // below makes the result depend on it.
    loadout.attackSpeed.baseValue = CResources::GetWeaponConfig(EItemId::Weapon_Mp5)->attackSpeed;
    auto damagePerSecond = [](const CPlayerInfo& run) {
        // Shorter pauses than this don't count, so attack speed can't make up for lost damage
        // beyond it.
        constexpr float fastest = 0.2f;
        // The two abilities multiply: one of each makes 2 * 2 = 4 bullets. A single front bullet
        // lowers the damage from 64 to 51.2, but two bullets deal 102.4.
        const int bullets = (1 + run.GetActiveAbilitiesCount(EAbilityId::Multishot)) *
                            (1 + run.GetActiveAbilitiesCount(EAbilityId::FrontBulletPlusOne));
        return run.Damage * static_cast<float>(bullets) / std::max(run.FireRate, fastest);
    };
    // Goes through ordered pairs, so both sequences of two abilities are tried. An ability is also
    // paired with itself, which adds it up to twice as often as the limit in the loop.
    for (EAbilityId held : CResources::GetAllAbilities())
        for (EAbilityId ability : CResources::GetAllAbilities()) {
            CPlayerInfo run(loadout, &host);
            for (EAbilityId next : {held, ability})
                for (int i = 0; i < std::min(CResources::GetAbilityConfig(next)->maxDropsCount, 5); i++) {
                    const float before = damagePerSecond(run);
                    run.AddAbility(next);
                    // Compared after each copy, since a loss by one copy could be hidden by the
                    // gain of the next.
                    EXPECT_GE(damagePerSecond(run), before) << EnumName(next) << " after " << EnumName(held);
                }
        }
}

TEST_F(RunTest, TheExperienceBarStaysFullAtTheHighestLevel) {
    CPlayerInfo run(Loadout(), &host);
    std::string heard;
    run.OnLevelUp.Add(Bind(nullptr, [&](int level) { heard += ToText(level) + " "; }));
    // Levels and experience are written into one string, which shows their order too. "full"
    // stands for a share of exactly 1.
    run.OnXpChanged.Add(Bind(nullptr, [&](SXpChangeRecord now) { heard += now.xpPercentage == 1 ? "full " : ". "; }));
    run.AddXp(1);
    // Far more than is needed for the highest level. The levels 2 to 10 are reported first, then
    // one full bar for each of these nine steps.
    run.AddXp(1000000);
    EXPECT_EQ(run.CurrentLevel(), 10);
    EXPECT_EQ(heard.substr(0, 10), ". 2 3 4 5 ");
    EXPECT_TRUE(heard.ends_with("10 full full full full full full full full full ")) << heard;
    heard.clear();
    // At the highest level further experience is not reported at all.
    run.AddXp(5);
    EXPECT_EQ(heard, "");
}

TEST_F(RunTest, AnInterruptedRunResumesWithTheSameState) {
    CPlayerInfo run(Loadout(), &host);
    CAbilityGenerator generator;
    generator.Init(run);
    run.SetCurrentRound(6);
    run.AddAbility(EAbilityId::DamageBoost);
    run.DecreaseAmmo(EItemId::Weapon_Mp5);
    // Moves the mission's random numbers on, so that resuming from the start of the sequence would
    // be noticed.
    for (int i = 0; i < 6; i++)
        CRandom::Next(ERandomType::Mission);
    // Copies the current counts into the run. This has to happen before saving, since the save
    // contains the run's copy.
    run.SaveRandomUsesCount(ERandomType::Mission);
    run.SaveRandomUsesCount(ERandomType::Ability);
    CSaveGameHandler::Save(run, CSaveGameHandler::runName);
    // Drawn after saving, so the resumed run must produce this number and this offer again.
    float next = CRandom::Next(ERandomType::Mission);
    auto offer = generator.GetAbilitiesPriorityBased(3, EAbilityDropSource::LevelUp, EChapterId::Chapter1,
                                                     ERandomType::Ability, false);

    ASSERT_TRUE(CSaveGameHandler::IsSaveValid(CSaveGameHandler::runName));
    auto resumed = CSaveGameHandler::Load<CPlayerInfo>(CSaveGameHandler::runName);
    // The repair comes before Resume, which connects the run to the host and sets the random
    // numbers back to the saved counts.
    ASSERT_TRUE(resumed && resumed->RepairAfterLoad());
    resumed->Resume(host);
    EXPECT_EQ(resumed->CurrentRound(), 5) << "an unfinished round is repeated";
    EXPECT_EQ(resumed->Damage, run.Damage);
    // One bullet of 30 was used before saving.
    EXPECT_EQ(resumed->GetAmmo(EItemId::Weapon_Mp5), 29);
    EXPECT_EQ(CRandom::Next(ERandomType::Mission), next);
    // The generator was working with the old run and must be given the resumed one.
    generator.Init(*resumed);
    EXPECT_EQ(generator
                  .GetAbilitiesPriorityBased(3, EAbilityDropSource::LevelUp, EChapterId::Chapter1, ERandomType::Ability,
                                             false)
                  .chosenAbilities,
              offer.chosenAbilities);
}

// Restarting the game must not change the first offer.
TEST_F(RunTest, ARestartKeepsTheFirstOffer) {
    CPlayerInfo run(Loadout(), &host);
    CAbilityGenerator generator;
    generator.Init(run);
    auto offer = [&] {
        return generator
            .GetAbilitiesPriorityBased(4, EAbilityDropSource::LevelUp, EChapterId::Chapter12, ERandomType::Ability,
                                       false)
            .chosenAbilities;
    };
    const std::vector<EAbilityId> first = offer();
    // The run still holds the counts from before the offer, as nothing has saved newer ones. Going
    // back to them is what a restart does.
    CRandom::Init(run.Randoms());
    EXPECT_EQ(offer(), first);
}

TEST_F(RunTest, ACompletedRoundIsNotRepeated) {
    CPlayerInfo run(Loadout(), &host);
    run.SetCurrentRound(6);
    // This mark makes the difference from the interrupted run, which goes back from round 6 to 5.
    run.SetCurrentRoomCompletedForSave();
    CSaveGameHandler::Save(run, CSaveGameHandler::runName);
    // Empties the host, so the rooms can only come back from the save. One of them is an empty
    // text, which must keep its place.
    const std::vector<std::string> rooms = std::exchange(host.rooms, {});
    auto resumed = CSaveGameHandler::Load<CPlayerInfo>(CSaveGameHandler::runName);
    ASSERT_TRUE(resumed);
    resumed->Resume(host);
    EXPECT_EQ(resumed->CurrentRound(), 6);
    EXPECT_EQ(host.rooms, rooms);
}

// A decrypted save may still contain invalid values. Only if the run can't be played at all, it is rejected.
TEST_F(RunTest, ADamagedRunIsRepairedIfPossible) {
    CPlayerInfo run(Loadout(), &host);
    run.SaveRandomUsesCount(ERandomType::Mission);
    const std::string whole = Json::Write(run);
    // Writes a value into the saved text, loads and repairs the run, and returns what the member
    // contains afterwards, or "none" for a rejected run.
    auto repaired = [&](std::string_view member, std::string_view value) -> std::string {
        std::string text = whole;
        const std::string name = "\"" + std::string(member) + "\":";
        // the last occurrence, since the loadout comes first
        auto start = [&] { return text.rfind(name) + name.size(); };
        // A value ends at the next comma or bracket, so this works for plain numbers only. Both
        // positions are searched anew with each call, because the text is replaced in between.
        auto end = [&] { return text.find_first_of(",}]", start()); };
        text.replace(start(), end() - start(), value);
        CPlayerInfo run;
        if (!Json::Fill(run, text) || !run.RepairAfterLoad())
            return "none";
        text = Json::Write(run);
        return text.substr(start(), end() - start());
    };
    // Pairs on both sides of a limit show where it lies: round 39 is kept and 40 becomes 39, while
    // -2 becomes -1. Numbers out of range are moved to the nearest valid one. An unknown weapon or
    // champion has no such neighbour, and the run is rejected.
    const struct {
        const char *member, *value, *repaired;
    } cases[] = {
        {"currentRound", "39", "39"},
        {"currentRound", "40", "39"},
        {"currentRound", "-2", "-1"},
        {"currentLevel", "0", "1"},
        {"currentLevel", "12", "11"},
        {"scrap", "-1", "0"},
        {"owedGifts", "2", "1"},
        {"kills", "-3", "0"},
        {"ammoInWeapon", "-43", "0"},
        {"usesCount", "-1", "0"},
        {"magazineSize", "2000000000", "1000"},
        {"currentWeapon", "1000", "none"},
        {"championId", "200", "none"},
    };
    for (const auto& one : cases)
        EXPECT_EQ(repaired(one.member, one.value), one.repaired) << one.member << " " << one.value;
    // A run without a loadout has nothing to play with.
    EXPECT_FALSE(CPlayerInfo().RepairAfterLoad());
    CInitialPlayerInfo strange = Loadout();
    strange.minions.emplace_back().id = static_cast<EAiId>(4711);
    EXPECT_FALSE(CPlayerInfo(strange, &host).RepairAfterLoad());
}

TEST(ScrapPlan, GivesTheWholeTotalAndMoreForLaterBosses) {
    std::vector<int> plain{2, 3, 4, 6, 7, 8, 9, 11, 12, 13}, bosses{10, 20};
    std::string text;
    for (auto& reward : PlanScrap(11, plain, bosses))
        text += ToText(reward.roomId) + ":" + ToText(reward.scrapReward) + " ";
    // The bosses come first and take 2 and 4. The remaining 5 are spread over the plain rooms as
    // 2, 2 and 1, which makes 11 in total.
    EXPECT_EQ(text, "10:2 20:4 2:2 6:2 9:1 ");
    struct {
        int total;
        std::vector<int> plain, bosses;
    } cases[] = {{60, {2, 3}, {10}}, {1, {2, 3}, {10}}, {7, {}, {10, 20, 30}}, {7, {2}, {}}};
    // Covers a total that is large for its rooms, one that is smaller than the number of rooms,
    // and plans without plain rooms or without bosses. Nothing may be lost or added by rounding.
    for (auto& one : cases) {
        int sum = 0;
        for (auto& reward : PlanScrap(one.total, one.plain, one.bosses))
            sum += reward.scrapReward;
        EXPECT_EQ(sum, one.total);
    }
}

TEST_F(RunTest, RandomResultsMatchTheirProbability) {
    CUniformRandomDistribution chances;
    for (int percent : {7, 33, 50, 87}) {
        int hits = 0;
        for (int i = 0; i < 20000; i++)
            hits += chances.Check(static_cast<float>(percent) / 100);
        // 20000 tries divided by 200 give percent. At 50 % the standard deviation is about 0.35,
        // so a tolerance of 1 is nearly three times as much.
        EXPECT_NEAR(hits / 200.0, percent, 1);
    }
    EXPECT_FALSE(chances.Check(0));
    EXPECT_TRUE(chances.Check(1));

    // Starts with one number already used, so the next one is the second of this seed.
    CRandom::Init({{ERandomType::Mission, 5, 1}});
    const float second = CRandom::Next(ERandomType::Mission);
    CRandom::Init({{ERandomType::Mission, 5, 0}});
    CRandom::Happens(ERandomType::Mission, 0.5f); // uses one random number, like any other random choice
    EXPECT_EQ(CRandom::Next(ERandomType::Mission), second);
    for (float share : {0.0f, 0.002f, 0.1f, 1.0f}) {
        int hits = 0;
        for (int i = 0; i < 100000; i++)
            hits += CRandom::Happens(ERandomType::Mission, share);
        // About five standard deviations: for a share of 0.002 that is 200 hits, give or take 67.
        // With the shares 0 and 1 the tolerance is 0, so these must be exact.
        EXPECT_NEAR(hits, 100000 * share, share < 1 ? 1500 * std::sqrt(share) : 0) << "skills add less than 1 %";
    }
}

TEST_F(RunTest, OffersContainNoDuplicatesOrRejectedAbilities) {
    CPlayerInfo run(Loadout(), &host);
    CAbilityGenerator generator;
    generator.Init(run);
    for (int i = 0; i < 30; i++) {
        auto offer = generator.GetAbilitiesPriorityBased(4, EAbilityDropSource::LevelUp, EChapterId::Chapter1,
                                                         ERandomType::Ability, true);
        std::set<EAbilityId> distinct(offer.chosenAbilities.begin(), offer.chosenAbilities.end());
        // Four different entries also prove that the offer was complete.
        EXPECT_EQ(distinct.size(), 4u);
        EXPECT_FALSE(distinct.contains(EAbilityId::MinionDamageBoost)) << "the hero has no companion";
    }
    std::set<EAbilityId> except;
    // Asks for no ability. The call is made only for what it adds to the set of exclusions.
    generator.GetAbilitiesPriorityBased(0, EAbilityDropSource::LevelUp, EChapterId::Chapter1, ERandomType::Ability,
                                        true, &except);
    EXPECT_TRUE(except.contains(EAbilityId::MinionDamageBoost)) << "the caller's set must be extended";
    const CConfigAbility& boost = *CResources::GetAbilityConfig(EAbilityId::DamageBoost);
    float likely = generator.GetAbilityDropChance(boost, false);
    run.AddAbility(EAbilityId::DamageBoost);
    // An ability that the run already holds becomes less likely.
    EXPECT_LT(generator.GetAbilityDropChance(boost, false), likely);
    int before = CRandom::GetRandomSerialized(ERandomType::Ability).usesCount;
    std::set<EAbilityId> all;
    for (EAbilityId id : CResources::GetAllAbilities())
        all.insert(id);
    EXPECT_TRUE(generator
                    .GetAbilitiesPriorityBased(2, EAbilityDropSource::LevelUp, EChapterId::Chapter1,
                                               ERandomType::Ability, false, &all)
                    .chosenAbilities.empty());
    // Nothing could be chosen, yet two random numbers are used, one for each ability asked for.
    // The position in the sequence thus depends on the request and not on what was available.
    EXPECT_EQ(CRandom::GetRandomSerialized(ERandomType::Ability).usesCount, before + 2);
}

// The rarest of fifty abilities has a weight below 1 %, and still appears.
TEST_F(RunTest, AbilitiesAreOfferedAccordingToTheirWeight) {
    CPlayerInfo run(Loadout(), &host);
    CAbilityGenerator generator;
    generator.Init(run);
    std::map<EAbilityId, int> times;
    constexpr int offers = 20000;
    // The chosen ability isn't added to the run, so the weights stay the same over all offers.
    for (int i = 0; i < offers; i++)
        times[generator
                  .GetAbilitiesPriorityBased(1, EAbilityDropSource::LevelUp, EChapterId::Chapter12,
                                             ERandomType::Ability, false)
                  .chosenAbilities.front()]++;
    // The sum covers the abilities that appeared at least once. It turns a weight into a share: a
    // tenth of the total means 2000 of the 20000 offers.
    float total = 0;
    for (auto [id, count] : times)
        total += generator.GetAbilityDropChance(*CResources::GetAbilityConfig(id), false);
    for (EAbilityId id : {EAbilityId::Health, EAbilityId::ExtraLive, EAbilityId::Wampire}) {
        const float expected =
            offers * generator.GetAbilityDropChance(*CResources::GetAbilityConfig(id), false) / total;
        // The root of an expected count is roughly its standard deviation. For 400 expected offers
        // the result may differ by 100.
        EXPECT_NEAR(times[id], expected, 5 * std::sqrt(expected)) << EnumName(id);
    }
}

TEST_F(RunTest, EachChapterUnlocksAnAbility) {
    CPlayerInfo run(Loadout(), &host);
    CAbilityGenerator generator;
    generator.Init(run);
    size_t before = 0;
    for (int chapter = 1; chapter <= 12; chapter++) {
        const size_t now =
            generator.GetAvalibleAbilities(EAbilityDropSource::LevelUp, static_cast<EChapterId>(chapter), {}).size();
        // The number must grow with each chapter; staying equal is a failure too. Starting from 0,
        // the first chapter needs at least one ability.
        EXPECT_GT(now, before) << chapter;
        before = now;
    }
}

// Abilities without any effect for this weapon or event aren't offered.
TEST_F(RunTest, OffersSuitTheWeaponAndTheEvent) {
    using A = EAbilityId;
    const struct {
        EItemId gun;
        EArenaEvent event;
        std::set<A> never;
    } cases[] = {
        {EItemId::Weapon_Mp5, EArenaEvent::Standard, {}},
        {EItemId::Weapon_PlasmaRifle, EArenaEvent::Standard, {A::AmmoPlusOne}},
        {EItemId::Weapon_TechtronLaserM20, EArenaEvent::Standard, {A::ProjectileSpeed}},
        {EItemId::Weapon_PhantomRocketLauncher,
         EArenaEvent::Standard,
         {A::PiercingAmmo, A::BouncyWallAmmo, A::Knockback, A::OneShootOneKill}},
        {EItemId::Weapon_Mp5,
         EArenaEvent::SuddenDeath,
         {A::Wampire, A::AttackSpeedRage, A::DamageRage, A::DodgeRage, A::Hunter, A::MaxHealthBooster, A::TheDoctor,
          A::Health, A::HealthMax, A::LargerFirtAidKits, A::MoreFirstAidKits}},
    };
    // Asks for none, so the possible abilities remain in the second list. The last chapter of the
    // unlocking test is used, where the choice is largest.
    auto offered = [&](const CPlayerInfo& run) {
        CAbilityGenerator generator;
        generator.Init(run);
        const auto all = generator
                             .GetAbilitiesPriorityBased(0, EAbilityDropSource::LevelUp, EChapterId::Chapter12,
                                                        ERandomType::Ability, false)
                             .otherPossibleAbilities;
        return std::set(all.begin(), all.end());
    };
    CInitialPlayerInfo loadout = Loadout();
    // With a super item the abilities that depend on one belong to the reference set too.
    loadout.superItem.id = EItemId::SuperItem_Grenade;
    const std::set<A> all = offered(CPlayerInfo(loadout, &host));
    for (const auto& one : cases) {
        loadout.weapons.front() = {5, one.gun, 1};
        loadout.arenaEvent = one.event;
        std::set<A> left = offered(CPlayerInfo(loadout, &host)), expected = all;
        for (A ability : one.never)
            EXPECT_EQ(expected.erase(ability), 1u) << EnumName(ability);
        // Compares the whole enum, which finds abilities that are missing without reason as well
        // as those offered in vain.
        for (A ability : EnumValues<A>())
            EXPECT_EQ(left.contains(ability), expected.contains(ability))
                << EnumName(ability) << " " << EnumName(one.gun) << " " << EnumName(one.event);
    }

    loadout = Loadout();
    CPlayerInfo run(loadout, &host);
    EXPECT_FALSE(offered(run).contains(A::FasterSuperItemCharging)) << "the hero has no super item";
    EXPECT_TRUE(offered(run).contains(A::MoreXp));
    // The same run is asked again: at the highest level more experience has no use.
    run.AddXp(1000000);
    EXPECT_FALSE(offered(run).contains(A::MoreXp)) << "the highest level is reached";
}
