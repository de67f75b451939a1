#pragma once
#include "data/SMinMax.h"
#include "data/ids/EBoosterId.h"
#include "data/ids/EChampionId.h"
#include "data/ids/EChapterId.h"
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

enum class EItemId : int32_t;

// The currencies that a reward of these tables pays.
struct SRewardCurrencies {
    int softCurrency = 0;
    int hardCurrency = 0;
    int energyBonus = 0;
    int holyWater = 0;
    int luckyWheelSpins = 0;
};

// What the game gives away: packs, crates, and the rewards on the way through levels and chapters.
class CConfigStaticRewardsBase {
public:
    using SMinMax = ::SMinMax;
    using Boosters = std::vector<EBoosterId>; // one entry for each booster granted

    struct CGuarantedItem {
        EItemId item;
        int count; // parts
    };
    using Items = std::vector<CGuarantedItem>;

    struct CRewardDataBase {
        CRewardDataBase(ERewardId pRewardId, ERewardVisualId pVisual);
        virtual ~CRewardDataBase() = default;

        ERewardVisualId rewardVisual;
        ERewardId rewardId;
    };

    // Always the same content.
    struct CRewardConstant final : CRewardDataBase, SRewardCurrencies {
        CRewardConstant(ERewardId pRewardId, int pSoftCurrency, int pHardCurrency, int pEnergy, ERewardVisualId pVisual,
                        Items pGuarantedItems = {}, int pHolyWater = 0, std::vector<EChampionId> pChampions = {},
                        int pLuckyWheelSpins = 0, Boosters pBoosters = {});

        std::vector<EChampionId> champions;
        Boosters boosters;
        Items guarantedItems;
    };

    // A crate: its content grows with the chapter.
    struct CRewardChapterBased final : CRewardDataBase {
        CRewardChapterBased(ERewardId pRewardId, float pGlobalModificator, int pTotalItems, ERewardVisualId pVisual,
                            EItemType pItemType, Boosters pBoosters = {});

        float globalModificator; // of the chapter's ranges
        int totalItems;          // draws
        EItemType itemType;
        Boosters boosters;
    };

    // A reward that waits at a level or a room.
    struct CRewardForProgress : SRewardCurrencies {
        CRewardForProgress(int pLevel, int pSoftCurrency, int pHardCurrency, int pEnergy, int pHolyWater,
                           int pLuckyWheelSpins, ERewardVisualId pVisual, Items pGuarantedItems, ERewardId pCrate,
                           Boosters pBoosters);

        ERewardVisualId rewardVisual; // the crate's
        Boosters boosters;
        ERewardId crate; // or None
        Items guarantedItems;
        int Level; // of the account or of hero mode, or the room
    };
    struct CRewardForPlayerLevel : CRewardForProgress {
        CRewardForPlayerLevel(CRewardForProgress pReward) : CRewardForProgress(std::move(pReward)) {}
    };
    struct CRewardForChapterMilestone : CRewardForProgress {
        CRewardForChapterMilestone(EChapterId pChapter, CRewardForProgress pReward, bool pHeroMode);

        EChapterId Chapter;
        bool IsForHeroMode;
    };
    using PlayerLevels = OrderedMap<ERewardForLevel, CRewardForPlayerLevel>;
    using Milestones = OrderedMap<ERewardForRoom, CRewardForChapterMilestone>;

    // What one draw of a crate can hold in a chapter.
    struct CRewardsInChapter {
        int GetMinCards() const;
        int GetMaxCards() const;

        SMinMax commonCards, uncommonCards, rareCards, epicCards, legendaryCards, mythicCards, transcendentCards;
        SMinMax softCurrencyBonus, hardCurrencyBonus, holyWater;
    };

    struct SDropChancePerRarity {
        ERarity rarity;
        float dropChance; // its weight among the chapter's seven
    };
    using DropChances = std::array<SDropChancePerRarity, 7>;

    const CRewardDataBase& operator[](ERewardId pId) const;
    const CRewardsInChapter& operator[](EChapterId pChapter) const;

    // Key and reward, or none.
    const PlayerLevels::Entry* GetRewardForPlayerLevel(int pLevel) const;
    const Milestones::Entry* GetRewardForChapterMilestone(EChapterId pChapter, int pRoom) const;
    const Milestones::Entry* GetRewardForChapterHeroLevel(EChapterId pChapter, int pLevel) const;
    const Milestones* GetAllRewardsForChapter(EChapterId pChapter) const; // of both modes
    const DropChances& GetDropChancesPerChapter(EChapterId pChapter) const;

    void AddReward(std::unique_ptr<CRewardDataBase> pReward);
    void AddRewardCurrencyForPlayerLevel(ERewardForLevel pId, int pLevel, int pSoftCurrency, int pHardCurrency,
                                         int pHolyWater, int pLuckyWheelSpins, Boosters pBoosters = {});
    void AddRewardForPlayerLevel(ERewardForLevel pId, int pLevel, EItemId pItem, int pItemCount,
                                 Boosters pBoosters = {});
    void AddRewardCrateForPlayerLevel(ERewardForLevel pId, int pLevel, ERewardId pCrate, Boosters pBoosters = {});
    void AddRewardCurrencyForChapterMilestone(ERewardForRoom pId, EChapterId pChapter, int pRoom, int pSoftCurrency,
                                              int pHardCurrency, int pHolyWater, int pLuckyWheelSpins,
                                              Boosters pBoosters = {});
    void AddRewardForChapterMilestone(ERewardForRoom pId, EChapterId pChapter, int pRoom, EItemId pItem, int pItemCount,
                                      Boosters pBoosters = {});
    void AddRewardCrateForChapterMilestone(ERewardForRoom pId, EChapterId pChapter, int pRoom, ERewardId pCrate,
                                           Boosters pBoosters = {});
    void AddRewardCurrencyForChapterHeroLevel(ERewardForRoom pId, EChapterId pChapter, int pLevel, int pSoftCurrency,
                                              int pHardCurrency, int pHolyWater, int pLuckyWheelSpins,
                                              Boosters pBoosters = {});
    void AddRewardCrateForChapterHeroLevel(ERewardForRoom pId, EChapterId pChapter, int pLevel, ERewardId pCrate);
    void AddDropChancesPerChapter(EChapterId pChapter, float pCommon, float pUncommon, float pRare, float pEpic,
                                  float pLegendary, float pMythic, float pTranscendent);

    OrderedMap<ERewardId, std::unique_ptr<CRewardDataBase>> allRewards;
    OrderedMap<EChapterId, CRewardsInChapter> rewardsInChapter;
    PlayerLevels rewardsForPlayerLevel;
    OrderedMap<EChapterId, Milestones> rewardsForChapterMilestones;
    OrderedMap<EChapterId, DropChances> dropChancesPerChapter;

private:
    CRewardForProgress Currency(int pLevel, int pSoftCurrency, int pHardCurrency, int pHolyWater, int pLuckyWheelSpins,
                                Boosters pBoosters) const;
    CRewardForProgress Item(int pLevel, EItemId pItem, int pItemCount, Boosters pBoosters) const;
    CRewardForProgress Crate(int pLevel, ERewardId pCrate, Boosters pBoosters) const;
    void AddMilestone(ERewardForRoom pId, EChapterId pChapter, CRewardForProgress pReward, bool pHeroMode);
    const Milestones::Entry* FindMilestone(EChapterId pChapter, int pLevel, bool pHeroMode) const;
};
