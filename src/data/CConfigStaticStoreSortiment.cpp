/*
 * Fills the shop from two constexpr tables of rows. The constructor goes through them in order,
 * turns each row into a product object and hands that object to the base class, which owns it from
 * then on. The fields of a row decide the class: a first chapter makes a special offer, otherwise
 * a storeId makes a store product, and a row with neither becomes an internal product with a price
 * in gold or energy. Which table a row stands in matters too, because the base class collects its
 * list of special offers between the two loops.
 */
#include "data/CConfigStaticStoreSortiment.h"
#include <optional>

namespace {
using P = EProductId;
using R = ERewardId;

// In seconds: 24 * 60 * 60 = 86400. It has the type of the seconds field, where the timed offers
// use it.
constexpr int64_t day = 24 * 60 * 60;

// Products with a storeId cost real money. Products with a first chapter (`from`) are special offers.
struct SProductRow {
    // The tables use designated initializers, which must follow the order of declaration: a field
    // that is moved here no longer compiles with rows that name it in the old order.
    P id;
    // Product tests the pointer, not the text, so an empty string would still make a store
    // product. Leave it null for goods without a store purchase.
    const char* storeId = nullptr;
    // Gold and energy reach the product just when the row has neither a storeId nor a first
    // chapter; in other rows a price set here is ignored.
    int gold = 0;
    int energy = 0;
    // Unset is not the same as R::None: an unset reward adds nothing to the list, while R::None is
    // added as an entry of its own.
    std::optional<R> reward{};
    // A second reward, placed after the first one in the product's list.
    std::optional<R> crate{};
    bool once = false;
    // The number is cast to EChapterId. 0 means that the row is no special offer, and then to,
    // after and seconds have no effect.
    int from = 0;
    // 0 means that there is no last chapter; the offer then gets an empty optional.
    int to = 0;
    // Becomes the single entry of the offer's list of required products; None leaves that list
    // empty.
    P after = P::None;
    // The default of -1 is handed to the offer unchanged.
    int64_t seconds = -1;
    // Read by the constructor for laterProducts alone; in firstRows it would have no effect.
    bool gun = false;
};

// A one-time offer without a last chapter. LocationPack2, for example, starts at chapter 2 and
// gives two rewards, ChapterPack2CurrencyReward and then ChapterPack2; IngameGoldPack1 passes no
// crate and gives one.
constexpr SProductRow Pack(P id, const char* storeId, R reward, int from, std::optional<R> crate = {}) {
    return {.id = id, .storeId = storeId, .reward = reward, .crate = crate, .once = true, .from = from};
}
// A one-time offer for a range of chapters, marked so that its id also gets into PremiumGuns. The
// from argument must be above 0 like that of other offers, as the constructor passes guns straight
// to Offer without testing it.
constexpr SProductRow Gun(P id, const char* storeId, R reward, int from, int to) {
    return {.id = id, .storeId = storeId, .reward = reward, .once = true, .from = from, .to = to, .gun = true};
}

// Special offers in this table end up in SpecialOffers: the nine location packs, the three ingame
// gold packs and the three skills and perks packs. The latter set no reward, so their reward lists
// are empty. They form a chain in which each pack names just its direct predecessor: pack 3
// requires pack 2, and pack 2 requires pack 1.
constexpr SProductRow firstRows[] = {
    {.id = P::SmallSilverPack, .gold = 50, .reward = R::SmallSilverPack},
    {.id = P::NormalSilverPack, .gold = 250, .reward = R::NormalSilverPack},
    {.id = P::BigSilverPack, .gold = 1000, .reward = R::BigSilverPack},
    {.id = P::MicroGoldPack, .storeId = "vandrel.micro_gold_pack", .reward = R::MicroGoldPack},
    {.id = P::TinyGoldPack, .storeId = "vandrel.tiny_gold_pack", .reward = R::TinyGoldPack},
    {.id = P::SmallGoldPack, .storeId = "vandrel.small_gold_pack", .reward = R::SmallGoldPack},
    {.id = P::NormalGoldPack, .storeId = "vandrel.normal_gold_pack", .reward = R::NormalGoldPack},
    {.id = P::BigGoldPack, .storeId = "vandrel.big_gold_pack", .reward = R::BigGoldPack},
    {.id = P::MonsterGoldPack, .storeId = "vandrel.monster_gold_pack", .reward = R::MonsterGoldPack},
    {.id = P::MenuChurchSupportCrate, .gold = 150, .reward = R::ChurchSupportCrate},
    {.id = P::MenuVaticanSupportCrate, .gold = 450, .reward = R::VaticanSupportCrate},
    {.id = P::MenuAngelSupportCrate, .gold = 1500, .reward = R::AngelSupportCrate},
    {.id = P::Energy5, .gold = 25, .reward = R::Energy5},
    {.id = P::Energy25, .gold = 100, .reward = R::Energy25},
    {.id = P::Energy5ForAd, .reward = R::None},
    Pack(P::LocationPack2, "vandrel.chapter_pack_2", R::ChapterPack2CurrencyReward, 2, R::ChapterPack2),
    Pack(P::LocationPack3, "vandrel.chapter_pack_3", R::ChapterPack3CurrencyReward, 3, R::ChapterPack3),
    Pack(P::LocationPack4, "vandrel.chapter_pack_4", R::ChapterPack4CurrencyReward, 4, R::ChapterPack4),
    Pack(P::LocationPack5, "vandrel.chapter_pack_5", R::ChapterPack5CurrencyReward, 5, R::ChapterPack5),
    Pack(P::LocationPack6, "vandrel.chapter_pack_6", R::ChapterPack6CurrencyReward, 6, R::ChapterPack6),
    Pack(P::LocationPack7, "vandrel.chapter_pack_7", R::ChapterPack7CurrencyReward, 7, R::ChapterPack7),
    Pack(P::LocationPack8, "vandrel.chapter_pack_8", R::ChapterPack8CurrencyReward, 8, R::ChapterPack8),
    Pack(P::LocationPack9, "vandrel.chapter_pack_9", R::ChapterPack9CurrencyReward, 9, R::ChapterPack9),
    Pack(P::LocationPack10, "vandrel.chapter_pack_10", R::ChapterPack10CurrencyReward, 10, R::ChapterPack10),
    Pack(P::IngameGoldPack1, "vandrel.ingame_coins_pack1", R::IngameGoldPack1, 3),
    Pack(P::IngameGoldPack2, "vandrel.ingame_coins_pack2", R::IngameGoldPack2, 4),
    Pack(P::IngameGoldPack3, "vandrel.ingame_coins_pack3", R::IngameGoldPack3, 5),
    {.id = P::SkillsPerksSpecialPack1, .storeId = "vandrel.skills_perks_special_pack1", .once = true, .from = 4},
    {.id = P::SkillsPerksSpecialPack2,
     .storeId = "vandrel.skills_perks_special_pack2",
     .once = true,
     .from = 4,
     .after = P::SkillsPerksSpecialPack1},
    {.id = P::SkillsPerksSpecialPack3,
     .storeId = "vandrel.skills_perks_special_pack3",
     .once = true,
     .from = 4,
     .after = P::SkillsPerksSpecialPack2},
};

// Offers in this table can be found in Products but not in SpecialOffers; moving a row to the
// other table changes that. BestFreePackEver has no price, storeId or first chapter, so it becomes
// a one-time internal product that costs 0 gold and 0 energy.
constexpr SProductRow laterProducts[] = {
    {.id = P::StarterBonusPack,
     .storeId = "vandrel.starter_pack",
     .reward = R::StarterBonusPack,
     .crate = R::ChurchSupportCrate,
     .once = true,
     .from = 1,
     .seconds = day},
    {.id = P::HolyWaterBonusPack,
     .storeId = "vandrel.holy_water_pack1",
     .reward = R::HolyWaterBonusPack1,
     .from = 1,
     .seconds = day},
    {.id = P::LuckyWheelsBonusPack,
     .storeId = "vandrel.lucky_wheel_pack1",
     .reward = R::LuckyWheelBonusPack1,
     .from = 1,
     .seconds = day},
    {.id = P::SilverCoinsBonusPack,
     .storeId = "vandrel.silver_coins_bonus_pack1",
     .reward = R::SilverCoinsBonusPack1,
     .from = 1,
     .seconds = day},
    {.id = P::BestValueOfGoldCoins,
     .storeId = "vandrel.gold_coins_bonus_pack1",
     .reward = R::BestValueOfGoldCoins,
     .from = 1,
     .seconds = day},
    {.id = P::LuckyWhhelForHardCurrencySmall, .gold = 25, .reward = R::LuckyWheelShopRewardForHardCurrencySmall},
    {.id = P::LuckyWhhelForHardCurrencyBig, .gold = 225, .reward = R::LuckyWheelShopRewardForHardCurrencyBig},
    {.id = P::LuckyWhhelForAd, .reward = R::LuckyWheelShopRewardForAd},
    {.id = P::LuckyWhhelForEnergy, .energy = 15, .reward = R::LuckyWheelShopRewardForEnergy},
    {.id = P::LuckyWhhelForRealMoney1,
     .storeId = "vandrel.epic_pack_lucky_wheel",
     .reward = R::LuckyWheelShopRewardForRealMoney1},
    {.id = P::LuckyWhhelForRealMoney2,
     .storeId = "vandrel.legendary_pack_lucky_wheel",
     .reward = R::LuckyWheelShopRewardForRealMoney2},
    {.id = P::BoostersPack, .storeId = "vandrel.booster_pack1", .reward = R::BoostersPack},
    Gun(P::PremiumWeaponAlienLaserRifle, "vandrel.pw_alien_laser_gun", R::PremiumWeaponAlienLaserRifle, 3, 4),
    Gun(P::PremiumWeaponGoldenAK47, "vandrel.pw_golden_ak47", R::PremiumWeaponGoldenAK47, 3, 4),
    Gun(P::PremiumWeaponPhantomRocketLauncher, "vandrel.pw_phantom_rocket_launcher",
        R::PremiumWeaponPhantomRocketLauncher, 3, 4),
    Gun(P::PremiumWeaponDragonPlasmaRifle, "vandrel.pw_dragon_plasma_rifle", R::PremiumWeaponDragonPlasmaRifle, 5, 6),
    Gun(P::PremiumWeaponMutantPlasmaRifle, "vandrel.pw_mutant_plasma_rifle", R::PremiumWeaponMutantPlasmaRifle, 7, 8),
    Gun(P::PremiumWeaponWidowMakerLaserRifle, "vandrel.pw_widow_maker_laser_rifle",
        R::PremiumWeaponWidowMakerLaserRifle, 5, 6),
    Gun(P::PremiumWeaponGhostbusterRocketLauncher, "vandrel.pw_ghostbuster_rocket_launcher",
        R::PremiumWeaponGhostbusterRocketLauncher, 7, 8),
    Gun(P::PremiumWeaponSpiderPlasmaRifle, "vandrel.pw_spider_plasma_rifle", R::PremiumWeaponSpiderPlasmaRifle, 9, 12),
    Gun(P::PremiumWeaponSnakeLaser, "vandrel.pw_snake_laser_rifle", R::PremiumWeaponSnakeLaser, 9, 12),
    Gun(P::PremiumWeaponCasterPlasmaRifle, "vandrel.pw_caster_plasma_rifle", R::PremiumWeaponCasterPlasmaRifle, 3, 4),
    Gun(P::PremiumWeaponCommandoPlasmaRifle, "vandrel.pw_commando_plasma_rifle", R::PremiumWeaponCommandoPlasmaRifle, 1,
        2),
    {.id = P::BattlePassPremium, .storeId = "vandrel.battle_pass", .reward = R::None},
    {.id = P::BattlePassPremium_2, .storeId = "vandrel.battle_pass_2", .reward = R::None},
    {.id = P::BestFreePackEver, .reward = R::BestFreePackEver, .crate = R::VaticanSupportCrate, .once = true},
};

// Lists the rewards that are set, from none to two. StarterBonusPack gives {StarterBonusPack,
// ChurchSupportCrate}, while BattlePassPremium gives a list with the one entry None.
std::vector<R> RewardsOf(const SProductRow& row) {
    std::vector<R> rewards;
    // The order here is the order in the product: the main reward first, then the crate.
    for (std::optional<R> reward : {row.reward, row.crate})
        if (reward)
            rewards.push_back(*reward);
    return rewards;
}

// Needs a row with a first chapter; the rows of both tables that have one also have a storeId. The
// return type is the derived class because AddPremiumGun takes nothing more general.
std::unique_ptr<CProductSpecialOffer> Offer(const SProductRow& row, bool autoGenerated) {
    std::optional<EChapterId> last;
    // The 0 of an open end must not be cast to a chapter, so it stays an empty optional. A gun
    // with from 3 and to 4 gets 4 here.
    if (row.to > 0)
        last = static_cast<EChapterId>(row.to);
    std::vector<P> required;
    if (row.after != P::None)
        required.push_back(row.after);
    return std::make_unique<CProductSpecialOffer>(
        row.id, row.storeId, static_cast<EChapterId>(row.from), last, RewardsOf(row), required,
        row.once ? ESpecialOfferType::OneTime : ESpecialOfferType::Repeatable, row.seconds, autoGenerated);
}

// Picks the class of the product. Energy25, with 100 gold and no storeId, becomes an internal
// product; TinyGoldPack becomes a store product.
std::unique_ptr<CProductBase> Product(const SProductRow& row, bool autoGenerated) {
    // Must be tested before storeId: special offers have a storeId as well and would otherwise
    // become plain store products.
    if (row.from > 0)
        return Offer(row, autoGenerated);
    auto type = row.once ? ESpecialOfferType::OneTime : ESpecialOfferType::Repeatable;
    if (row.storeId)
        return std::make_unique<CProductStore>(row.id, row.storeId, RewardsOf(row), type);
    // What is left has no storeId. Both prices are passed on, and one or both may be 0, as for
    // Energy5ForAd.
    return std::make_unique<CProductInternalStore>(row.id, row.gold, row.energy, RewardsOf(row), type);
}
} // namespace

CConfigStaticStoreSortiment::CConfigStaticStoreSortiment() {
    for (const SProductRow& row : firstRows)
        AddProduct(Product(row, true));
    InitSpecialOffers(); // products that are added later aren't offered automatically
    // Guns skip Product, whose result has the base type, and call Offer directly. AddPremiumGun
    // then records the id in table order and adds the offer to Products like the rest.
    for (const SProductRow& row : laterProducts)
        if (row.gun)
            AddPremiumGun(Offer(row, false));
        else
            AddProduct(Product(row, false));
}
