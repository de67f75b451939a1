#include "data/CResources.h"
#include "data/CConfigGameTips.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigAiBoss.h"
#include "data/records/CConfigArenaEvent.h"
#include "data/records/CConfigBooster.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigChapter.h"
#include "data/records/CConfigCrate.h"
#include "data/records/CConfigDebuff.h"
#include "data/records/CConfigEnemyWeaponBase.h"
#include "data/records/CConfigEquipVisual.h"
#include "data/records/CConfigItemBonus.h"
#include "data/records/CConfigItemMinion.h"
#include "data/records/CConfigItemWeapon.h"
#include "data/records/CConfigPerk.h"
#include "data/records/CConfigRarity.h"
#include "data/records/CConfigScene.h"
#include "data/records/CConfigSkill.h"
#include "platform/content/Authoring.h"
#include "platform/content/BuildReport.h"
#include "platform/core/Errors.h"
#include "platform/core/Log.h"
#include "platform/scene/Frame.h"
#include <unordered_map>

namespace {
using Category = EResourcesCategory;
using W = EEnemyWeapon;

constexpr EAbilityId abilities[] = {EAbilityId::Ricoched,
                                    EAbilityId::DarkNunHealing,
                                    EAbilityId::ElectricDischarge,
                                    EAbilityId::ThreeSmallRockets,
                                    EAbilityId::PiercingAmmo,
                                    EAbilityId::BouncyWallAmmo,
                                    EAbilityId::Multishot,
                                    EAbilityId::FrontBulletPlusOne,
                                    EAbilityId::CriticalBoost,
                                    EAbilityId::OneShootOneKill,
                                    EAbilityId::DamageBoost,
                                    EAbilityId::AttackSpeedBoost,
                                    EAbilityId::SpeedPlayerBoost,
                                    EAbilityId::Health,
                                    EAbilityId::MoreXp,
                                    EAbilityId::Wampire,
                                    EAbilityId::ExtraLive,
                                    EAbilityId::DodgeBoost,
                                    EAbilityId::HealthMax,
                                    EAbilityId::Blaze,
                                    EAbilityId::Poison,
                                    EAbilityId::Freeze,
                                    EAbilityId::Bolt,
                                    EAbilityId::CriticalBoostMinor,
                                    EAbilityId::DodgeBoostMinor,
                                    EAbilityId::DamageBoostMinor,
                                    EAbilityId::AttackSpeedBoostMinor,
                                    EAbilityId::MinionDamageBoost,
                                    EAbilityId::MinionAttackSpeedBoost,
                                    EAbilityId::MinionCriticalBoost,
                                    EAbilityId::MinionBulletPlusOne,
                                    EAbilityId::MinionMultishot,
                                    EAbilityId::LargerFirtAidKits,
                                    EAbilityId::MoreFirstAidKits,
                                    EAbilityId::TheDoctor,
                                    EAbilityId::MinionShield,
                                    EAbilityId::Knockback,
                                    EAbilityId::DiagonalBullets,
                                    EAbilityId::SideBullets,
                                    EAbilityId::RearBullet,
                                    EAbilityId::AmmoPlusOne,
                                    EAbilityId::ReloadSpeedBoostMinor,
                                    EAbilityId::ReloadSpeedBoost,
                                    EAbilityId::ExplosionShrapnels,
                                    EAbilityId::HorizontalShrapnels,
                                    EAbilityId::VerticalShrapnels,
                                    EAbilityId::InvincibilityStar,
                                    EAbilityId::ShieldGuard,
                                    EAbilityId::SlowProjectile,
                                    EAbilityId::BloodyBouncingWallAmmo,
                                    EAbilityId::LastShot,
                                    EAbilityId::GrenadeMadness,
                                    EAbilityId::FasterSuperItemCharging,
                                    EAbilityId::Explosion,
                                    EAbilityId::AttackSpeedRage,
                                    EAbilityId::DamageRage,
                                    EAbilityId::DodgeRage,
                                    EAbilityId::MaxHealthBooster,
                                    EAbilityId::MinionDiagonalBullets,
                                    EAbilityId::Hunter,
                                    EAbilityId::ProjectileSpeed,
                                    EAbilityId::BikerLeader,
                                    EAbilityId::GoldDigger,
                                    EAbilityId::SniperOneShootOneKill,
                                    EAbilityId::MechMissileAttack,
                                    EAbilityId::Wolf,
                                    EAbilityId::Exorcism,
                                    EAbilityId::CloseAirSupport,
                                    EAbilityId::Storm,
                                    EAbilityId::Boomerang,
                                    EAbilityId::BlazingBoomerang,
                                    EAbilityId::ElectrifyingBoomerang,
                                    EAbilityId::FreezingBoomerang};

constexpr EAiId enemies[] = {EAiId::CutterHeavy,
                             EAiId::ZombiePlantSnakePro,
                             EAiId::ZombieJumper,
                             EAiId::ZombieJumperPro,
                             EAiId::CutterBowler,
                             EAiId::CutterWithShield,
                             EAiId::CutterFlamethrower,
                             EAiId::CutterWithRPG,
                             EAiId::CutterHeavyPro,
                             EAiId::ZombiePlantSnake,
                             EAiId::ZombieExplosion,
                             EAiId::CutterTomahawk,
                             EAiId::CutterTripple,
                             EAiId::CutterTripplePro,
                             EAiId::ZombieNormal,
                             EAiId::ZombieBlind,
                             EAiId::ZombieBat,
                             EAiId::BossPlant,
                             EAiId::BossPlantPro,
                             EAiId::BossRocketer,
                             EAiId::BossSniper,
                             EAiId::BossSniperPro,
                             EAiId::BossRat,
                             EAiId::BossRatPro,
                             EAiId::BossPlague,
                             EAiId::BossContaminator,
                             EAiId::BossDuna,
                             EAiId::BossBettle,
                             EAiId::BossZombieSlobber,
                             EAiId::BossElectroPro,
                             EAiId::BossKraken,
                             EAiId::BossCutterWhiplash,
                             EAiId::BossPiranha,
                             EAiId::BossPiranhaPro,
                             EAiId::BossElectro,
                             EAiId::BossYeti,
                             EAiId::BossRobosaurus,
                             EAiId::BossLaser,
                             EAiId::BossLaserPro,
                             EAiId::BossClown,
                             EAiId::BossEvilian,
                             EAiId::BossGravedigger,
                             EAiId::BossRazorblade,
                             EAiId::ZombiePlant,
                             EAiId::ZombiePlantPro,
                             EAiId::CutterHunter,
                             EAiId::CutterSniper,
                             EAiId::CutterSniperPro,
                             EAiId::CutterSniperLaser,
                             EAiId::CutterSniperLaserPro,
                             EAiId::MinionWanderer,
                             EAiId::MinionSoldier,
                             EAiId::MinionSherif,
                             EAiId::MinionDrone,
                             EAiId::MinionDarkNun,
                             EAiId::MinionBloody,
                             EAiId::MinionBiker,
                             EAiId::ZombieFungusBig,
                             EAiId::ZombieFungusNormal,
                             EAiId::ZombieFungusSmall,
                             EAiId::ZombieTutorial,
                             EAiId::ThrowerGrenade,
                             EAiId::ThrowerGrenadePro,
                             EAiId::CutterHunterPro,
                             EAiId::ZombieRat,
                             EAiId::ZombieWorm,
                             EAiId::ZombieWormPro,
                             EAiId::CutterMortar,
                             EAiId::CutterMortarPro,
                             EAiId::ThrowerMolotov,
                             EAiId::ThrowerMolotovPro,
                             EAiId::CutterPistol,
                             EAiId::CutterPistolPro,
                             EAiId::CutterShotgun,
                             EAiId::ZombiePlantChimneyNormal,
                             EAiId::ZombiePlantChimneyPro,
                             EAiId::ZombiePlantAim,
                             EAiId::ZombiePlantAimPro,
                             EAiId::CutterTomahawkPro,
                             EAiId::CutterMachineGunner,
                             EAiId::ZombieDecapitated,
                             EAiId::ZombieDecapitatedPro,
                             EAiId::ZombieCrawler,
                             EAiId::ZombiePlantTurret,
                             EAiId::MinionSniper,
                             EAiId::MinionMech,
                             EAiId::ZombiePlantExtreme,
                             EAiId::BossMech,
                             EAiId::BossHatter,
                             EAiId::BossSlobberTutorial,
                             EAiId::ZombieExplosionPro,
                             EAiId::CutterFirestarter,
                             EAiId::ZombiePlantTriad,
                             EAiId::ZombieRaven,
                             EAiId::ZombieRavenSmall,
                             EAiId::BossDevil,
                             EAiId::CutterWithShieldPro,
                             EAiId::ZombiePlantClockwork,
                             EAiId::ZombieDiver};

// Whose weapon it is, and the file's name where it is not the id's.
struct SEnemyWeaponRow {
    EAiId owner;
    W id;
    const char* name = nullptr;
};
constexpr SEnemyWeaponRow enemyWeapons[] = {
    {EAiId::BossEvilian, W::BossEvilianPattern},
    {EAiId::BossEvilian, W::BossEvilianSlime},
    {EAiId::BossEvilian, W::BossEvilianCirclesSubprojectile},
    {EAiId::BossEvilian, W::BossEvilianCircles},
    {EAiId::BossClown, W::BossClownBalls},
    {EAiId::BossClown, W::BossClownBlades},
    {EAiId::BossClown, W::BossClownBalloons1, "BossClownBallons1"},
    {EAiId::BossClown, W::BossClownBalloons2, "BossClownBallons2"},
    {EAiId::BossClown, W::BossClownBalloons3, "BossClownBallons3"},
    {EAiId::BossElectroPro, W::BossElectroProLaser},
    {EAiId::BossElectroPro, W::BossElectroProCircle},
    {EAiId::BossElectroPro, W::BossElectroProProjectile},
    {EAiId::MinionBiker, W::MinionMinionBikerGun, "MinionBikerGun"},
    {EAiId::CutterFlamethrower, W::CutterFlamehtrowerGun, "CutterFlamethrowerGun"},
    {EAiId::CutterWithRPG, W::CutterWithRPGGun},
    {EAiId::BossYeti, W::BossYetiSpikes},
    {EAiId::BossYeti, W::BossYetiClamp},
    {EAiId::BossYeti, W::BossYetiThorns},
    {EAiId::BossPlant, W::BossPlant1, "boss_Plant1"},
    {EAiId::BossPlant, W::BossPlant2, "boss_Plant2"},
    {EAiId::BossPlantPro, W::BossPlantPro1, "boss_PlantPro1"},
    {EAiId::BossPlantPro, W::BossPlantPro2, "boss_PlantPro2"},
    {EAiId::BossSniper, W::BossSniper, "boss_Sniper"},
    {EAiId::BossSniperPro, W::BossSniperPro, "boss_SniperPro"},
    {EAiId::BossRat, W::BosssRat, "boss_Rat"},
    {EAiId::BossRatPro, W::BosssRatPro, "boss_RatPro"},
    {EAiId::BossRatPro, W::BosssRatProThorn, "boss_RatProThorn"},
    {EAiId::BossDuna, W::BosssDuna, "boss_Duna"},
    {EAiId::BossBettle, W::BossBettle1},
    {EAiId::BossBettle, W::BossBettle2},
    {EAiId::BossZombieSlobber, W::BossZombieSlobberGun},
    {EAiId::BossZombieSlobber, W::BossZombieSlobberMelee},
    {EAiId::BossCutterWhiplash, W::CutterWhiplashElectroTornado, "BossCutterWhiplashElectroTornado"},
    {EAiId::BossCutterWhiplash, W::CutterWhiplashLaser, "BossCutterWhiplashLaser"},
    {EAiId::CutterTomahawk, W::CutterTomahawkWeapon},
    {EAiId::CutterHeavyPro, W::CutterHeavyProGun},
    {EAiId::ZombiePlant, W::ZombiePlantGun},
    {EAiId::ZombieWormPro, W::WormProSlimeProjectile},
    {EAiId::CutterSniper, W::CutterSniperGun},
    {EAiId::CutterSniperLaser, W::CutterSniperLaserGun},
    {EAiId::CutterSniperPro, W::CutterSniperProGun},
    {EAiId::CutterSniperLaserPro, W::CutterSniperLaserGunPro, "CutterSniperLaserGun"},
    {EAiId::CutterTripple, W::CutterTrippleGun},
    {EAiId::CutterTripplePro, W::CutterTrippleProGun},
    {EAiId::BossRocketer, W::BossRocketerGun, "boss_RocketerGun"},
    {EAiId::CutterHunter, W::CutterHunterGun},
    {EAiId::CutterHunterPro, W::CutterHunterProGun},
    {EAiId::MinionWanderer, W::MinionWandererGun},
    {EAiId::MinionSherif, W::MinionSherifGun},
    {EAiId::MinionSoldier, W::MinionSoldierGun},
    {EAiId::MinionDarkNun, W::MinionDarkNunGun, "DarkNunGun"},
    {EAiId::MinionBloody, W::MinionBloodyGun},
    {EAiId::BossLaser, W::BossLaserGun, "boss_Laser"},
    {EAiId::BossLaserPro, W::BossLaserGunPro, "boss_LaserPro"},
    {EAiId::ZombiePlantPro, W::ZombiePlantGunPro},
    {EAiId::ThrowerGrenade, W::GrenadeThrowerGun},
    {EAiId::ThrowerGrenadePro, W::GrenadeThrowerGunPro},
    {EAiId::CutterMortar, W::CutterMortarGun},
    {EAiId::CutterMortarPro, W::CutterMortarProGun},
    {EAiId::ThrowerMolotov, W::MolotovThrowerGun, "ThrowerMolotovGun"},
    {EAiId::ThrowerMolotovPro, W::MolotovThrowerProGun, "ThrowerMolotovGunPro"},
    {EAiId::CutterPistol, W::CutterPistolGun},
    {EAiId::CutterPistolPro, W::CutterPistolProGun},
    {EAiId::CutterShotgun, W::CutterShotgunGun, "CutterShotgun"},
    {EAiId::ZombiePlantChimneyNormal, W::ZombiePlantChimneyNormalGun},
    {EAiId::ZombiePlantChimneyPro, W::ZombiePlantChimneyProGun},
    {EAiId::BossPiranha, W::BossPiranhaHeads},
    {EAiId::BossPiranha, W::BossPiranhaMortar},
    {EAiId::ZombieJumperPro, W::ZombieJumperPro},
    {EAiId::BossPiranhaPro, W::BossPiranhaHeadsPro, "BossPiranhaProHeads"},
    {EAiId::BossPiranhaPro, W::BossPiranhaMortarPro, "BossPiranhaProMortar"},
    {EAiId::BossKraken, W::BossKrakenPattern, "boss_BossKrakenPattern"},
    {EAiId::BossKraken, W::BossKrakenTentacleMelee, "boss_BossKrakenTentacleMelee"},
    {EAiId::BossKraken, W::BossKrakenTentacleRanged, "boss_BossKrakenTentacleRanged"},
    {EAiId::BossElectro, W::BossElectroLaser},
    {EAiId::BossElectro, W::BossElectroCircle},
    {EAiId::BossPlague, W::BossPlagueRanged, "boss_PlagueRanged"},
    {EAiId::BossPlague, W::BossPlagueMelee, "boss_PlagueMelee"},
    {EAiId::BossRobosaurus, W::BossRobosaurusPatern, "boss_BossRobosaurusPatern"},
    {EAiId::BossRobosaurus, W::BossRobosaurusRay, "boss_BossRobosaurusRay"},
    {EAiId::BossRobosaurus, W::BossRobosaurusMinigun, "boss_BossRobosaurusMinigun"},
    {EAiId::BossRobosaurus, W::BossRobosaurusSpikes, "boss_BossRobosaurusSpikes"},
    {EAiId::ZombiePlantAim, W::ZombiePlantAimGun},
    {EAiId::ZombiePlantAimPro, W::ZombiePlantAimProGun},
    {EAiId::ZombiePlantSnake, W::ZombiePlantSnakeGun},
    {EAiId::CutterHeavy, W::CutterHeavyMeleeHit},
    {EAiId::ZombieExplosion, W::ZombieExplosion},
    {EAiId::ZombiePlantSnakePro, W::ZombiePlantSnakeProGunLeft},
    {EAiId::ZombiePlantSnakePro, W::ZombiePlantSnakeProGunRight},
    {EAiId::CutterBowler, W::CutterBowlerGun},
    {EAiId::CutterTomahawkPro, W::CutterTomahawkProWeapon, "CutterTomahawkPro"},
    {EAiId::CutterMachineGunner, W::CutterMachineGunnerGun, "CutterMachineGunner"},
    {EAiId::ZombieDecapitated, W::ZombieDecapitatedGun},
    {EAiId::ZombieDecapitatedPro, W::ZombieDecapitatedProGun},
    {EAiId::ZombieDecapitatedPro, W::ZombieDecapitatedProGunScondary, "ZombieDecapitatedProGunSecondary"},
    {EAiId::ZombieCrawler, W::ZombieCrawlerGun},
    {EAiId::BossGravedigger, W::BossGravediggerPath},
    {EAiId::BossGravedigger, W::BossGravediggerProjectile, "boss_BossGravediggerProjectile"},
    {EAiId::ZombiePlantTurret, W::ZombiePlantTurretGun},
    {EAiId::MinionSniper, W::MinionSniperGun},
    {EAiId::MinionMech, W::MinionMechGun},
    {EAiId::MinionMech, W::MinionMechCannon},
    {EAiId::ZombiePlantExtreme, W::ZombiePlantExtremeGun},
    {EAiId::BossMech, W::BossMechRockets, "BossMechMissiles"},
    {EAiId::BossMech, W::BossMechRocketShrapnel, "BossMechShrapnels"},
    {EAiId::BossMech, W::BossMechGun},
    {EAiId::BossMech, W::BossMechOrb},
    {EAiId::BossRazorblade, W::BossRazorbladeChain},
    {EAiId::BossRazorblade, W::BossRazorbladeDash, "BossRazorbladeDashProjectile"},
    {EAiId::BossRazorblade, W::BossRazorbladeTornado},
    {EAiId::BossHatter, W::BossHatterChessPattern, "boss_HatterChessPattern"},
    {EAiId::BossHatter, W::BossHatterRubiksCubeBalistic, "boss_HatterRubiksCubeBalistic"},
    {EAiId::BossHatter, W::BossHatterRubiksCubeMortar, "boss_HatterRubiksCubeMortar"},
    {EAiId::BossHatter, W::BossHatterTornado, "boss_HatterTornado"},
    {EAiId::BossHatter, W::BossHatterTongue, "boss_HatterTongue"},
    {EAiId::BossHatter, W::BossHatterEyes, "boss_HatterEyes"},
    {EAiId::BossHatter, W::BossHatterEyesExploded, "boss_HatterEyesExploded"},
    {EAiId::BossHatter, W::BossHatterTongueCollision, "boss_HatterTongueCollision"},
    {EAiId::ZombieExplosionPro, W::ZombieExplosionPro},
    {EAiId::ZombieExplosionPro, W::ZombieExplosionProPuddle},
    {EAiId::CutterFirestarter, W::CutterFirestarterGun},
    {EAiId::CutterFirestarter, W::CutterFirestarterFlame},
    {EAiId::ZombiePlantTriad, W::ZombiePlantTriadGun},
    {EAiId::ZombieRavenSmall, W::ZombieRavenSmallGun},
    {EAiId::BossDevil, W::BossDevilFireball, "Fireball"},
    {EAiId::BossDevil, W::BossDevilRock, "Rock"},
    {EAiId::BossDevil, W::BossDevilExplodedFireball, "ExplodedFireball"},
    {EAiId::BossDevil, W::BossDevilFirejet, "Firejet"},
    {EAiId::BossDevil, W::BossDevilSword, "Sword"},
    {EAiId::BossContaminator, W::BossContaminatorGunMortar, "BossContaminatorMortar"},
    {EAiId::BossContaminator, W::BossContaminatorGun, "BossContaminatorRanged"},
    {EAiId::BossContaminator, W::BossContaminatorGunBomb, "BossContaminatorBomb"},
    {EAiId::CutterWithShieldPro, W::CutterWithShieldProGun, "CutterWithShieldPro"},
    {EAiId::ZombiePlantClockwork, W::ZombiePlantClockworkGun},
    {EAiId::ZombieDiver, W::ZombieDiverGun},
};

// A family of records: the folder and, for each id, the whole path. It walks in the order in which records load.
struct SFamily {
    std::string folder;
    OrderedMap<int, std::string> paths;

    template <class E> void Add(E id, const std::string& name) {
        paths.Add(static_cast<int>(id), folder + (folder.ends_with('/') ? "" : "/") + name);
    }
    // All values of an enumeration but None and those that stand for several.
    template <class E> void AddAll(const std::string& prefix, std::initializer_list<E> without = {}) {
        for (E id : EnumValues<E>())
            if (static_cast<int>(id) != 0 && std::ranges::find(without, id) == without.end())
                Add(id, prefix + EnumName(id));
    }
};

std::string After(std::string_view prefix, const std::string& name) {
    return name.starts_with(prefix) ? name.substr(prefix.size()) : name;
}
bool IsBoss(EAiId id) { return id >= static_cast<EAiId>(500) && id < static_cast<EAiId>(1000); }
bool IsMinion(EAiId id) { return id >= static_cast<EAiId>(1000); }

// The folder below "Enemies/" in which a fighter and his weapons lie.
std::string FolderOf(EAiId id) {
    if (id == EAiId::BossPlague)
        return "Bosses/CutterPlague";
    if (id == EAiId::BossSlobberTutorial)
        return "Bosses/BossZombieSlobberTutorial";
    return (IsBoss(id) ? "Bosses/" : IsMinion(id) ? "Minions/" : "") + EnumName(id);
}

std::string FileOf(EAiId id) {
    std::string name = EnumName(id);
    switch (id) {
    case EAiId::BossPlague:
        return "cfg_enemy_boss_CutterPlague";
    case EAiId::BossSlobberTutorial:
        return "cfg_enemy_boss_ZombieSlobberTutorial";
    case EAiId::BossElectroPro:
    case EAiId::BossKraken:
    case EAiId::BossClown:
    case EAiId::BossEvilian:
    case EAiId::BossGravedigger:
        return "cfg_enemy_boss_" + name;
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

void AddItems(SFamily& items) {
    auto add = [&](EItemId id, const std::string& kind, const std::string& folder, int number) {
        std::string name = EnumName(id);
        std::string file = "cfg_item_" + kind + "_" + name.substr(name.find('_') + 1);
        items.Add(id, folder + "/" + (number > 0 ? std::to_string(number) : "") + file);
    };
    auto each = [](EItemId first, EItemId last, auto&& each) {
        for (int id = static_cast<int>(first); id <= static_cast<int>(last); id++)
            each(static_cast<EItemId>(id), id - static_cast<int>(first));
    };
    add(EItemId::Weapon_Stg44, "weapon", "Weapons", 1); // these two stand the other way round
    add(EItemId::Weapon_Mp5, "weapon", "Weapons", 2);
    each(EItemId::Weapon_Vector, EItemId::Weapon_SnakePremiumLaser,
         [&](EItemId id, int) { add(id, "weapon", "Weapons", static_cast<int>(id)); });
    each(EItemId::Armor_ClothVest, EItemId::Armor_AdvancedPowerBoots,
         [&](EItemId id, int place) { add(id, "armor", "Armors", place / 3 + 1); }); // three pieces share a number
    each(EItemId::Attachment_JokerCard, EItemId::Attachment_Flashlight,
         [&](EItemId id, int place) { add(id, "attachment", "Attachments", place + 1); });
    each(EItemId::Minion_Drone, EItemId::Minion_Mech,
         [&](EItemId id, int place) { add(id, "minion", "Minions", place + 1); });
    for (EItemId id : {EItemId::SuperItem_FreezeWave, EItemId::SuperItem_Grenade, EItemId::SuperItem_AutomatedTurret,
                       EItemId::SuperItem_Boxer, EItemId::SuperItem_MolotovCoctail, EItemId::SuperItem_Psycho,
                       EItemId::SuperItem_TimeMachine, EItemId::SuperItem_Blades})
        add(id, "super", "SuperItems", 0);
}

void AddEquipVisuals(SFamily& visuals) {
    auto add = [&](int id) {
        auto visual = static_cast<EEquipVisual>(id);
        visuals.Add(visual, "cfg_EquipVisual_" + EnumName(visual));
    };
    // Six pieces for each hero: what he wears, then head and hat.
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

std::string CrateFile(ECrateType type) {
    std::string name = EnumName(type);
    for (std::string_view size : {"Small", "Medium", "Big"})
        if (name.ends_with(size))
            return "cfg_" + name.insert(name.size() - size.size(), "Crate");
    return type == ECrateType::ForAd ? "cfg_CrateForAd" : "cfg_" + name + "Crate";
}

std::string BoosterFile(EBoosterId id) {
    std::string name = EnumName(id);
    if (name.starts_with("SilverCoins"))
        return "cfg_booster_Silver" + After("SilverCoins", name);
    if (name.starts_with("Xp"))
        return "cfg_booster_XP" + After("Xp", name);
    return "cfg_booster_" + name;
}

struct SFamilies {
    std::array<SFamily, 21> all; // by category

    SFamily& Of(Category category, std::string folder) {
        SFamily& family = all[static_cast<size_t>(category)];
        family.folder = std::move(folder);
        return family;
    }

    SFamilies() {
        Of(Category::Weapons, "Configs/Items"); // these two are found among the items
        Of(Category::Minions, "Configs/Items");
        AddItems(Of(Category::Items, "Configs/Items"));
        AddEquipVisuals(Of(Category::EquipVisuals, "Configs/EquipVisuals"));

        SFamily& scenes = Of(Category::Scenes, "Configs/Scenes");
        using enum ESceneId;
        for (ESceneId id :
             {Blank, ConnectingScreen, MainMenu, Chapter1, Chapter2, Chapter3, Chapter4, Chapter5, Chapter6, Chapter7,
              Chapter8, Chapter9, Chapter10, Chapter11, Chapter12, CrateOpening, ESceneId::Tutorial})
            scenes.Add(id, "cfg_scene_" + EnumName(id));

        SFamily& champions = Of(Category::Champion, "Configs/Champions");
        for (int id : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 11, 12, 13, 14})
            champions.Add(id, "cfg_champion_Champ" + std::to_string(id));

        Of(Category::Debuffs, "Configs/Debuffs").AddAll<EDebuffType>("cfg_debuff_");

        SFamily& fighters = Of(Category::Enemies, "Configs/Enemies");
        for (EAiId id : enemies)
            fighters.Add(id, FolderOf(id) + "/" + FileOf(id));

        SFamily& learned = Of(Category::Abilities, "Configs/Abilities");
        for (EAbilityId id : abilities)
            learned.Add(id, "cfg_ability_" + (id == EAbilityId::FrontBulletPlusOne ? "BulletPlusOne" : EnumName(id)));

        SFamily& arms = Of(Category::EnemyWeapons, "Configs/");
        for (const SEnemyWeaponRow& row : enemyWeapons)
            arms.Add(row.id,
                     "Enemies/" + FolderOf(row.owner) + "/cfg_enemyWeapon_" + (row.name ? row.name : EnumName(row.id)));

        SFamily& chapters = Of(Category::Chapters, "Configs/Chapters");
        chapters.Add(EChapterId::Tutorial, "cfg_chapter_Tutorial");
        chapters.AddAll<EChapterId>("cfg_chapter_", {EChapterId::Tutorial});

        SFamily& crates = Of(Category::Crate, "Configs/Crates");
        for (ECrateType id : EnumValues<ECrateType>())
            if (id != ECrateType::None)
                crates.Add(id, CrateFile(id));

        Of(Category::ItemBonuses, "Configs/ItemBonuses").AddAll<EItemSpecialBonus>("cfg_ItemBonus_");
        Of(Category::Rarities, "Configs/Rarities").AddAll<ERarity>("cfg_Rarity_", {ERarity::All});

        SFamily& skills = Of(Category::Skills, "Configs/Skills");
        for (ESkillId id : EnumValues<ESkillId>())
            if (id != ESkillId::None)
                skills.Add(id, "cfg_skill_" + (id == ESkillId::MoreFirstAidKits ? "ExtraLives" : EnumName(id)));

        SFamily& perks = Of(Category::Perks, "Configs/Perks");
        using P = EPerkId;
        for (P id : {P::GodsLove,
                     P::StartingAbility,
                     P::GoodStudent,
                     P::MoreEnergy1,
                     P::MoreEnergy2,
                     P::EnergySpeedBoost,
                     P::SecondAttachment,
                     P::MaximalPlayerInGameLevel,
                     P::StartingAbilityBonus,
                     P::Businessman,
                     P::Businessman2,
                     P::Collector,
                     P::GoodBunch,
                     P::Marathon,
                     P::NotEnoughBullets,
                     P::SecondChance,
                     P::WallStreetWolf,
                     P::Baptism,
                     P::GoodShape,
                     P::Revenge})
            perks.Add(id, "cfg_perk_" + EnumName(id));

        SFamily& events = Of(Category::ArenaEvents, "Configs/ArenaEvents");
        for (EArenaEvent id : {EArenaEvent::Standard, EArenaEvent::Training, EArenaEvent::ShortJourney,
                               EArenaEvent::SuddenDeath, EArenaEvent::TimeLimited})
            events.Add(id, "cfg_arenaEvent_" + EnumName(id));

        SFamily& avatars = Of(Category::Avatars, "Configs/Avatars");
        SFamily& frames = Of(Category::AvatarFrames, "Configs/Avatars/Frames");
        for (int id = 1; id <= 4; id++) {
            avatars.Add(id, "cfg_Avatar_Default" + std::to_string(id));
            frames.Add(id, "cfg_AvatarFrame_Default" + std::to_string(id));
        }

        SFamily& boosters = Of(Category::Boosters, "Configs/Boosters");
        for (EBoosterId id : EnumValues<EBoosterId>())
            if (id != EBoosterId::None)
                boosters.Add(id, BoosterFile(id));
    }
};

SFamily& FamilyOf(Category category) {
    static SFamilies families;
    auto place = static_cast<size_t>(category);
    if (place == 0 || place >= families.all.size())
        throw OutOfRange("pCategory", EnumName(category));
    return families.all[place];
}

// What has been loaded, also that there was nothing.
struct SLoaded {
    std::array<std::unordered_map<int, Ref<Object>>, 21> all;
    bool dbInited = false;

    auto& Of(Category category) {
        FamilyOf(category);
        return all[static_cast<size_t>(category)];
    }
};
SLoaded& Loaded() {
    static SLoaded loaded;
    static const bool forgets = [] {
        Frame::AddReset([] {
            loaded = SLoaded();
            FamilyOf(Category::Weapons).paths.Clear();
            FamilyOf(Category::Minions).paths.Clear();
        });
        return true;
    }();
    static_cast<void>(forgets);
    return loaded;
}

// Rows of content tables are named after their ids.
template <class E, Category category> std::string PathOfRow(std::string_view row) {
    std::optional<E> id = EnumFrom<E>(row);
    const std::string* path = id ? FamilyOf(category).paths.Find(static_cast<int>(*id)) : nullptr;
    return path ? *path : "";
}
const TablePath tablePaths[] = {
    {"CConfigItemWeapon", PathOfRow<EItemId, Category::Items>},
    {"CConfigItemArmor", PathOfRow<EItemId, Category::Items>},
    {"CConfigItemAttachment", PathOfRow<EItemId, Category::Items>},
    {"CConfigItemMinion", PathOfRow<EItemId, Category::Items>},
    {"CConfigItemSuper", PathOfRow<EItemId, Category::Items>},
    {"CConfigAi", PathOfRow<EAiId, Category::Enemies>},
    {"CConfigAiBoss", PathOfRow<EAiId, Category::Enemies>},
    {"CConfigAbility", PathOfRow<EAbilityId, Category::Abilities>},
    {"CConfigScene", PathOfRow<ESceneId, Category::Scenes>},
    {"CConfigEnemyWeapon", PathOfRow<EEnemyWeapon, Category::EnemyWeapons>},
    {"CConfigEnemyWeaponExplodable", PathOfRow<EEnemyWeapon, Category::EnemyWeapons>},
    {"CConfigEnemyWeaponMortar", PathOfRow<EEnemyWeapon, Category::EnemyWeapons>},
    {"CConfigEnemyWeaponSinus", PathOfRow<EEnemyWeapon, Category::EnemyWeapons>},
    {"CConfigChapter", PathOfRow<EChapterId, Category::Chapters>},
    {"CConfigDebuff", PathOfRow<EDebuffType, Category::Debuffs>},
    {"CConfigChampion", PathOfRow<EChampionId, Category::Champion>},
    {"CConfigCrate", PathOfRow<ECrateType, Category::Crate>},
    {"CConfigEquipVisual", PathOfRow<EEquipVisual, Category::EquipVisuals>},
    {"CConfigItemBonus", PathOfRow<EItemSpecialBonus, Category::ItemBonuses>},
    {"CConfigRarity", PathOfRow<ERarity, Category::Rarities>},
    {"CConfigSkill", PathOfRow<ESkillId, Category::Skills>},
    {"CConfigPerk", PathOfRow<EPerkId, Category::Perks>},
    {"CConfigArenaEvent", PathOfRow<EArenaEvent, Category::ArenaEvents>},
    {"CConfigAvatar", PathOfRow<EAvatar, Category::Avatars>},
    {"CConfigAvatarFrame", PathOfRow<EAvatarFrame, Category::AvatarFrames>},
    {"CConfigBooster", PathOfRow<EBoosterId, Category::Boosters>},
};

// Content that has the first weapon has them all.
void CheckRows(BuildReport& report) {
    auto isWritten = [&](const std::string& path) {
        Object* found = Content::Find(path);
        return found && !report.PathOf(found).empty();
    };
    if (!isWritten(CResources::GetResourcesPath(Category::Items, static_cast<int>(EItemId::Weapon_Mp5))))
        return;
    for (Category category : EnumValues<Category>())
        if (category != Category::None)
            for (const auto& [id, path] : FamilyOf(category).paths)
                if (!isWritten(path))
                    report.Error(EnumName(category) + " has no row for the id " + std::to_string(id));
}
const TextStep checkRows(CheckRows);

template <class E> std::vector<E> IdsOf(Category category) {
    std::vector<E> ids;
    for (const auto& [id, path] : FamilyOf(category).paths)
        ids.push_back(static_cast<E>(id));
    return ids;
}
} // namespace

CConfigGameTips& CResources::gameTips() {
    static CConfigGameTips tips;
    return tips;
}

const std::string& CResources::GetResourcesPath(EResourcesCategory pCategory, int pId) {
    if (const std::string* path = FamilyOf(pCategory).paths.Find(pId))
        return *path;
    throw KeyNotFound(EnumName(pCategory) + " has no record " + std::to_string(pId));
}

Object* CResources::LoadObject(std::string_view pPath) {
    Object* found = Content::Find(pPath);
    if (!found)
        Log::Error("Nepovedlo se najít objekt na ceste " + std::string(pPath));
    return found;
}

LoadRequest<Object> CResources::LoadObjectAsync(std::string_view pPath) { return Content::LoadAsync<Object>(pPath); }

Object* CResources::Find(EResourcesCategory pCategory, int pKey) {
    auto& loaded = Loaded().Of(pCategory);
    auto known = loaded.find(pKey);
    if (known == loaded.end())
        known = loaded.emplace(pKey, LoadObject(GetResourcesPath(pCategory, pKey))).first;
    return known->second.Get();
}

Routine CResources::LoadAsync(EResourcesCategory pCategory, int pKey) {
    auto& loaded = Loaded().Of(pCategory);
    if (loaded.contains(pKey))
        co_return;
    LoadRequest<Object> request = LoadObjectAsync(GetResourcesPath(pCategory, pKey));
    while (!request.IsDone())
        co_await NextFrame();
    loaded.try_emplace(pKey, request.Result()); // unless somebody could not wait
}

Routine CResources::PreloadAsync() {
    for (EResourcesCategory category :
         {Category::Abilities, Category::ItemBonuses, Category::Items, Category::EquipVisuals, Category::Weapons,
          Category::Enemies, Category::EnemyWeapons, Category::Debuffs, Category::Champion, Category::Crate}) {
        std::vector<int> ids = IdsOf<int>(category);
        for (int id : ids)
            co_await LoadAsync(category, id);
    }
}

void CResources::ForceInit() {
    if (Loaded().dbInited)
        return;
    for (EResourcesCategory category :
         {Category::Abilities, Category::ItemBonuses, Category::EquipVisuals, Category::Rarities})
        for (int id : IdsOf<int>(category))
            Find(category, id);

    OrderedMap<int, std::string>& weapons = FamilyOf(Category::Weapons).paths;
    OrderedMap<int, std::string>& minions = FamilyOf(Category::Minions).paths;
    for (const auto& [id, path] : FamilyOf(Category::Items).paths) {
        Object* item = Find(Category::Items, id);
        if (auto* weapon = dynamic_cast<CConfigItemWeapon*>(item))
            weapons.Add(static_cast<int>(weapon->itemId), path);
        else if (auto* minion = dynamic_cast<CConfigItemMinion*>(item))
            minions.Add(static_cast<int>(minion->aiId), path);
    }
    Loaded().dbInited = true;
}

CConfigItemWeapon* CResources::GetWeaponConfig(EItemId pWeaponId) {
    return Load<CConfigItemWeapon>(Category::Weapons, pWeaponId);
}
CConfigAi* CResources::GetEnemyConfig(EAiId pEnemyId) { return Load<CConfigAi>(Category::Enemies, pEnemyId); }
CConfigAbility* CResources::GetAbilityConfig(EAbilityId pAbility) {
    return Load<CConfigAbility>(Category::Abilities, pAbility);
}
CConfigScene* CResources::GetSceneConfig(ESceneId pSceneId) { return Load<CConfigScene>(Category::Scenes, pSceneId); }
CConfigEnemyWeaponBase* CResources::GetEnemyWeaponConfig(EEnemyWeapon pWeaponId) {
    return Load<CConfigEnemyWeaponBase>(Category::EnemyWeapons, pWeaponId);
}
CConfigChapter* CResources::GetChapterConfig(EChapterId pChapterId) {
    return Load<CConfigChapter>(Category::Chapters, pChapterId);
}
CConfigDebuff* CResources::GetDebuffsConfig(EDebuffType pDebuffId) {
    return Load<CConfigDebuff>(Category::Debuffs, pDebuffId);
}
CConfigItemMinion* CResources::GetMinionConfig(EAiId pAi) { return Load<CConfigItemMinion>(Category::Minions, pAi); }
CConfigChampion* CResources::GetChampionConfig(EChampionId pChampId) {
    return Load<CConfigChampion>(Category::Champion, pChampId);
}
CConfigCrate* CResources::GetCrateConfig(ECrateType pType) { return Load<CConfigCrate>(Category::Crate, pType); }
CConfigEquipVisual* CResources::GetEquipVisualConfig(EEquipVisual pId) {
    return Load<CConfigEquipVisual>(Category::EquipVisuals, pId);
}
CConfigItemBonus* CResources::GetItemBonus(EItemSpecialBonus pType) {
    return Load<CConfigItemBonus>(Category::ItemBonuses, pType);
}
CConfigRarity* CResources::GetRarity(ERarity pRarity) { return Load<CConfigRarity>(Category::Rarities, pRarity); }
CConfigSkill* CResources::GetSkillConfig(ESkillId pId) { return Load<CConfigSkill>(Category::Skills, pId); }
CConfigPerk* CResources::GetPerkConfig(EPerkId pId) { return Load<CConfigPerk>(Category::Perks, pId); }
CConfigArenaEvent* CResources::GetArenaEvent(EArenaEvent pArenaEvent) {
    return Load<CConfigArenaEvent>(Category::ArenaEvents, pArenaEvent);
}
CConfigBooster* CResources::GetBooster(EBoosterId pBooster) {
    return Load<CConfigBooster>(Category::Boosters, pBooster);
}

std::vector<CConfigItemBase*> CResources::GetItems() {
    std::vector<CConfigItemBase*> items;
    for (int id : IdsOf<int>(Category::Items))
        items.push_back(Load<CConfigItemBase>(Category::Items, id));
    return items;
}
std::vector<CConfigSkill*> CResources::GetAllSkills() {
    std::vector<CConfigSkill*> skills;
    for (ESkillId id : IdsOf<ESkillId>(Category::Skills))
        skills.push_back(GetSkillConfig(id));
    return skills;
}
std::vector<CConfigPerk*> CResources::GetAllPerks() {
    std::vector<CConfigPerk*> perks;
    for (EPerkId id : IdsOf<EPerkId>(Category::Perks))
        perks.push_back(GetPerkConfig(id));
    return perks;
}
std::vector<ERarity> CResources::GetAllRarities() { return IdsOf<ERarity>(Category::Rarities); }
std::vector<EAbilityId> CResources::GetAllAbilities() { return IdsOf<EAbilityId>(Category::Abilities); }
