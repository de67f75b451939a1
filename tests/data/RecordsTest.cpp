/*
 * Checks what records calculate from their own fields: item power, stats by level, text keys,
 * sprites and the choice of game tips. The records are built in memory with just the fields a test
 * needs, so the results do not depend on the authored configuration files. One test redirects the
 * shared logger and another sets a static hook of the armour class; both have to be undone before
 * the next test.
 */
#include "data/CConfigGameTips.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigItemArmor.h"
#include "data/records/CConfigItemAttachment.h"
#include "data/records/CConfigItemMinion.h"
#include "data/records/CConfigItemSuper.h"
#include "data/records/CConfigItemWeapon.h"
#include "data/records/CConfigPerk.h"
#include "data/records/CConfigSkill.h"
#include "platform/render/Sprite.h"
#include "tests/TestWorld.h"
#include "tests/data/LoggedErrors.h"
#include <gmock/gmock.h>

// Sets nothing but the id, from which the record finds its rarity and number of levels. Other
// stats keep their defaults unless the test fills them in.
template <class T> static std::unique_ptr<T> Item(EItemId id) {
    auto item = std::make_unique<T>();
    item->itemId = id;
    return item;
}

TEST(ItemPower, DependsOnRarityAndLevel) {
    auto weapon = [](EItemId id, int level) { return Item<CConfigItemWeapon>(id)->GetPower(level); };
    EXPECT_EQ(weapon(EItemId::Weapon_Mp5, 0), 30);
    // Each level adds 3 to the base of 30, so five levels give 45.
    EXPECT_EQ(weapon(EItemId::Weapon_Mp5, 5), 45);
    EXPECT_EQ(weapon(EItemId::Weapon_DragonPlasmaRifle, 3), 187); // premium weapon, rounded down
    EXPECT_EQ(weapon(EItemId::Weapon_Rifle3000, 9), 684);
    EXPECT_EQ(Item<CConfigItemWeapon>(EItemId::Weapon_Mp5)->PowerDifference(0, 1), 3);

    auto attachment = Item<CConfigItemAttachment>(EItemId::Attachment_GasMask);
    attachment->Damage = 5;
    // Half of the damage is added to a base of 20. Damage 7 gives 3.5, which goes to the even 4
    // and so to 24.
    EXPECT_EQ(attachment->GetPower(0), 22); // 2.5 is rounded to the even number
    attachment->Damage = 7;
    EXPECT_EQ(attachment->GetPower(0), 24);

    EXPECT_EQ(Item<CConfigItemMinion>(EItemId::Minion_Soldier)->GetPower(3), 56);
    EXPECT_EQ(Item<CConfigItemSuper>(EItemId::SuperItem_Boxer)->GetPower(5), 45);
}

TEST(ItemPower, OfAnUnknownItemIsZeroAndLogged) {
    TestWorld world;
    // Catches the message about the missing item, while the one about the rarity is announced to
    // the world. Both must be in place before GetPower is called.
    LoggedErrors errors;
    world.Expect("Rarita None nemá definovaný bonus pro power !!");
    EXPECT_EQ(Item<CConfigItemSuper>(EItemId::SuperItem_Harpoon)->GetPower(5), 0);
    EXPECT_EQ(errors.Take(), std::vector<std::string>{"Item SuperItem_Harpoon not found"});
}

TEST(Items, HaveStatsLimitedToTheirLevels) {
    auto weapon = Item<CConfigItemWeapon>(EItemId::Weapon_Mp5); // 20 levels
    weapon->damage = 10;
    weapon->damageIncreaseByLevel = 2;
    weapon->attackSpeed = 0.5f;
    EXPECT_EQ(weapon->GetDamageByLevel(-3), 10);
    EXPECT_EQ(weapon->GetDamageByLevel(4), 18);
    // Levels are limited to 0 up to 19 here, so level 25 counts as 19: 10 + 19 * 2 = 48.
    EXPECT_EQ(weapon->GetDamageByLevel(25), 48);
    EXPECT_EQ(weapon->GetDamageForMaxLevel(), 48);
    // The attack speed is the time per shot, so 10 damage every 0.5 seconds make 20.
    EXPECT_EQ(weapon->GetDPSByLevel(0), 20);

    auto super = Item<CConfigItemSuper>(EItemId::SuperItem_Blades);
    super->bonus = {CConfigItemSuper::ESuperItemBonus::Duration, 4, 0.5f};
    // Starts at 4 and adds 0.5 for each of two levels. A bonus type the item does not have gives 0
    // and no error.
    EXPECT_EQ(super->GetBonusValue(CConfigItemSuper::ESuperItemBonus::Duration, 2), 5);
    EXPECT_EQ(super->GetBonusValue(CConfigItemSuper::ESuperItemBonus::Damage, 2), 0);
    using Speed = CConfigItemSuper::ERechargeSpeed;
    // A higher value means a faster recharge, and the limit of 10 itself still belongs to Normal.
    for (auto [value, speed] : {std::pair(5.f, Speed::Slow), {10.f, Speed::Normal}, {10.5f, Speed::Fast}})
        EXPECT_EQ(CConfigItemSuper::ToRechargeSpeed(value), speed) << value;

    CConfigChampion champion;
    champion.BaseHealth = 600;
    champion.HealthIncreaseByLevel = 15;
    EXPECT_EQ(champion.GetHPByLevel(-1), 600);
    // Champions stop at level 80: 600 + 80 * 15 = 1800.
    EXPECT_EQ(champion.GetHPByLevel(85), 1800);
}

TEST(Armour, GetsMoreHealthFromTheSkillArmorQuality) {
    auto vest = Item<CConfigItemArmor>(EItemId::Armor_ClothVest);
    vest->maxHealth = 100;
    EXPECT_EQ(vest->GetHealthByLevel(0), 100);
    int level = -1; // not learned
    // The hook is static and gives every armour record the learned level. Without a hook, or with
    // -1, the health stays as it is; level 4 means five steps of 1 % and turns 100 into 105.
    CConfigItemArmor::armorQualityLevel = [&] { return level; };
    EXPECT_EQ(vest->GetHealthByLevel(0), 100);
    level = 4;
    EXPECT_FLOAT_EQ(vest->GetHealthByLevel(0), 105);
    EXPECT_EQ(vest->GetPower(0), 42);
    // The lambda refers to a local variable, so leaving it set would let later tests read a
    // variable that no longer exists.
    CConfigItemArmor::armorQualityLevel = nullptr;
}

TEST(Records, HaveKeysForTheirTexts) {
    CConfigSkill skill;
    skill.id = ESkillId::ArmorQuality;
    EXPECT_EQ(skill.NameLangKey(), "Skill.13.Name");
    skill.bonusDisplayType = EBonusDisplayType::Percent;
    // Levels count from 0 here too, so level 4 shows the bonus of five steps.
    EXPECT_EQ(skill.Stats(4), "5%");
    skill.id = ESkillId::LevelUpHealth;
    skill.bonusDisplayType = EBonusDisplayType::HP;
    EXPECT_EQ(skill.Stats(2), "60HP");
    CConfigPerk perk;
    perk.id = EPerkId::StartingAbility;
    EXPECT_EQ(perk.DescriptionLangKey(), "Perk.2.Desc");

    CConfigAbility ability;
    ability.id = EAbilityId::DarkNunHealing;
    EXPECT_EQ(ability.titleLangKey(), "Ability.42.Title");
    EXPECT_EQ(ability.GetSprite(0), nullptr);
    Sprite first, second;
    ability.sprites = {&first, &second};
    EXPECT_EQ(ability.GetSprite(0), &first);
    // An index past the end gives the last sprite, and an empty list gives null.
    EXPECT_EQ(ability.GetSprite(7), &second);
}

TEST(Tips, FitTheChapterAndDoNotRepeat) {
    using enum EIngameTipId;
    auto seen = [](EChapterId chapter) {
        CConfigGameTips tips;
        std::set<EIngameTipId> seen;
        // At most six tips fit a chapter, so 200 draws practically always bring up each of them
        // and the sets can be compared exactly.
        for (int i = 0; i < 200; i++) {
            // Copied first, because GetRandomTip overwrites lastTipId with its new choice.
            EIngameTipId before = tips.lastTipId;
            EXPECT_NE(tips.GetRandomTip(chapter), before);
            seen.insert(tips.lastTipId);
        }
        return seen;
    };
    using Tips = std::set<EIngameTipId>;
    EXPECT_EQ(seen(EChapterId::Tutorial), Tips({Tip1Power, Tip2DoubleTap, Tip3Rarities, PerksAndSkills, PlayerInfo}));
    EXPECT_EQ(seen(EChapterId::Chapter4),
              Tips({Tip1Power, Tip2DoubleTap, Tip3Rarities, HolyWater, PerksAndSkills, PlayerInfo}));
    EXPECT_EQ(seen(EChapterId::Chapter5), Tips({Tip2DoubleTap, Tip3Rarities, HolyWater, PlayerInfo}));
    // With no tip to choose from, the answer is None.
    EXPECT_EQ(CConfigGameTips().GetRandomTip(EChapterId::ComingSoon), EIngameTipId::None);
}
