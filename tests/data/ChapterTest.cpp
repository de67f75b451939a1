/*
 * Holds the chapter rules to exact results, because the client has to arrive at the same numbers
 * as the server. It covers the seeded random sequence and the room types drawn from it, the order
 * of the campaign, experience and silver, enemy modifiers, scrap and the camera shake. Many tests
 * use Each to turn a formula into a list and compare it with the expected one, so a failure shows
 * the whole progression. Rounding is part of what is tested, so a formula that is merely
 * rearranged can fail here.
 */
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticProfile.h"
#include "data/CSubtractiveRandom.h"
#include "platform/core/Errors.h"
#include "platform/maths/Maths.h"
#include <gtest/gtest.h>
#include <limits>

using Numbers = std::vector<int>;
using Chapters = CConfigStaticChapter;
constexpr auto standard = EArenaEvent::Standard;

// Both ends are included, and the formula is called in ascending order. The random test relies on
// this, as its formula ignores the number and draws the next value instead.
static Numbers Each(int from, int to, const std::function<int(int)>& formula) {
    Numbers numbers;
    for (int i = from; i <= to; i++)
        numbers.push_back(formula(i));
    return numbers;
}

// Gives the campaign order from 0 to 12. The tutorial comes first but has the id 10001, so 0
// cannot simply be cast.
static EChapterId Chapter(int order) { return order == 0 ? EChapterId::Tutorial : static_cast<EChapterId>(order); }

TEST(SubtractiveRandom, RepeatsTheServersSequence) {
    CSubtractiveRandom zero(0);
    EXPECT_EQ(Each(1, 3, [&](int) { return zero.Next(); }), Numbers({1559595546, 1755192844, 1649316166}));
    constexpr int highest = std::numeric_limits<int>::max();
    // The sign of a seed does not matter. The lowest int has no positive counterpart and is
    // treated like the highest.
    for (auto [seed, same] : {std::pair(7, -7), std::pair(highest, std::numeric_limits<int>::min())})
        EXPECT_EQ(CSubtractiveRandom(seed).Next(), CSubtractiveRandom(same).Next());

    CSubtractiveRandom wide(3);
    // The distance between these limits does not fit into an int, so the generator has to
    // calculate it in a wider type.
    for (int i = 0; i < 1000; i++)
        wide.Next(std::numeric_limits<int>::min(), highest); // must not overflow
    EXPECT_THROW(wide.Next(-1), OutOfRange);
    EXPECT_THROW(wide.Next(3, 2), OutOfRange);
}

TEST(Chapter, RoomTypesFollowFromTheSeed) {
    const Chapters& chapters = CConfigGameValues::chapters();
    auto traps = [&](EChapterId chapter, int seed) {
        Numbers rounds;
        // Goes through the rounds with a fixed seed. A trap that meets a room of higher priority
        // is dropped, not moved, which is why some seeds give fewer traps.
        for (int round = 0; round <= 50; round++)
            if (chapters[chapter]->GetRoomTypeAt(round, seed, chapter, standard).roomType == ERoomType::Trap)
                rounds.push_back(round);
        return rounds;
    };
    EXPECT_EQ(traps(EChapterId::Chapter2, 0), Numbers({2, 14, 26, 37, 47}));
    EXPECT_EQ(traps(EChapterId::Chapter2, 1), Numbers({21, 33, 44}));    // the others fall on the start and on a boss
    EXPECT_EQ(traps(EChapterId::Chapter2, 12345), Numbers({22, 33}));    // the one in 45 falls on a wanderer's room
    EXPECT_EQ(traps(EChapterId::Chapter4, 0), Numbers({2, 14, 37, 47})); // the one in 26 falls on an extra entrance
    EXPECT_EQ(traps(EChapterId::Chapter1, 0), Numbers());

    const auto& chapter = *chapters[EChapterId::Chapter1];
    // Round 1 is a start room even for DontChooseMe, while round 2 with the same event fails an
    // assertion.
    EXPECT_EQ(chapter.GetRoomTypeAt(1, 0, chapter.id, EArenaEvent::DontChooseMe).roomType, ERoomType::Start);
    EXPECT_THROW(chapter.GetRoomTypeAt(2, 0, chapter.id, EArenaEvent::DontChooseMe), AssertionError);
}

TEST(Chapter, HasNeighboursInTheCampaign) {
    const Chapters& chapters = CConfigGameValues::chapters();
    EXPECT_EQ(chapters.GetNextChapter(EChapterId::Tutorial)->id, EChapterId::Chapter1);
    EXPECT_EQ(chapters.GetPreviousChapter(EChapterId::Chapter1)->id, EChapterId::Tutorial);
    EXPECT_GE(chapters.GetMaxChapter()->id, EChapterId::Chapter12);
    // ComingSoon stands outside the campaign and so has no neighbour on either side.
    for (EChapterId last : {chapters.GetMaxChapter()->id, EChapterId::ComingSoon})
        EXPECT_EQ(chapters.GetNextChapter(last), nullptr);
    for (EChapterId first : {EChapterId::Tutorial, EChapterId::ComingSoon})
        EXPECT_EQ(chapters.GetPreviousChapter(first), nullptr);

    EXPECT_TRUE(Chapters::IsChapterBiggerOrEqual(EChapterId::Chapter3, EChapterId::Chapter3));
    // Chapters are compared by their place in the campaign and not by their id; by id the tutorial
    // would be the bigger one.
    EXPECT_FALSE(Chapters::IsChapterBiggerOrEqual(EChapterId::Tutorial, EChapterId::Chapter1));
    // the server may send an unknown chapter
    EXPECT_FALSE(Chapters::IsChapterBiggerOrEqual(static_cast<EChapterId>(77), EChapterId::Chapter1));
}

TEST(Chapter, PaysExperienceLikeTheServer) {
    auto room = [](EChapterId chapter) {
        return Each(1, 10, [=](int round) { return Chapters::GetXpForCleanedRoom(round, chapter, standard); });
    };
    EXPECT_EQ(room(EChapterId::Chapter1), Numbers({80, 87, 94, 102, 109, 116, 124, 131, 138, 146}));
    EXPECT_EQ(room(EChapterId::Tutorial), Numbers({181, 198, 214, 231, 247, 264, 280, 297, 313, 330}));

    const Chapters& chapters = CConfigGameValues::chapters();
    struct {
        EChapterId chapter;
        int rounds, skill, xp;
    } battles[] = {{EChapterId::Chapter1, 0, 0, 0},      {EChapterId::Chapter1, 10, 0, 112},
                   {EChapterId::Chapter1, 40, 0, 888},   {EChapterId::Chapter2, 50, 0, 1330},
                   {EChapterId::Chapter12, 50, 0, 5766}, {EChapterId::Chapter1, 10, 1, 116}};
    // Battle experience is on another scale than that of the rooms: the ten rooms of Chapter1
    // listed above add up to 1127, but a battle of ten rounds pays 112.
    for (auto& [chapter, rounds, skill, xp] : battles)
        EXPECT_EQ(chapters.GetXpForBattle(rounds, chapter, skill, 1, standard), xp) << EnumName(chapter) << rounds;

    // The function counts levels from 0, and 99 keeps the limit out of the way.
    EXPECT_EQ(Each(1, 10, [](int level) { return Chapters::GetXpNeededForLevel(level - 1, 99); }),
              Numbers({14, 54, 122, 218, 340, 490, 666, 870, 1102, 1360}));
    // The second argument limits the level: with 3 levels the last index is 2, so level 5 costs
    // 122 like the third number above.
    EXPECT_EQ(Chapters::GetXpNeededForLevel(5, 3), 122);
    // This is 33 times the square of the level, for example 33 * 119 * 119 = 467313. Level 120
    // needs nothing more, hence the 0.
    EXPECT_EQ(Each(1, 5, CConfigStaticProfile::GetXpNeededForNextLevel), Numbers({33, 132, 297, 528, 825}));
    EXPECT_EQ(CConfigStaticProfile::GetXpNeededForNextLevel(119), 467313);
    EXPECT_EQ(CConfigStaticProfile::GetXpNeededForNextLevel(120), 0);
}

TEST(Chapter, PaysSilverLikeTheServer) {
    auto balanced = [](int silver) {
        return Each(0, 12, [=](int order) {
            return CConfigStaticBasicValues::GetBalancedSoftCurrency(Chapter(order), silver);
        });
    };
    // The factor is 1 for the tutorial and Chapter1, grows by one up to 4 in Chapter4 and then by
    // a half up to 8 in Chapter12. Fractions are cut off: 33 * 4.5 = 148.5 gives 148.
    EXPECT_EQ(balanced(50), Numbers({50, 50, 100, 150, 200, 225, 250, 275, 300, 325, 350, 375, 400}));
    EXPECT_EQ(balanced(33), Numbers({33, 33, 66, 99, 132, 148, 165, 181, 198, 214, 231, 247, 264}));

    auto silver = [](EChapterId chapter, int round, int skill = 0) {
        return Chapters::GetSoftCurrencyForCleanedRoom(round, ERoomType::Fight, chapter, skill, standard);
    };
    EXPECT_EQ(Each(1, 10, [&](int round) { return silver(EChapterId::Chapter1, round); }),
              Numbers({6, 7, 8, 8, 9, 9, 10, 11, 11, 12}));
    // All of these are multiples of 8, the factor of Chapter12, so the amount is rounded before it
    // is multiplied.
    EXPECT_EQ(Each(1, 5, [&](int round) { return silver(EChapterId::Chapter12, round); }),
              Numbers({32, 40, 40, 48, 48}));
    EXPECT_EQ(silver(EChapterId::Chapter12, 50), 192);
    EXPECT_EQ(silver(EChapterId::Chapter12, 50, 10), 220); // 15 % more, rounded down
    // A start room pays nothing, and asking for a chapter outside the campaign is no error here,
    // unlike for the enemy modifiers below.
    EXPECT_EQ(Chapters::GetSoftCurrencyForCleanedRoom(9, ERoomType::Start, EChapterId::ComingSoon, 0, standard), 0);
}

TEST(Chapter, MakesEnemiesHarderRoundByRound) {
    auto damage = [](int round) {
        return Chapters::GetEnemyDamageMod(round, ERoomType::Fight, EChapterId::Chapter1, standard);
    };
    // The modifier grows by 0.02 per round. The comparison is exact to the last bit, so even
    // another order of the float operations may break it.
    EXPECT_EQ(damage(1), 1.0199999809f);
    EXPECT_EQ(damage(10), 1.2000000477f);
    EXPECT_EQ(damage(40), 1.7999999523f);
    EXPECT_EQ(Chapters::GetEnemyHealthMod(50, ERoomType::Fight, EChapterId::Chapter12, standard), 209.25f);
    EXPECT_THROW(Chapters::GetEnemyHealthMod(1, ERoomType::Fight, EChapterId::ComingSoon, standard), AssertionError);
}

TEST(Chapter, ScrapIsRoundedDown) {
    const Chapters& chapters = CConfigGameValues::chapters();
    auto scrap = [&](EChapterId chapter, EArenaEvent event) { return (*chapters[chapter])[event]->scrapReward.max; };
    EXPECT_EQ(scrap(EChapterId::Chapter9, EArenaEvent::ShortJourney), 52);
    EXPECT_EQ(scrap(EChapterId::Chapter9, EArenaEvent::SuddenDeath), 79);
    EXPECT_EQ(scrap(EChapterId::Chapter11, EArenaEvent::TimeLimited), 57);
    EXPECT_EQ(scrap(EChapterId::Chapter3, EArenaEvent::SuddenDeath), 36);
    SMinMax range(3, 5);
    // Both limits, 3 and 5, are possible results.
    for (int i = 0; i < 100; i++)
        EXPECT_TRUE(range.GetRandomValue() >= 3 && range.GetRandomValue() <= 5);
}

TEST(BasicValues, CameraShakeGrowsUpToAThirdOfTheHealth) {
    // All three values grow by the same factor, from 1 without damage to 2 at a third of the
    // health. With 300 health, 50 damage is half of that third and gives 1.5; 250 is beyond it and
    // stays at 2.
    for (auto [damage, duration, speed, magnitude] :
         {std::array{0.f, 0.15f, 15.f, 0.5f}, {50.f, 0.225f, 22.5f, 0.75f}, {250.f, 0.3f, 30.f, 1.f}}) {
        auto shake = CConfigStaticBasicValues::GetIncommingdamageShake(damage, Vec2(), 300);
        EXPECT_FLOAT_EQ(shake.duration, duration);
        EXPECT_FLOAT_EQ(shake.speed, speed);
        EXPECT_FLOAT_EQ(shake.magnitude, magnitude);
    }
}
