/*
 * Maps resource categories to folders and their record ids to file paths. SFamilies fills one
 * CResourcesCategory per category: the arrays fix the loading order, helpers turn enumerator names
 * into file names, and Add joins the result to the folder. Renaming an enumerator therefore
 * changes its path, unless an exception here spells the file out. Callers reach the tables through
 * CResourcesCategory::Of, which builds them on first use and hands out the same mutable objects
 * from then on.
 */
#include "data/CResourcesCategory.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EArenaEvent.h"
#include "data/ids/EBoosterId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ECrateType.h"
#include "data/ids/ECurrencyType.h"
#include "data/ids/EDebuffType.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/ids/EEquipVisual.h"
#include "data/ids/EItemId.h"
#include "data/ids/EItemSpecialBonus.h"
#include "data/ids/EPerkId.h"
#include "data/ids/ERarity.h"
#include "data/ids/ESceneId.h"
#include "data/ids/ESkillId.h"
#include "platform/core/Errors.h"
#include "platform/text/Text.h"
#include <array>

namespace {
using Category = EResourcesCategory;
using W = EEnemyWeapon;

using A = EAbilityId;
using F = EAiId;

// In loading order. New abilities, scenes, perks, enemies and enemy weapons follow automatically.
// clang-format off
constexpr EAbilityId abilities[] = {
    A::Ricoched, A::DarkNunHealing, A::ElectricDischarge, A::ThreeSmallRockets, A::PiercingAmmo, A::BouncyWallAmmo,
    A::Multishot, A::FrontBulletPlusOne, A::CriticalBoost, A::OneShootOneKill, A::DamageBoost, A::AttackSpeedBoost,
    A::SpeedPlayerBoost, A::Health, A::MoreXp, A::Wampire, A::ExtraLive, A::DodgeBoost, A::HealthMax, A::Blaze,
    A::Poison, A::Freeze, A::Bolt, A::CriticalBoostMinor, A::DodgeBoostMinor, A::DamageBoostMinor,
    A::AttackSpeedBoostMinor, A::MinionDamageBoost, A::MinionAttackSpeedBoost, A::MinionCriticalBoost,
    A::MinionBulletPlusOne, A::MinionMultishot, A::LargerFirtAidKits, A::MoreFirstAidKits, A::TheDoctor,
    A::MinionShield, A::Knockback, A::DiagonalBullets, A::SideBullets, A::RearBullet, A::AmmoPlusOne,
    A::ReloadSpeedBoostMinor, A::ReloadSpeedBoost, A::ExplosionShrapnels, A::HorizontalShrapnels,
    A::VerticalShrapnels, A::InvincibilityStar, A::ShieldGuard, A::SlowProjectile, A::BloodyBouncingWallAmmo,
    A::LastShot, A::GrenadeMadness, A::FasterSuperItemCharging, A::Explosion, A::AttackSpeedRage, A::DamageRage,
    A::DodgeRage, A::MaxHealthBooster, A::MinionDiagonalBullets, A::Hunter, A::ProjectileSpeed, A::BikerLeader,
    A::GoldDigger, A::SniperOneShootOneKill, A::MechMissileAttack, A::Wolf, A::Exorcism, A::CloseAirSupport,
    A::Storm, A::Boomerang, A::BlazingBoomerang, A::ElectrifyingBoomerang, A::FreezingBoomerang};

using enum ESceneId;
// Sets the order only: WithNewOnes puts a scene missing from this list after the listed ones, so
// taking one out moves it to the end and doesn't drop its record.
constexpr ESceneId scenes[] = {
    Blank, ConnectingScreen, MainMenu, Chapter1, Chapter2, Chapter3, Chapter4, Chapter5, Chapter6, Chapter7, Chapter8,
    Chapter9, Chapter10, Chapter11, Chapter12, CrateOpening, ESceneId::Tutorial};

using Perk = EPerkId;
constexpr EPerkId perks[] = {
    Perk::GodsLove, Perk::StartingAbility, Perk::GoodStudent, Perk::MoreEnergy1, Perk::MoreEnergy2,
    Perk::EnergySpeedBoost, Perk::SecondAttachment, Perk::MaximalPlayerInGameLevel, Perk::StartingAbilityBonus,
    Perk::Businessman, Perk::Businessman2, Perk::Collector, Perk::GoodBunch, Perk::Marathon,
    Perk::NotEnoughBullets, Perk::SecondChance, Perk::WallStreetWolf, Perk::Baptism, Perk::GoodShape, Perk::Revenge};

// Goes to AddEach without WithNewOnes, unlike the other id lists, so an arena event gets a record
// only if it is listed here.
constexpr EArenaEvent arenaEvents[] = {EArenaEvent::Standard, EArenaEvent::Training, EArenaEvent::ShortJourney,
                                       EArenaEvent::SuddenDeath, EArenaEvent::TimeLimited};

constexpr EAiId enemies[] = {
    F::CutterHeavy, F::ZombiePlantSnakePro, F::ZombieJumper, F::ZombieJumperPro, F::CutterBowler,
    F::CutterWithShield, F::CutterFlamethrower, F::CutterWithRPG, F::CutterHeavyPro, F::ZombiePlantSnake,
    F::ZombieExplosion, F::CutterTomahawk, F::CutterTripple, F::CutterTripplePro, F::ZombieNormal, F::ZombieBlind,
    F::ZombieBat, F::BossPlant, F::BossPlantPro, F::BossRocketer, F::BossSniper, F::BossSniperPro, F::BossRat,
    F::BossRatPro, F::BossPlague, F::BossContaminator, F::BossDuna, F::BossBettle, F::BossZombieSlobber,
    F::BossElectroPro, F::BossKraken, F::BossCutterWhiplash, F::BossPiranha, F::BossPiranhaPro, F::BossElectro,
    F::BossYeti, F::BossRobosaurus, F::BossLaser, F::BossLaserPro, F::BossClown, F::BossEvilian, F::BossGravedigger,
    F::BossRazorblade, F::ZombiePlant, F::ZombiePlantPro, F::CutterHunter, F::CutterSniper, F::CutterSniperPro,
    F::CutterSniperLaser, F::CutterSniperLaserPro, F::MinionWanderer, F::MinionSoldier, F::MinionSherif,
    F::MinionDrone, F::MinionDarkNun, F::MinionBloody, F::MinionBiker, F::ZombieFungusBig, F::ZombieFungusNormal,
    F::ZombieFungusSmall, F::ZombieTutorial, F::ThrowerGrenade, F::ThrowerGrenadePro, F::CutterHunterPro,
    F::ZombieRat, F::ZombieWorm, F::ZombieWormPro, F::CutterMortar, F::CutterMortarPro, F::ThrowerMolotov,
    F::ThrowerMolotovPro, F::CutterPistol, F::CutterPistolPro, F::CutterShotgun, F::ZombiePlantChimneyNormal,
    F::ZombiePlantChimneyPro, F::ZombiePlantAim, F::ZombiePlantAimPro, F::CutterTomahawkPro, F::CutterMachineGunner,
    F::ZombieDecapitated, F::ZombieDecapitatedPro, F::ZombieCrawler, F::ZombiePlantTurret, F::MinionSniper,
    F::MinionMech, F::ZombiePlantExtreme, F::BossMech, F::BossHatter, F::BossSlobberTutorial, F::ZombieExplosionPro,
    F::CutterFirestarter, F::ZombiePlantTriad, F::ZombieRaven, F::ZombieRavenSmall, F::BossDevil,
    F::CutterWithShieldPro, F::ZombiePlantClockwork, F::ZombieDiver};
// clang-format on

// The owner of the weapon, and the name of its file if it differs from the id.
struct SEnemyWeaponRow {
    // Picks the folder through FolderOf, so BossPlagueRanged ends up in
    // "Enemies/Bosses/CutterPlague".
    EAiId owner;
    W id;
    // Follows "cfg_enemyWeapon_" in the file name; null means that the enumerator's own name is
    // used.
    const char* name = nullptr;
};
// The names repeat the files' spelling letter for letter, so "BossClownBallons1" must stay as it
// is for the path to match. Two rows may share a file name when their owners differ:
// CutterSniperLaserGun and CutterSniperLaserGunPro both give
// "cfg_enemyWeapon_CutterSniperLaserGun", each in its owner's folder. A weapon left out here falls
// to the second loop over weapons in SFamilies, which knows no owner.
constexpr SEnemyWeaponRow enemyWeapons[] = {
    {F::BossEvilian, W::BossEvilianPattern},
    {F::BossEvilian, W::BossEvilianSlime},
    {F::BossEvilian, W::BossEvilianCirclesSubprojectile},
    {F::BossEvilian, W::BossEvilianCircles},
    {F::BossClown, W::BossClownBalls},
    {F::BossClown, W::BossClownBlades},
    {F::BossClown, W::BossClownBalloons1, "BossClownBallons1"},
    {F::BossClown, W::BossClownBalloons2, "BossClownBallons2"},
    {F::BossClown, W::BossClownBalloons3, "BossClownBallons3"},
    {F::BossElectroPro, W::BossElectroProLaser},
    {F::BossElectroPro, W::BossElectroProCircle},
    {F::BossElectroPro, W::BossElectroProProjectile},
    {F::MinionBiker, W::MinionMinionBikerGun, "MinionBikerGun"},
    {F::CutterFlamethrower, W::CutterFlamehtrowerGun, "CutterFlamethrowerGun"},
    {F::CutterWithRPG, W::CutterWithRPGGun},
    {F::BossYeti, W::BossYetiSpikes},
    {F::BossYeti, W::BossYetiClamp},
    {F::BossYeti, W::BossYetiThorns},
    {F::BossPlant, W::BossPlant1, "boss_Plant1"},
    {F::BossPlant, W::BossPlant2, "boss_Plant2"},
    {F::BossPlantPro, W::BossPlantPro1, "boss_PlantPro1"},
    {F::BossPlantPro, W::BossPlantPro2, "boss_PlantPro2"},
    {F::BossSniper, W::BossSniper, "boss_Sniper"},
    {F::BossSniperPro, W::BossSniperPro, "boss_SniperPro"},
    {F::BossRat, W::BosssRat, "boss_Rat"},
    {F::BossRatPro, W::BosssRatPro, "boss_RatPro"},
    {F::BossRatPro, W::BosssRatProThorn, "boss_RatProThorn"},
    {F::BossDuna, W::BosssDuna, "boss_Duna"},
    {F::BossBettle, W::BossBettle1},
    {F::BossBettle, W::BossBettle2},
    {F::BossZombieSlobber, W::BossZombieSlobberGun},
    {F::BossZombieSlobber, W::BossZombieSlobberMelee},
    {F::BossCutterWhiplash, W::CutterWhiplashElectroTornado, "BossCutterWhiplashElectroTornado"},
    {F::BossCutterWhiplash, W::CutterWhiplashLaser, "BossCutterWhiplashLaser"},
    {F::CutterTomahawk, W::CutterTomahawkWeapon},
    {F::CutterHeavyPro, W::CutterHeavyProGun},
    {F::ZombiePlant, W::ZombiePlantGun},
    {F::ZombieWormPro, W::WormProSlimeProjectile},
    {F::CutterSniper, W::CutterSniperGun},
    {F::CutterSniperLaser, W::CutterSniperLaserGun},
    {F::CutterSniperPro, W::CutterSniperProGun},
    {F::CutterSniperLaserPro, W::CutterSniperLaserGunPro, "CutterSniperLaserGun"},
    {F::CutterTripple, W::CutterTrippleGun},
    {F::CutterTripplePro, W::CutterTrippleProGun},
    {F::BossRocketer, W::BossRocketerGun, "boss_RocketerGun"},
    {F::CutterHunter, W::CutterHunterGun},
    {F::CutterHunterPro, W::CutterHunterProGun},
    {F::MinionWanderer, W::MinionWandererGun},
    {F::MinionSherif, W::MinionSherifGun},
    {F::MinionSoldier, W::MinionSoldierGun},
    {F::MinionDarkNun, W::MinionDarkNunGun, "DarkNunGun"},
    {F::MinionBloody, W::MinionBloodyGun},
    {F::BossLaser, W::BossLaserGun, "boss_Laser"},
    {F::BossLaserPro, W::BossLaserGunPro, "boss_LaserPro"},
    {F::ZombiePlantPro, W::ZombiePlantGunPro},
    {F::ThrowerGrenade, W::GrenadeThrowerGun},
    {F::ThrowerGrenadePro, W::GrenadeThrowerGunPro},
    {F::CutterMortar, W::CutterMortarGun},
    {F::CutterMortarPro, W::CutterMortarProGun},
    {F::ThrowerMolotov, W::MolotovThrowerGun, "ThrowerMolotovGun"},
    {F::ThrowerMolotovPro, W::MolotovThrowerProGun, "ThrowerMolotovGunPro"},
    {F::CutterPistol, W::CutterPistolGun},
    {F::CutterPistolPro, W::CutterPistolProGun},
    {F::CutterShotgun, W::CutterShotgunGun, "CutterShotgun"},
    {F::ZombiePlantChimneyNormal, W::ZombiePlantChimneyNormalGun},
    {F::ZombiePlantChimneyPro, W::ZombiePlantChimneyProGun},
    {F::BossPiranha, W::BossPiranhaHeads},
    {F::BossPiranha, W::BossPiranhaMortar},
    {F::ZombieJumperPro, W::ZombieJumperPro},
    {F::BossPiranhaPro, W::BossPiranhaHeadsPro, "BossPiranhaProHeads"},
    {F::BossPiranhaPro, W::BossPiranhaMortarPro, "BossPiranhaProMortar"},
    {F::BossKraken, W::BossKrakenPattern, "boss_BossKrakenPattern"},
    {F::BossKraken, W::BossKrakenTentacleMelee, "boss_BossKrakenTentacleMelee"},
    {F::BossKraken, W::BossKrakenTentacleRanged, "boss_BossKrakenTentacleRanged"},
    {F::BossElectro, W::BossElectroLaser},
    {F::BossElectro, W::BossElectroCircle},
    {F::BossPlague, W::BossPlagueRanged, "boss_PlagueRanged"},
    {F::BossPlague, W::BossPlagueMelee, "boss_PlagueMelee"},
    {F::BossRobosaurus, W::BossRobosaurusPatern, "boss_BossRobosaurusPatern"},
    {F::BossRobosaurus, W::BossRobosaurusRay, "boss_BossRobosaurusRay"},
    {F::BossRobosaurus, W::BossRobosaurusMinigun, "boss_BossRobosaurusMinigun"},
    {F::BossRobosaurus, W::BossRobosaurusSpikes, "boss_BossRobosaurusSpikes"},
    {F::ZombiePlantAim, W::ZombiePlantAimGun},
    {F::ZombiePlantAimPro, W::ZombiePlantAimProGun},
    {F::ZombiePlantSnake, W::ZombiePlantSnakeGun},
    {F::CutterHeavy, W::CutterHeavyMeleeHit},
    {F::ZombieExplosion, W::ZombieExplosion},
    {F::ZombiePlantSnakePro, W::ZombiePlantSnakeProGunLeft},
    {F::ZombiePlantSnakePro, W::ZombiePlantSnakeProGunRight},
    {F::CutterBowler, W::CutterBowlerGun},
    {F::CutterTomahawkPro, W::CutterTomahawkProWeapon, "CutterTomahawkPro"},
    {F::CutterMachineGunner, W::CutterMachineGunnerGun, "CutterMachineGunner"},
    {F::ZombieDecapitated, W::ZombieDecapitatedGun},
    {F::ZombieDecapitatedPro, W::ZombieDecapitatedProGun},
    {F::ZombieDecapitatedPro, W::ZombieDecapitatedProGunScondary, "ZombieDecapitatedProGunSecondary"},
    {F::ZombieCrawler, W::ZombieCrawlerGun},
    {F::BossGravedigger, W::BossGravediggerPath},
    {F::BossGravedigger, W::BossGravediggerProjectile, "boss_BossGravediggerProjectile"},
    {F::ZombiePlantTurret, W::ZombiePlantTurretGun},
    {F::MinionSniper, W::MinionSniperGun},
    {F::MinionMech, W::MinionMechGun},
    {F::MinionMech, W::MinionMechCannon},
    {F::ZombiePlantExtreme, W::ZombiePlantExtremeGun},
    {F::BossMech, W::BossMechRockets, "BossMechMissiles"},
    {F::BossMech, W::BossMechRocketShrapnel, "BossMechShrapnels"},
    {F::BossMech, W::BossMechGun},
    {F::BossMech, W::BossMechOrb},
    {F::BossRazorblade, W::BossRazorbladeChain},
    {F::BossRazorblade, W::BossRazorbladeDash, "BossRazorbladeDashProjectile"},
    {F::BossRazorblade, W::BossRazorbladeTornado},
    {F::BossHatter, W::BossHatterChessPattern, "boss_HatterChessPattern"},
    {F::BossHatter, W::BossHatterRubiksCubeBalistic, "boss_HatterRubiksCubeBalistic"},
    {F::BossHatter, W::BossHatterRubiksCubeMortar, "boss_HatterRubiksCubeMortar"},
    {F::BossHatter, W::BossHatterTornado, "boss_HatterTornado"},
    {F::BossHatter, W::BossHatterTongue, "boss_HatterTongue"},
    {F::BossHatter, W::BossHatterEyes, "boss_HatterEyes"},
    {F::BossHatter, W::BossHatterEyesExploded, "boss_HatterEyesExploded"},
    {F::BossHatter, W::BossHatterTongueCollision, "boss_HatterTongueCollision"},
    {F::ZombieExplosionPro, W::ZombieExplosionPro},
    {F::ZombieExplosionPro, W::ZombieExplosionProPuddle},
    {F::CutterFirestarter, W::CutterFirestarterGun},
    {F::CutterFirestarter, W::CutterFirestarterFlame},
    {F::ZombiePlantTriad, W::ZombiePlantTriadGun},
    {F::ZombieRavenSmall, W::ZombieRavenSmallGun},
    {F::BossDevil, W::BossDevilFireball, "Fireball"},
    {F::BossDevil, W::BossDevilRock, "Rock"},
    {F::BossDevil, W::BossDevilExplodedFireball, "ExplodedFireball"},
    {F::BossDevil, W::BossDevilFirejet, "Firejet"},
    {F::BossDevil, W::BossDevilSword, "Sword"},
    {F::BossContaminator, W::BossContaminatorGunMortar, "BossContaminatorMortar"},
    {F::BossContaminator, W::BossContaminatorGun, "BossContaminatorRanged"},
    {F::BossContaminator, W::BossContaminatorGunBomb, "BossContaminatorBomb"},
    {F::CutterWithShieldPro, W::CutterWithShieldProGun, "CutterWithShieldPro"},
    {F::ZombiePlantClockwork, W::ZombiePlantClockworkGun},
    {F::ZombieDiver, W::ZombieDiverGun},
};

// Cuts the prefix off the front, so "BossRat" after "Boss" gives "Rat". A name that starts
// otherwise comes back whole.
std::string After(std::string_view prefix, const std::string& name) {
    return name.starts_with(prefix) ? name.substr(prefix.size()) : name;
}
// The number of an EAiId carries its kind: 500 to 999 are bosses, 1000 and up are minions, and
// anything below 500 is an ordinary enemy. A new character needs an id in the right range, or its
// folder and file name come out wrong.
bool IsBoss(EAiId id) { return id >= static_cast<EAiId>(500) && id < static_cast<EAiId>(1000); }
bool IsMinion(EAiId id) { return id >= static_cast<EAiId>(1000); }

// The folder in "Enemies/" for an AI character and its weapons.
std::string FolderOf(EAiId id) {
    // These two folders don't follow from the enumerator, so they must be caught before the
    // general rule; FileOf makes the same two exceptions.
    if (id == EAiId::BossPlague)
        return "Bosses/CutterPlague";
    if (id == EAiId::BossSlobberTutorial)
        return "Bosses/BossZombieSlobberTutorial";
    return (IsBoss(id) ? "Bosses/" : IsMinion(id) ? "Minions/" : "") + EnumName(id);
}

// Builds the file name without its folder. By default a boss loses the "Boss" of its name while a
// minion keeps its "Minion"; the cases in the switch are the files that break this rule.
std::string FileOf(EAiId id) {
    std::string name = EnumName(id);
    switch (id) {
    case EAiId::BossPlague:
        return "cfg_enemy_boss_CutterPlague";
    case EAiId::BossSlobberTutorial:
        return "cfg_enemy_boss_ZombieSlobberTutorial";
    // These five keep "Boss": BossKraken gives "cfg_enemy_boss_BossKraken", while BossRat goes
    // through the default and gives "cfg_enemy_boss_Rat".
    case EAiId::BossElectroPro:
    case EAiId::BossKraken:
    case EAiId::BossClown:
    case EAiId::BossEvilian:
    case EAiId::BossGravedigger:
        return "cfg_enemy_boss_" + name;
    // These three drop "Minion": MinionBiker gives "cfg_minion_Biker", while MinionMech goes
    // through the default and gives "cfg_minion_MinionMech".
    case EAiId::MinionDarkNun:
    case EAiId::MinionBloody:
    case EAiId::MinionBiker:
        return "cfg_minion_" + After("Minion", name);
    default:
        if (IsBoss(id))
            return "cfg_enemy_boss_" + After("Boss", name);
        return (IsMinion(id) ? "cfg_minion_" : "cfg_enemy_") + name;
    }
}

// Adds the items in loading order, kind by kind. The number in front of a file name comes from the
// id, the set or the position in a range, depending on the kind.
void AddItems(CResourcesCategory& items) {
    auto add = [&](EItemId id, const std::string& kind, const std::string& folder, int number) {
        // Keeps the part after the first underscore, so Weapon_Stg44 becomes "Stg44" and the file
        // "cfg_item_weapon_Stg44". A name without an underscore stays whole, since npos + 1 is 0.
        std::string name = EnumName(id);
        std::string file = "cfg_item_" + kind + "_" + name.substr(name.find('_') + 1);
        // A number of 0 leaves the file without one. Weapon_Stg44 with number 1 gives
        // "Configs/Items/Weapons/1cfg_item_weapon_Stg44" once Add has put the category's folder in
        // front.
        items.Add(id, folder + "/" + (number > 0 ? ToText(number) : "") + file);
    };
    // Calls back with every integer from first to last, both included, and its offset from first.
    // The ids in between must have no gaps, and where the offset makes the number, an id inserted
    // in the middle shifts the numbers of those after it.
    auto each = [](EItemId first, EItemId last, auto&& each) {
        for (int id = static_cast<int>(first); id <= static_cast<int>(last); id++)
            each(static_cast<EItemId>(id), id - static_cast<int>(first));
    };
    add(EItemId::Weapon_Stg44, "weapon", "Weapons", 1); // the files of these two are numbered the other way round
    add(EItemId::Weapon_Mp5, "weapon", "Weapons", 2);
    // Here the number is the id itself and not the offset, so it doesn't depend on where the range
    // starts.
    each(EItemId::Weapon_Vector, EItemId::Weapon_SnakePremiumLaser,
         [&](EItemId id, int) { add(id, "weapon", "Weapons", static_cast<int>(id)); });
    // Offsets 0, 1 and 2 give number 1, and offsets 3, 4 and 5 give number 2. The range has to
    // start at the first piece of a set, or the sets would be split in the wrong places.
    each(EItemId::Armor_ClothVest, EItemId::Armor_AdvancedPowerBoots,
         // The three pieces of a set share a number.
         [&](EItemId id, int index) { add(id, "armor", "Armors", index / 3 + 1); });
    each(EItemId::Attachment_JokerCard, EItemId::Attachment_Flashlight,
         [&](EItemId id, int index) { add(id, "attachment", "Attachments", index + 1); });
    each(EItemId::Minion_Drone, EItemId::Minion_Mech,
         [&](EItemId id, int index) { add(id, "minion", "Minions", index + 1); });
    // Listed one by one in loading order, with 0 because these files have no number. A new super
    // item has to be added by hand.
    for (EItemId id : {EItemId::SuperItem_FreezeWave, EItemId::SuperItem_Grenade, EItemId::SuperItem_AutomatedTurret,
                       EItemId::SuperItem_Boxer, EItemId::SuperItem_MolotovCoctail, EItemId::SuperItem_Psycho,
                       EItemId::SuperItem_TimeMachine, EItemId::SuperItem_Blades})
        add(id, "super", "SuperItems", 0);
}

// Works with plain numbers, as the loading order jumps about inside the enum; add turns each
// number back into an enumerator to get its name. The champions' blocks are six numbers long: the
// one at 1 is added as 3, 4, 5, 6, 1, 2, and the one at 43 comes before the one at 37.
void AddEquipVisuals(CResourcesCategory& visuals) {
    auto add = [&](int id) {
        auto visual = static_cast<EEquipVisual>(id);
        visuals.Add(visual, "cfg_EquipVisual_" + EnumName(visual));
    };
    // Six pieces for each champion: clothes first, then head and hat.
    for (int hero : {1, 7, 13, 19, 25, 31, 43, 37, 49, 55, 61, 67, 73, 79})
        for (int piece : {2, 3, 4, 5, 0, 1})
            add(hero + piece);
    for (int id = static_cast<int>(EEquipVisual::GoldenMan_Head_Default);
         id <= static_cast<int>(EEquipVisual::GoldenMan_BootR_Default); id++)
        add(id);
    for (int id = static_cast<int>(EEquipVisual::Vest_Cloth); id <= static_cast<int>(EEquipVisual::BootR_PowerAdvanced);
         id++)
        add(id);
    add(static_cast<int>(EEquipVisual::Minion_Drone));
    add(static_cast<int>(EEquipVisual::Minion_Sheriff));
    for (int id = static_cast<int>(EEquipVisual::Minion_Wanderer); id <= static_cast<int>(EEquipVisual::Minion_Mech);
         id++)
        add(id);
}

// Puts "Crate" before the size when the name ends in one, so a type named GoldBig would give
// "cfg_GoldCrateBig". A name without a size gets "Crate" at its end, as in "cfg_GoldCrate".
std::string CrateFile(ECrateType type) {
    std::string name = EnumName(type);
    for (std::string_view size : {"Small", "Medium", "Big"})
        if (name.ends_with(size))
            return "cfg_" + name.insert(name.size() - size.size(), "Crate");
    // ForAd is the one name with "Crate" in front; the general rule would give "cfg_ForAdCrate".
    return type == ECrateType::ForAd ? "cfg_CrateForAd" : "cfg_" + name + "Crate";
}

// Swaps the start of the name where the file spells it differently: a name SilverCoins2 would give
// "cfg_booster_Silver2", and Xp2 would give "cfg_booster_XP2". Other names are used unchanged.
std::string BoosterFile(EBoosterId id) {
    std::string name = EnumName(id);
    if (name.starts_with("SilverCoins"))
        return "cfg_booster_Silver" + After("SilverCoins", name);
    if (name.starts_with("Xp"))
        return "cfg_booster_XP" + After("Xp", name);
    return "cfg_booster_" + name;
}

// Returns the listed ids, then the enumerators missing from the list in the order EnumValues gives
// them. With a list of B, A and an enum of None, A, B, C the result is B, A, C. None is kept out
// of the added part only; the list itself is copied as it stands.
template <class E, size_t N> std::vector<E> WithNewOnes(const E (&ids)[N]) {
    std::vector<E> all(std::begin(ids), std::end(ids));
    for (E id : EnumValues<E>())
        if (id != E::None && !Contains(ids, id))
            all.push_back(id);
    return all;
}

void AddEach(CResourcesCategory& family, const std::string& prefix, const auto& ids) {
    for (auto id : ids)
        family.Add(id, prefix + EnumName(id));
}

// Owns the tables of all categories, indexed by the value of EResourcesCategory. Slot 0 belongs to
// None and stays empty. The array ends at Currencies, so a category placed after it in the enum
// would have no slot until count is changed.
struct SFamilies {
    std::array<CResourcesCategory, CResourcesCategory::count> all; // by category

    // Sets the folder and returns the table for filling. Add builds the whole path from Path there
    // and then, so this has to run before the first Add, and a later change of Path leaves the
    // records already added as they were.
    CResourcesCategory& Of(Category category, std::string folder) {
        CResourcesCategory& family = all[static_cast<size_t>(category)];
        family.Path = std::move(folder);
        return family;
    }

    SFamilies() {
        Of(Category::Weapons, "Configs/Items"); // ForceInit adds the records of these two from the items
        Of(Category::Minions, "Configs/Items");
        AddItems(Of(Category::Items, "Configs/Items"));
        AddEquipVisuals(Of(Category::EquipVisuals, "Configs/EquipVisuals"));

        AddEach(Of(Category::Scenes, "Configs/Scenes"), "cfg_scene_", WithNewOnes(scenes));

        // Champions have plain numbers as ids and no enum behind them, so a new one has to be
        // added to this list. Champion 15 loads between 10 and 11, so a simple count from 1 to 15
        // would change the order.
        CResourcesCategory& champions = Of(Category::Champion, "Configs/Champions");
        for (int id : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 11, 12, 13, 14})
            champions.Add(id, "cfg_champion_Champ" + ToText(id));

        Of(Category::Debuffs, "Configs/Debuffs").AddAll<EDebuffType>("cfg_debuff_");

        CResourcesCategory& fighters = Of(Category::Enemies, "Configs/Enemies");
        for (EAiId id : WithNewOnes(enemies))
            fighters.Add(id, FolderOf(id) + "/" + FileOf(id));

        CResourcesCategory& learned = Of(Category::Abilities, "Configs/Abilities");
        for (EAbilityId id : WithNewOnes(abilities))
            learned.Add(id, "cfg_ability_" + (id == EAbilityId::FrontBulletPlusOne ? "BulletPlusOne" : EnumName(id)));

        // This path ends in a slash because the records bring "Enemies/" themselves, and Add puts
        // in no second one. The row for BosssRat gives
        // "Configs/Enemies/Bosses/BossRat/cfg_enemyWeapon_boss_Rat".
        CResourcesCategory& arms = Of(Category::EnemyWeapons, "Configs/");
        for (const SEnemyWeaponRow& row : enemyWeapons)
            arms.Add(row.id,
                     "Enemies/" + FolderOf(row.owner) + "/cfg_enemyWeapon_" + (row.name ? row.name : EnumName(row.id)));
        // Has to follow the loop over the table: Find leaves out the weapons added there, and if
        // this loop ran first it would give them paths without their owner's folder. Melee and
        // ZombieDecapitatedGunScondary get no record here.
        for (W id : EnumValues<W>()) // these two are stored with their owner
            if (id != W::None && id != W::Melee && id != W::ZombieDecapitatedGunScondary &&
                !arms.Db.Find(static_cast<int>(id)))
                arms.Add(id, "Enemies/cfg_enemyWeapon_" + EnumName(id));

        // Tutorial goes first so that it loads before the other chapters, and is then excluded
        // from AddAll so that it isn't added again.
        CResourcesCategory& chapters = Of(Category::Chapters, "Configs/Chapters");
        chapters.Add(EChapterId::Tutorial, "cfg_chapter_Tutorial");
        chapters.AddAll<EChapterId>("cfg_chapter_", {EChapterId::Tutorial});

        CResourcesCategory& crates = Of(Category::Crate, "Configs/Crates");
        for (ECrateType id : EnumValues<ECrateType>())
            if (id != ECrateType::None)
                crates.Add(id, CrateFile(id));

        Of(Category::ItemBonuses, "Configs/ItemBonuses").AddAll<EItemSpecialBonus>("cfg_ItemBonus_");
        Of(Category::Rarities, "Configs/Rarities").AddAll<ERarity>("cfg_Rarity_", {ERarity::All});

        // The skill MoreFirstAidKits maps to "cfg_skill_ExtraLives", while the ability of the same
        // name follows the general rule and gives "cfg_ability_MoreFirstAidKits".
        CResourcesCategory& skills = Of(Category::Skills, "Configs/Skills");
        for (ESkillId id : EnumValues<ESkillId>())
            if (id != ESkillId::None)
                skills.Add(id, "cfg_skill_" + (id == ESkillId::MoreFirstAidKits ? "ExtraLives" : EnumName(id)));

        AddEach(Of(Category::Perks, "Configs/Perks"), "cfg_perk_", WithNewOnes(perks));
        AddEach(Of(Category::ArenaEvents, "Configs/ArenaEvents"), "cfg_arenaEvent_", arenaEvents);

        // Two categories with a Db each, so both can use the ids 1 to 4. Id 2 gives
        // "Configs/Avatars/cfg_Avatar_Default2" and
        // "Configs/Avatars/Frames/cfg_AvatarFrame_Default2".
        CResourcesCategory& avatars = Of(Category::Avatars, "Configs/Avatars");
        CResourcesCategory& frames = Of(Category::AvatarFrames, "Configs/Avatars/Frames");
        for (int id = 1; id <= 4; id++) {
            avatars.Add(id, "cfg_Avatar_Default" + ToText(id));
            frames.Add(id, "cfg_AvatarFrame_Default" + ToText(id));
        }

        CResourcesCategory& boosters = Of(Category::Boosters, "Configs/Boosters");
        for (EBoosterId id : EnumValues<EBoosterId>())
            if (id != EBoosterId::None)
                boosters.Add(id, BoosterFile(id));

        Of(Category::Currencies, "Configs/Currencies").AddAll<ECurrencyType>("cfg_currency_");
    }
};
} // namespace

// Returns the live table and not a copy, so records that a caller adds are seen by everyone who
// asks later. Throws for None and for values past Currencies.
CResourcesCategory& CResourcesCategory::Of(EResourcesCategory category) {
    // Built on the first call and kept until the program ends. The language runs this once even if
    // several threads arrive together, but that doesn't cover later changes to the tables.
    static SFamilies families;
    auto index = static_cast<size_t>(category);
    // Slot 0 is None, which has no folder. A negative value would become a huge index in the cast,
    // so the upper check catches it too.
    if (index == 0 || index >= families.all.size())
        throw OutOfRange("pCategory", EnumName(category));
    return families.all[index];
}
