/*
 * Translates the game's ids into the numbers of the sound library and passes calls on to it. The
 * numbers come from constant tables, searched by id; an enemy without a row gets a hash of its
 * name instead. A missing entry gives 0 without a message for serialized and showroom sounds, but
 * a logged error and a usable default for weapons, chapters and invalid enemies. No state is kept
 * here.
 */
#include "services/CSoundEngine.h"
#include "data/ids/EAiId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "platform/animation/Hash.h"
#include "platform/core/Log.h"
#include "platform/sound/Sound.h"
#include "platform/text/Format.h"

DESCRIBE(CAllowDynamicSound, CExtendedBehaviour)
END

namespace {
// One entry of a table. Despite its name, the second member may also be the number of a switch or
// a state.
template <class E> struct Row {
    E id;
    uint32_t sound;
};

// A sound added to the enum needs a row here, or GetSerializedSound() returns 0 for it.
constexpr Row<ESerializedSound> serializedSounds[] = {
    {ESerializedSound::DarkNunHeal, 3353674455},   {ESerializedSound::TornadoStart, 322528419},
    {ESerializedSound::TornadoEnd, 3536773377},    {ESerializedSound::CubeTrapStart, 39843948},
    {ESerializedSound::CubeTrapStop, 1380697918},  {ESerializedSound::SawTrapStart, 1130103808},
    {ESerializedSound::SawTrapStop, 3250616742},   {ESerializedSound::SpiningTrapStart, 3508767553},
    {ESerializedSound::SpinigTrapStop, 999795559}, {ESerializedSound::WindmillStart, 1556206602},
    {ESerializedSound::WinsmillStop, 2459242592},  {ESerializedSound::CampfireStart, 4000411161},
    {ESerializedSound::CampfireStop, 3878502195},  {ESerializedSound::ClownBallonFire, 1614039263},
    {ESerializedSound::Molotov, 2736200664},       {ESerializedSound::SlimeLinger, 3050602316},
    {ESerializedSound::BarnDoorOpen, 3788303255},  {ESerializedSound::PortalDoorOpen, 2820863108},
};

constexpr Row<ESerializedBossShowroomSound> bossSounds[] = {
    {ESerializedBossShowroomSound::BossBeetle, 612072826},
    {ESerializedBossShowroomSound::BossClown, 2002395886},
    {ESerializedBossShowroomSound::BossDuna, 2558943405},
    {ESerializedBossShowroomSound::BossElectro, 572414765},
    {ESerializedBossShowroomSound::BossElectroPro, 2593898202},
    {ESerializedBossShowroomSound::BossEvilian, 2797949591},
    {ESerializedBossShowroomSound::BossGravedigger, 4172080100},
    {ESerializedBossShowroomSound::BossKraken, 2846289481},
    {ESerializedBossShowroomSound::BossLaser, 336122764},
    {ESerializedBossShowroomSound::BossLaserPro, 3011637349},
    {ESerializedBossShowroomSound::BossMech, 3526734380},
    {ESerializedBossShowroomSound::BossPiranha, 1978275716},
    {ESerializedBossShowroomSound::BossPiranhaPro, 2222316445},
    {ESerializedBossShowroomSound::BossPlague, 3083368565},
    {ESerializedBossShowroomSound::BossPlant, 117767358},
    {ESerializedBossShowroomSound::BossPlantPro, 1353242539},
    {ESerializedBossShowroomSound::BossRat, 1397416000},
    {ESerializedBossShowroomSound::BossRatPro, 2903854377},
    {ESerializedBossShowroomSound::BossRazorblade, 2652403969},
    {ESerializedBossShowroomSound::BossRobosaurus, 2134531874},
    {ESerializedBossShowroomSound::BossRocketeer, 514736149},
    {ESerializedBossShowroomSound::BossSlobber, 619587028},
    {ESerializedBossShowroomSound::BossSniper, 480105018},
    {ESerializedBossShowroomSound::BossSniperPro, 2519726423},
    {ESerializedBossShowroomSound::BossWhiplash, 209106429},
    {ESerializedBossShowroomSound::BossYeti, 3316894340},
    {ESerializedBossShowroomSound::BossHatter, 2468945871},
    {ESerializedBossShowroomSound::BossDevil, 2428385019},
    {ESerializedBossShowroomSound::BossContaminator, 3800761036},
};

// Weapons may share a number: Rifle3000 has that of M4a1, and Smg3000 that of P90. A weapon
// without a row logs an error and sounds like Mp5, whose number equals standardState.
constexpr Row<EItemId> weaponSwitches[] = {
    {EItemId::Weapon_Mp5, 763230023},
    {EItemId::Weapon_Stg44, 242584135},
    {EItemId::Weapon_Vector, 249992372},
    {EItemId::Weapon_Kar98, 3237932378},
    {EItemId::Weapon_M4a1, 2564858804},
    {EItemId::Weapon_Ak47, 2160906242},
    {EItemId::Weapon_P90, 4067876604},
    {EItemId::Weapon_Scar, 149908094},
    {EItemId::Weapon_M24Sniper, 3574790369},
    {EItemId::Weapon_TechtronLaserM20, 3773307052},
    {EItemId::Weapon_HughesRocketRifle, 2934257389},
    {EItemId::Weapon_TechtronLaserM50, 3756529465},
    {EItemId::Weapon_PlasmaRifle, 2236409707},
    {EItemId::Weapon_PlasmaRifleSmall, 1906561560},
    {EItemId::Weapon_Rifle3000, 2564858804},
    {EItemId::Weapon_Smg3000, 4067876604},
    {EItemId::Weapon_AlienLaserRifle, 2612997187},
    {EItemId::Weapon_GoldenAK47, 2255689985},
    {EItemId::Weapon_PhantomRocketLauncher, 313317448},
    {EItemId::Weapon_DragonPlasmaRifle, 3250608096},
    {EItemId::Weapon_MutantPlasmaRifle, 3720993925},
    {EItemId::Weapon_CommandoPlasmaRifle, 992421673},
    {EItemId::Weapon_CasterPlasmaRifle, 1861234531},
    {EItemId::Weapon_WidowmakerLaserRifle, 308076690},
    {EItemId::Weapon_GhostbusterRocketLauncher, 1614862397},
    {EItemId::Weapon_SpiderPlasmaRifle, 3173353838},
    {EItemId::Weapon_SnakePremiumLaser, 1244232534},
};

// A chapter without a row logs an error and gets standardState, which is none of the numbers
// listed here.
constexpr Row<EChapterId> chapterStates[] = {
    {EChapterId::Chapter1, 3278480656},  {EChapterId::Chapter2, 1550137020},  {EChapterId::Chapter3, 2855699695},
    {EChapterId::Chapter4, 137403656},   {EChapterId::Chapter5, 1548065571},  {EChapterId::Chapter6, 738388822},
    {EChapterId::Chapter7, 3034938164},  {EChapterId::Chapter8, 2942794185},  {EChapterId::Chapter9, 523844403},
    {EChapterId::Chapter10, 1600545887}, {EChapterId::Chapter11, 2298658204}, {EChapterId::Chapter12, 3956051155},
    {EChapterId::Tutorial, 3278480656}, // like the first chapter
};

// Enemies that use the voice of another one.
constexpr std::pair<EAiId, EAiId> sharedVoices[] = {
    {EAiId::ZombieJumper, EAiId::ZombieNormal},
    {EAiId::ZombieCrawler, EAiId::ZombieNormal},
    {EAiId::ZombieDiver, EAiId::ZombieNormal},
    {EAiId::ZombiePlantChimneyNormal, EAiId::ZombiePlant},
    {EAiId::ZombiePlantSnake, EAiId::ZombiePlant},
    {EAiId::ZombiePlantSnakePro, EAiId::ZombiePlant},
    {EAiId::ZombiePlantChimneyPro, EAiId::ZombiePlantPro},
    {EAiId::ZombiePlantExtreme, EAiId::ZombiePlantPro},
    {EAiId::ZombieWormPro, EAiId::ZombieWorm},
    {EAiId::CutterSniperLaserPro, EAiId::CutterSniperLaser},
    {EAiId::CutterTripplePro, EAiId::CutterTripple},
    {EAiId::ZombieExplosionPro, EAiId::ZombieExplosion},
    {EAiId::CutterTomahawkPro, EAiId::CutterTomahawk},
    {EAiId::ZombieDecapitatedPro, EAiId::ZombieDecapitated},
    {EAiId::ZombiePlantTriad, EAiId::ZombiePlantTurret},
    {EAiId::ZombieRavenSmall, EAiId::ZombieRaven},
    {EAiId::BossSlobberTutorial, EAiId::BossZombieSlobber},
};
// Enemies whose sound ids don't follow from their names.
constexpr Row<EAiId> fixedVoices[] = {{EAiId::ZombieNormal, 3710715590},
                                      {EAiId::ZombieBlind, 3553439644},
                                      {EAiId::ZombieBat, 3570926424},
                                      {EAiId::BossPlant, 1209754379},
                                      {EAiId::MinionDrone, 19484655}};

// Null if there is no row. Callers have to name the enum, because a template can't deduce a span
// from a plain array.
template <class E> const Row<E>* Find(std::span<const Row<E>> table, E id) { return FindIn(table, id, &Row<E>::id); }
// For ids that are expected to have a row. The Czech message says that no sounds are set for the
// id.
template <class E> uint32_t FindOr(std::span<const Row<E>> table, E id, uint32_t fallback) {
    if (const Row<E>* row = Find(table, id))
        return row->sound;
    Log::Error(Format("pro {0} nejsou nastavene zvuky", id));
    return fallback;
}
constexpr uint32_t standardState = 763230023;
} // namespace

// No other method here loads a bank, so call this before the first sound is played.
void CSoundEngine::Init() { Sound::LoadBank("SB_Main"); }
void CSoundEngine::PlaySound(uint32_t soundId, SceneObject* source) { Sound::Post(soundId, source); }
// A switch is set for a source, whereas SetState() and SetRTPCValue() take none.
void CSoundEngine::SetSwitch(uint32_t groupId, uint32_t state, SceneObject* source) {
    Sound::SetSwitch(groupId, state, source);
}
void CSoundEngine::SetState(uint32_t valueId, uint32_t value) { Sound::SetState(valueId, value); }
void CSoundEngine::SetRTPCValue(uint32_t valueId, float value) { Sound::SetValue(valueId, value); }

// Nothing is logged for an unlisted sound, so callers have to expect 0.
uint32_t CSoundEngine::GetSerializedSound(ESerializedSound soundId) {
    auto* row = Find<ESerializedSound>(serializedSounds, soundId);
    return row ? row->sound : 0;
}
uint32_t CSoundEngine::GetSerializedBossShowroomSound(ESerializedBossShowroomSound sound) {
    auto* row = Find<ESerializedBossShowroomSound>(bossSounds, sound);
    return row ? row->sound : 0;
}
uint32_t CSoundEngine::GetPlayerWeaponSwitchId(EItemId id) {
    return FindOr<EItemId>(weaponSwitches, id, standardState);
}
uint32_t CSoundEngine::GetChapterStateId(EChapterId id) { return FindOr<EChapterId>(chapterStates, id, standardState); }

uint32_t CSoundEngine::GetEnemySwitchId(EAiId id) {
    // Caught first, since neither None nor a number without a name can give a useful hash. The
    // empty table makes FindOr() log the error and return the first row of fixedVoices, which
    // therefore has to stay ZombieNormal.
    if (id == EAiId::None || !EnumOf<EAiId>().HasName(static_cast<int64_t>(id)))
        return FindOr<EAiId>({}, id, fixedVoices[0].sound);
    // The loop goes on after a match, but no voice in the table is itself listed as a kind, so an
    // id changes at most once. A new row whose voice is the kind of a later row would be replaced
    // again.
    for (auto [kind, voice] : sharedVoices)
        if (kind == id)
            id = voice;
    // Comes after the replacement, so that it covers borrowed voices too: ZombieJumper has become
    // ZombieNormal and gets 3710715590.
    if (auto* row = Find<EAiId>(fixedVoices, id))
        return row->sound;
    // The remaining enemies are found by name: ZombieWormPro has become ZombieWorm, and that name
    // is hashed. Renaming such an enumerator therefore changes its sound id, unless it gets a row
    // in fixedVoices.
    return static_cast<uint32_t>(Hash(EnumName(id)));
}
