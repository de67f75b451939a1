/*
 * Holds the reward tables as plain data, together with the calls that fill and query them. A
 * derived class registers the rows first, and readers then use the const lookups. Packs and crates
 * live in allRewards under their id; rewards for levels and milestones refer to a crate by that id
 * instead of holding it. The content of a chapter-based crate also depends on two tables keyed by
 * chapter, the ranges in rewardsInChapter and the weights in dropChancesPerChapter.
 */
#pragma once
#include "data/SMinMax.h"
#include "data/ids/EBoosterId.h"
#include "data/ids/EChampionId.h"
#include "data/ids/EItemType.h"
#include "data/ids/ERarity.h"
#include "data/ids/ERewardForLevel.h"
#include "data/ids/ERewardForRoom.h"
#include "data/ids/ERewardId.h"
#include "data/ids/ERewardVisualId.h"
#include "platform/core/OrderedMap.h"
#include <array>
#include <memory>
#include <vector>

// Declared with their underlying type so that this header can use them without their lists of
// values. The type has to stay the same as in the full definitions, or the declarations conflict.
enum class EChapterId : int32_t;
enum class EItemId : int32_t;

// The currencies of a reward. There are no default values, so that the compiler reports missing currencies.
struct SRewardCurrencies {
    // The amounts are given by position and share one type, so two swapped values still compile.
    // {100, 5, 0, 0, 0} means 100 soft and 5 hard currency and nothing else.
    int softCurrency;
    int hardCurrency;
    int energyBonus;
    int holyWater;
    int luckyWheelSpins;
};

// All rewards: packs, crates, and the rewards for levels and chapters.
class CConfigStaticRewardsBase {
public:
    using SMinMax = ::SMinMax;
    using Boosters = std::vector<EBoosterId>; // one entry per booster

    struct CGuarantedItem {
        EItemId item;
        int count; // parts
    };
    using Items = std::vector<CGuarantedItem>;

    struct CRewardDataBase {
        CRewardDataBase(ERewardId rewardId, ERewardVisualId visual);
        // The table deletes rewards through a pointer to this base, which requires a virtual
        // destructor. It also lets readers tell CRewardConstant from CRewardChapterBased with
        // dynamic_cast.
        virtual ~CRewardDataBase() = default;

        ERewardVisualId rewardVisual;
        ERewardId rewardId;
    };

    // Fixed content.
    struct CRewardConstant final : CRewardDataBase, SRewardCurrencies {
        CRewardConstant(ERewardId rewardId, const SRewardCurrencies& currencies, ERewardVisualId visual,
                        Items guaranteedItems = {}, std::vector<EChampionId> champions = {}, Boosters boosters = {});

        std::vector<EChampionId> champions;
        Boosters boosters;
        Items guarantedItems;
    };

    // A crate. Its content grows with the chapter.
    struct CRewardChapterBased final : CRewardDataBase {
        CRewardChapterBased(ERewardId rewardId, float globalModificator, int totalItems, ERewardVisualId visual,
                            EItemType itemType, Boosters boosters = {});

        float globalModificator; // factor for the chapter's ranges
        int totalItems;          // number of random items
        EItemType itemType;
        Boosters boosters;
    };

    // A reward for reaching a level or a room.
    struct CRewardForProgress : SRewardCurrencies {
        // The private builders Currency, Item and Crate fill one kind of content and leave the
        // others zero, empty or None. Boosters can come on top of it.
        CRewardForProgress(int level, const SRewardCurrencies& currencies, ERewardVisualId visual,
                           Items guaranteedItems, ERewardId crate, Boosters boosters);

        ERewardVisualId rewardVisual; // the look of the crate
        Boosters boosters;
        ERewardId crate; // or None
        Items guarantedItems;
        int Level; // account level, hero mode level, or room
    };
    struct CRewardForPlayerLevel : CRewardForProgress {
        // The conversion is implicit, so the result of Currency, Item or Crate can be passed
        // straight to Add of the player level table.
        CRewardForPlayerLevel(CRewardForProgress reward) : CRewardForProgress(std::move(reward)) {}
    };
    struct CRewardForChapterMilestone : CRewardForProgress {
        CRewardForChapterMilestone(EChapterId chapter, CRewardForProgress reward, bool heroMode);

        EChapterId Chapter;
        // Needed to read Level correctly: it is a room when this is false and a hero mode level
        // when it is true.
        bool IsForHeroMode;
    };
    using PlayerLevels = OrderedMap<ERewardForLevel, CRewardForPlayerLevel>;
    using Milestones = OrderedMap<ERewardForRoom, CRewardForChapterMilestone>;

    // The ranges for one random item of a crate in a chapter.
    struct CRewardsInChapter {
        int GetMinCards() const;
        int GetMaxCards() const;

        SMinMax commonCards, uncommonCards, rareCards, epicCards, legendaryCards, mythicCards, transcendentCards;
        SMinMax softCurrencyBonus, hardCurrencyBonus, holyWater;
    };

    struct SDropChancePerRarity {
        ERarity rarity;
        float dropChance; // weight, compared with the other rarities of the chapter
    };
    using DropChances = std::array<SDropChancePerRarity, 7>;

    // The two enum types do not convert to one another, so the type of the key picks the table.
    const CRewardDataBase& operator[](ERewardId id) const;
    const CRewardsInChapter& operator[](EChapterId chapter) const;

    // Key and reward; null if there is none.
    const PlayerLevels::Entry* GetRewardForPlayerLevel(int level) const;
    const Milestones::Entry* GetRewardForChapterMilestone(EChapterId chapter, int room) const;
    const Milestones::Entry* GetRewardForChapterHeroLevel(EChapterId chapter, int level) const;
    const Milestones* GetAllRewardsForChapter(EChapterId chapter) const; // standard and hero mode
    const DropChances& GetDropChancesPerChapter(EChapterId chapter) const;

    void AddReward(std::unique_ptr<CRewardDataBase> reward);
    void AddRewardCurrencyForPlayerLevel(ERewardForLevel id, int level, const SRewardCurrencies& currencies,
                                         Boosters boosters = {});
    void AddRewardForPlayerLevel(ERewardForLevel id, int level, EItemId item, int itemCount, Boosters boosters = {});
    void AddRewardCrateForPlayerLevel(ERewardForLevel id, int level, ERewardId crate, Boosters boosters = {});
    void AddRewardCurrencyForChapterMilestone(ERewardForRoom id, EChapterId chapter, int room,
                                              const SRewardCurrencies& currencies, Boosters boosters = {});
    void AddRewardForChapterMilestone(ERewardForRoom id, EChapterId chapter, int room, EItemId item, int itemCount,
                                      Boosters boosters = {});
    void AddRewardCrateForChapterMilestone(ERewardForRoom id, EChapterId chapter, int room, ERewardId crate,
                                           Boosters boosters = {});
    void AddRewardCurrencyForChapterHeroLevel(ERewardForRoom id, EChapterId chapter, int level,
                                              const SRewardCurrencies& currencies, Boosters boosters = {});
    void AddRewardCrateForChapterHeroLevel(ERewardForRoom id, EChapterId chapter, int level, ERewardId crate);
    void AddDropChancesPerChapter(EChapterId chapter, float common, float uncommon, float rare, float epic,
                                  float legendary, float mythic, float transcendent);

    // Owns the rewards. They are held by pointer because the rows are of different derived types;
    // stored by value they would be cut down to the base.
    OrderedMap<ERewardId, std::unique_ptr<CRewardDataBase>> allRewards;
    // This class has no Add method for the ranges, so rows are put in directly.
    OrderedMap<EChapterId, CRewardsInChapter> rewardsInChapter;
    // Keyed by reward id and not by level, so the map itself does not stop two rewards from having
    // the same level; the lookup then returns the first.
    PlayerLevels rewardsForPlayerLevel;
    // Chapter first, then reward id. For a chapter without an entry GetAllRewardsForChapter
    // returns null.
    OrderedMap<EChapterId, Milestones> rewardsForChapterMilestones;
    OrderedMap<EChapterId, DropChances> dropChancesPerChapter;

private:
    CRewardForProgress Currency(int level, const SRewardCurrencies& currencies, Boosters boosters) const;
    CRewardForProgress Item(int level, EItemId item, int itemCount, Boosters boosters) const;
    // Reads allRewards, unlike the other two builders, and so depends on what is already
    // registered.
    CRewardForProgress Crate(int level, ERewardId crate, Boosters boosters) const;
    void AddMilestone(ERewardForRoom id, EChapterId chapter, CRewardForProgress reward, bool heroMode);
    const Milestones::Entry* FindMilestone(EChapterId chapter, int level, bool heroMode) const;
};
