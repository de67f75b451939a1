/*
 * Drives a boss through three phases by health, each with two attacks of its own. A start of the
 * state either plays the switch to the next phase or begins one attack, and OnStateUpdate then
 * moves attackState from step to step. Begin opens each step and restarts stateTime, so durations
 * and fire times count from the step and not from the state. The flags attacked and exploded,
 * cleared before an attack, keep a shot or blast from repeating. OnStateEnd looks at the step that
 * was reached and hides what it had brought out, so a step that shows a part needs its case there.
 */
#include "ai/bosses/CEnemyStateBossHatter.h"
#include "agents/actions/CAgentActionDie.h"
#include "agents/actions/CAgentActionPlayAnimAtIndex.h"
#include "agents/actions/CAgentActionPlayParticle.h"
#include "ai/AiSounds.h"
#include "ai/CEnemyManager.h"
#include "ai/Shots.h"
#include "ai/bosses/AttackList.h"
#include "ai/bosses/BossFloor.h"
#include "ai/bosses/BossSummons.h"
#include "ai/bosses/CAgentEnemyHatter.h"
#include "ai/bosses/CBossPattern.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/CObjectLayer.h"
#include "battle/view/CCameraController.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "engine/CUtils.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Clip.h"
#include "platform/maths/Random.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateBossHatter::DiceSpawn)
    FIELDS(enemies)
END

DESCRIBE(CEnemyStateBossHatter, CEnemyStateWithTimer)
    FIELDS(blackPatternStates, purplePatternStates, redPatternStates, chessPatternTemplates, rubiksCubesCount,
           tornadoCount, tornadoSpread, eyeSegmentAngle, eyesCount, diceSpawns, cameraAnimation)
    ATTRIBUTES(NEEDED(chessPatternTemplates, diceSpawns))
END

constexpr uint32_t changes = 4219828283, laughs = 1963908122, tongueRolls = 349381043, eyesOpen = 449638104,
                   diceRattle = 4160228137;

// Durations in seconds
constexpr float HATTER_SWITCH_DURATION = 4.333f;
constexpr float CHESS_PATTERN_ATTACK_PREPARE_TIME = 1.667f;
// The blast at 1.18 must come before the throw ends at 1.3, since UpdateRubiksCubeThrow then
// leaves the state and the blast would be lost.
constexpr float RUBIKS_CUBE_ATTACK_PREPARE_TIME = 2, RUBIKS_CUBE_ATTACK_DURATION = 2.667f,
                RUBIKS_CUBE_MORTAR_DURATION = 1.65f, RUBIKS_CUBE_FALL_DURATION = 0.13f,
                RUBIKS_CUBE_THROW_DURATION = 1.3f, RUBIKS_CUBE_EXPLOSION_TIME = 1.18f;
constexpr float TORNADO_ATTACK_DURATION = 8, TORNADO_ATTACK_FIRE_TIME = 1.4f;
// The delays drawn in PrepareTongue reach 3 seconds and have to stay below the 10 of the attack,
// or a pimple would miss its turn.
constexpr float TONGUE_ATTACK_PREPARE_TIME = 1.833f, TONGUE_ROLL_TIME = 1.05f, TONGUE_ATTACK_DURATION = 10,
                TONGUE_RELEASE_DURATION = 2.333f;
// The eyes are out between 1.8 and 4.466, and the shot at 2.966 falls in that time.
constexpr float EYE_ATTACK_DURATION = 5.667f, EYE_ATTACK_FIRE_TIME = 2.966f, EYE_DESPAWN_TIME = 1.8f,
                EYE_SPAWN_TIME = 4.466f;
constexpr float DICE_ATTACK_PREPARE_TIME = 5.8f, DICE_EXPLOSION_TIME = 0.5f, DICE_ATTACK_FIRE_TIME = 0.767f,
                DICE_WAITING_TIME = 10, DICE_ENEMY_ACTIVATION_DELAY = 0.5f;

// PlayPart passes these values on as animator indices, so their order matters.
enum Part { Cube, Tongue, Dice }; // parts with an animator of their own

// --- Lifecycle -------------------------------------------------------------------------------------------------------

// The dice fall at fixed positions in its room.
CEnemyStateBossHatter::CEnemyStateBossHatter()
    : DICE_SPAWNS{Vec3{143.7f, 0, 217.3f}, Vec3{150.1f, 0, 218.2f}, Vec3{156.5f, 0, 211.4f}} {}

void CEnemyStateBossHatter::Init(CAgentAi* newOwner) {
    CEnemyStateWithTimer::Init(newOwner);
    levelState = EHatterLevelState::Black;
    // Links that yield no band are passed over, so the list can be shorter than the templates or
    // empty; StartChessPattern checks for that.
    for (const SBundleLink& link : chessPatternTemplates)
        if (auto* band =
                IBundleHost::Current().GetBundleManager().Instantiate<CBossPattern>(link, &owner->GetTransform()))
            chessPatterns.emplace_back(band);
    // Not tied to the state's start and end, because the boss can also die in another state.
    owner->AgentActionHandler.OnAgentAction.Add(Bind<&CEnemyStateBossHatter::OnAgentAction>(this));
}

CAgentEnemyHatter& CEnemyStateBossHatter::Hatter() const {
    auto* hatter = dynamic_cast<CAgentEnemyHatter*>(owner.Get());
    Require(hatter, "This state needs a CAgentEnemyHatter");
    return *hatter;
}

// The enemies that came out of its dice die with it.
void CEnemyStateBossHatter::OnAgentAction(CAgentAction& action) {
    // Reacts to a death only while its action is active; without a manager there is nobody to
    // kill.
    CEnemyManager* manager = CurrentBattle::Enemies();
    if (action.As<CAgentActionDie>() && action.IsActive() && manager)
        manager->InstaKill();
}

void CEnemyStateBossHatter::Reset() {
    CEnemyStateWithTimer::Reset();
    levelState = EHatterLevelState::Black;
}

// Hides the parts that are still out.
void CEnemyStateBossHatter::OnStateEnd() {
    CEnemyStateWithTimer::OnStateEnd();
    CAgentEnemyHatter& hatter = Hatter();
    // Takes the step and leaves None, so a second call would hide nothing twice. The steps not
    // listed have nothing to hide.
    switch (std::exchange(attackState, EHatterAttackState::None)) {
    case EHatterAttackState::ChessPatternAttack:
        return TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 0, false));
    case EHatterAttackState::RubiksCubePrepare:
    case EHatterAttackState::RubiksCubeAttack:
    case EHatterAttackState::RubiksCubeThrow:
        return hatter.OnRubiksCubeRelease();
    case EHatterAttackState::TonguePrepare:
    case EHatterAttackState::TongueAttack:
    case EHatterAttackState::TongueRelease:
        return hatter.OnTongueAttackRelease();
    case EHatterAttackState::EyeAttack:
        return hatter.OnEyesStateChange(true);
    case EHatterAttackState::DicePrepare:
    case EHatterAttackState::DiceAttack:
        return hatter.OnDiceRelease();
    case EHatterAttackState::LevelPurpleSwitch:
        // Jumps to the finished look first: levelState changed when the switch began, so an
        // interrupted one isn't played again and would stay half done.
        hatter.OnHatterPurpleUpdate(1);
        return hatter.OnHatterPurpleStop();
    case EHatterAttackState::LevelRedSwitch:
        hatter.OnHatterRedUpdate(1);
        return hatter.OnHatterRedStop();
    default:
        return;
    }
}

void CEnemyStateBossHatter::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.insert(weapons.end(), {EEnemyWeapon::BossHatterChessPattern, EEnemyWeapon::BossHatterRubiksCubeBalistic,
                                   EEnemyWeapon::BossHatterRubiksCubeMortar, EEnemyWeapon::BossHatterTornado,
                                   EEnemyWeapon::BossHatterTongue, EEnemyWeapon::BossHatterTongueCollision,
                                   EEnemyWeapon::BossHatterEyes, EEnemyWeapon::BossHatterEyesExploded});
}

// --- Phases ----------------------------------------------------------------------------------------------------------

void CEnemyStateBossHatter::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    // A switch takes the whole run of the state; the attacks of the new phase begin with the next
    // start.
    if (StartLevelSwitch())
        return;
    attacked = exploded = false;
    StartAttackOfLevel();
}

void CEnemyStateBossHatter::Begin(EHatterAttackState next, float duration, const char* anim) {
    // Each step counts from zero: the tongue takes 1.833, 10 and 2.333 seconds in three steps,
    // about 14.2 in all.
    stateTime = 0;
    attackState = next;
    attackDuration = duration;
    PlayAnim(anim, 0.5f);
}

void CEnemyStateBossHatter::PlayPart(int index, const char* anim) const {
    TriggerAction(CAgentActionPlayAnimAtIndex::Get(owner.Get(), index, anim, 0.1f, 0));
}

Vec3 CEnemyStateBossHatter::RandomTarget() const {
    return BossFloor::RandomPosition({.left = 4, .right = 4, .near = 4, .far = 4});
}

bool CEnemyStateBossHatter::StartLevelSwitch() {
    // Health is a share of 1. The phases come in order and one per start: a drop from 0.8 to 0.3
    // in the black phase gives the purple switch now and the red one at the next start.
    float health = owner->CurrentHealthPercentage();
    if (levelState == EHatterLevelState::Black && health < 0.7f) {
        levelState = EHatterLevelState::Purple;
        Begin(EHatterAttackState::LevelPurpleSwitch, HATTER_SWITCH_DURATION, "PurpleSwitch");
        Hatter().OnHatterPurpleStart();
        // The camera is optional; without it or the clip the switch goes on.
        CCameraController* camera = CGameController::IsNull() ? nullptr : Game().CameraController.Get();
        if (camera && cameraAnimation)
            camera->PlayAnimation(cameraAnimation.Get());
        PlaySound(changes);
        return true;
    }
    if (levelState == EHatterLevelState::Purple && health < 0.4f) {
        levelState = EHatterLevelState::Red;
        Begin(EHatterAttackState::LevelRedSwitch, HATTER_SWITCH_DURATION, "RedSwitch");
        Hatter().OnHatterRedStart();
        PlaySound(changes);
        PlaySound(laughs);
        return true;
    }
    return false;
}

void CEnemyStateBossHatter::UpdateLevelSwitch(bool isPurple) {
    // Grows from 0 to 1 over the switch, about 0.5 at 2.17 seconds; the limit holds it at 1 on the
    // last frame, which runs past the end.
    float part = std::min(stateTime / attackDuration, 1.0f);
    isPurple ? Hatter().OnHatterPurpleUpdate(part) : Hatter().OnHatterRedUpdate(part);
    if (stateTime > attackDuration)
        Leave(); // its hat keeps the new colour
}

void CEnemyStateBossHatter::StartAttackOfLevel() {
    auto roll = [] { return AttackList::Roll({0.5f}); };
    // Serves the lists of the three phases, taking the enum type from the list, and returns a
    // plain number: 0 picks the first attack of the phase, anything else the second. Each phase
    // has an index of its own.
    auto next = [&](const auto& list, int32_t& index) {
        using E = std::decay_t<decltype(list.front())>;
        return static_cast<int>(AttackList::Next(list, index, [&] { return static_cast<E>(roll()); }));
    };
    switch (levelState) {
    case EHatterLevelState::Black:
        return next(blackPatternStates, blackPatternIndex) == 0 ? PrepareChessPattern() : PrepareRubiksCube();
    case EHatterLevelState::Purple:
        return next(purplePatternStates, purplePatternIndex) == 0 ? StartTornado() : PrepareTongue();
    case EHatterLevelState::Red:
        return next(redPatternStates, redPatternIndex) == 0 ? StartEyes() : PrepareDice();
    case EHatterLevelState::None:
        break;
    }
    throw OutOfRange("levelState", "Unknown phase of the hatter");
}

void CEnemyStateBossHatter::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    auto wait = [this](void (CEnemyStateBossHatter::*then)()) {
        if (stateTime > attackDuration)
            (this->*then)();
    };
    switch (attackState) {
    case EHatterAttackState::ChessPatternPrepare:
        return wait(&CEnemyStateBossHatter::StartChessPattern);
    case EHatterAttackState::ChessPatternAttack:
        return UpdateChessPattern();
    case EHatterAttackState::RubiksCubePrepare:
        return wait(&CEnemyStateBossHatter::StartRubiksCube);
    case EHatterAttackState::RubiksCubeAttack:
        return UpdateRubiksCube();
    case EHatterAttackState::RubiksCubeThrow:
        return UpdateRubiksCubeThrow();
    case EHatterAttackState::TornadoAttack:
        return UpdateTornado();
    case EHatterAttackState::TonguePrepare:
        return UpdateTonguePrepare();
    case EHatterAttackState::TongueAttack:
        return UpdateTongue();
    case EHatterAttackState::TongueRelease:
        return wait(&CEnemyStateBossHatter::Leave);
    case EHatterAttackState::EyeAttack:
        return UpdateEyes();
    case EHatterAttackState::DicePrepare:
        if (stateTime > attackDuration) {
            Begin(EHatterAttackState::DiceAttack, DICE_WAITING_TIME, "DiceAttack");
            fireTime = DICE_ATTACK_FIRE_TIME;
        }
        return;
    case EHatterAttackState::DiceAttack:
        return UpdateDice();
    case EHatterAttackState::LevelPurpleSwitch:
        return UpdateLevelSwitch(true);
    case EHatterAttackState::LevelRedSwitch:
        return UpdateLevelSwitch(false);
    case EHatterAttackState::None:
        break;
    }
    // Also reached for None: an update needs a step that OnStateStart has begun.
    throw OutOfRange("attackState", "Unknown attack of the hatter");
}

// --- Black: damaging band --------------------------------------------------------------------------------------------

void CEnemyStateBossHatter::PrepareChessPattern() {
    Begin(EHatterAttackState::ChessPatternPrepare, CHESS_PATTERN_ATTACK_PREPARE_TIME, "ChessPatternStart");
    PlaySound(AiSounds::roar);
}

void CEnemyStateBossHatter::StartChessPattern() {
    Require(!chessPatterns.empty(), "The hatter has no damaging bands");
    CBossPattern& band = *chessPatterns[static_cast<size_t>(Random::Range(0, static_cast<int>(chessPatterns.size())))];
    Begin(EHatterAttackState::ChessPatternAttack, band.Duration(), "ChessPatternAttack");
    TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 0, true));
    // Without the weapon the band still runs, but with zero damage.
    auto* weapon = owner->GetWeapon<CConfigEnemyWeapon>(EEnemyWeapon::BossHatterChessPattern);
    auto [leftBottom, rightTop] = BossFloor::VisibleArea();
    band.Init(weapon ? weapon->damage : 0, leftBottom, rightTop, owner->Position() + Vec3{0, 0, 2});
}

void CEnemyStateBossHatter::UpdateChessPattern() {
    if (stateTime <= attackDuration)
        return;
    // The step stays ChessPatternAttack here, which tells OnStateEnd to stop the particle that
    // StartChessPattern began.
    PlayAnim("ChessPatternEnd", 0.5f);
    PlaySound(AiSounds::release);
    Leave();
}

// --- Black: cube -----------------------------------------------------------------------------------------------------

void CEnemyStateBossHatter::PrepareRubiksCube() {
    Begin(EHatterAttackState::RubiksCubePrepare, RUBIKS_CUBE_ATTACK_PREPARE_TIME, "RubiksCubeStart");
    PlaySound(AiSounds::windup);
    Hatter().OnRubiksCubeAttack();
    PlayPart(Cube, "RubiksCubeAnimation");
}

void CEnemyStateBossHatter::StartRubiksCube() {
    Begin(EHatterAttackState::RubiksCubeAttack, RUBIKS_CUBE_ATTACK_DURATION, "RubiksCubeAttack");
    rubiksCubeIndex = 0;
    fireTime = 0;
}

void CEnemyStateBossHatter::UpdateRubiksCube() {
    // Time since the last mortar, which FireMortar sets back to zero. It has to pass 0.13 seconds
    // before attacked is cleared, and the next one goes on the frame after. At 60 frames a second
    // that is one every 0.15 seconds, about eleven until 1.65.
    rubiksCubeStateTime += Time::Delta();
    if (stateTime > attackDuration)
        return Begin(EHatterAttackState::RubiksCubeThrow, RUBIKS_CUBE_THROW_DURATION, "RubiksCubeEnd");
    // No more are fired after 1.65 seconds, so the last ones have about a second to land before
    // the throw.
    if (stateTime < RUBIKS_CUBE_MORTAR_DURATION && !attacked)
        FireMortar();
    if (rubiksCubeStateTime > RUBIKS_CUBE_FALL_DURATION)
        attacked = false;
}

// Every third one falls on the hero.
void CEnemyStateBossHatter::FireMortar() {
    constexpr float high = 50;
    attacked = true;
    rubiksCubeStateTime = 0;
    rubiksCubeIndex++;
    // Counted up before the test, so the first two of an attack are random and the third, sixth
    // and ninth fall on the hero.
    Vec3 target = rubiksCubeIndex % 3 == 0 ? Player().CenterPoint() : RandomTarget();
    Fire({.weapon = EEnemyWeapon::BossHatterRubiksCubeMortar,
          .direction = {0, -1, 0},
          .origin = target + Vec3{0, high, 0},
          .delay = fireTime,
          .target = target,
          .sound = AiSounds::volley,
          .muzzle = true});
}

void CEnemyStateBossHatter::UpdateRubiksCubeThrow() {
    if (stateTime > attackDuration) {
        ThrowCubes();
        Leave();
    }
    if (exploded || stateTime <= RUBIKS_CUBE_EXPLOSION_TIME)
        return;
    exploded = true;
    auto* cube = owner->GetWeapon<CConfigEnemyWeapon>(EEnemyWeapon::BossHatterRubiksCubeMortar);
    Require(cube, "The hatter has no cube");
    // Hurts what the cube's own projectiles hurt, with twice their damage: 10 becomes 20.
    Shots::Explode(*owner, {.id = EExplosionId::RubiksCube,
                            .position = owner->GetRangedShootPointPosition(2),
                            .damage = 2 * cube->damage,
                            .radius = 6,
                            .force = 5,
                            .cameraShakeRadius = 2,
                            .cameraShakeForce = 2,
                            .cameraShakeDuration = 1.5f,
                            .hurts = cube->damageGeometryCollisionMask});
}

void CEnemyStateBossHatter::ThrowCubes() {
    attacked = true;
    // Also keeps the check after Leave in UpdateRubiksCubeThrow from setting off the blast when
    // one long frame has passed both 1.18 and 1.3.
    stateTime = 0;
    Vec3 origin = owner->GetRangedShootPointPosition(1);
    // Aims five units above the hero for a high start; the cubes share this direction and differ
    // in their random targets.
    Vec3 direction = Normalized(Player().CenterPoint() + Vec3{0, 5, 0} - origin);
    for (int i = 0; i < rubiksCubesCount; i++)
        Fire({.weapon = EEnemyWeapon::BossHatterRubiksCubeBalistic,
              .direction = direction,
              .origin = origin,
              .target = RandomTarget(),
              .sound = AiSounds::volley,
              .shootPoint = 2});
}

// --- Purple: tornadoes ----------------------------------------------------------------------------------------------

void CEnemyStateBossHatter::StartTornado() {
    Begin(EHatterAttackState::TornadoAttack, TORNADO_ATTACK_DURATION, "TornadoAttack");
    fireTime = TORNADO_ATTACK_FIRE_TIME;
    PlaySound(AiSounds::storm);
}

void CEnemyStateBossHatter::UpdateTornado() {
    if (stateTime > attackDuration)
        return Leave();
    if (!attacked && stateTime > fireTime)
        FireTornadoes();
}

void CEnemyStateBossHatter::FireTornadoes() {
    attacked = true;
    for (int i = 0; i < tornadoCount; i++) {
        Vec3 origin = RandomTarget();
        // Only x stays random: the tornadoes start in a line level with the shoot point.
        origin.z = owner->GetRangedShootPointPosition(3).z;
        // Points to negative z with a random lean; a spread of 0 sends them all straight.
        Vec3 offset = Vec3{0, 0, -1} + Random::InDisc() * tornadoSpread;
        Fire({.weapon = EEnemyWeapon::BossHatterTornado,
              .direction = Normalized(offset),
              .origin = origin,
              .target = origin + offset,
              .hiddenDistance = 2,
              .sound = AiSounds::heavyAttack,
              .shootPoint = 2});
    }
}

// --- Purple: tongue --------------------------------------------------------------------------------------------------

void CEnemyStateBossHatter::PrepareTongue() {
    Begin(EHatterAttackState::TonguePrepare, TONGUE_ATTACK_PREPARE_TIME, "TongueStart");
    fireTime = TONGUE_ROLL_TIME;
    PlaySound(tongueRolls);
    // Counted from the start of TongueAttack, not from here. At least 1, because UpdateTongue uses
    // 0 as the mark for a pimple that has had its turn.
    for (float& delay : tongueActivationDelays)
        delay = Random::Range(1.0f, 3.0f);
}

void CEnemyStateBossHatter::UpdateTonguePrepare() {
    if (stateTime > attackDuration) {
        attacked = false;
        return Begin(EHatterAttackState::TongueAttack, TONGUE_ATTACK_DURATION, "TongueAttack");
    }
    if (attacked || stateTime <= fireTime)
        return;
    attacked = true;
    Hatter().OnTongueAttackStart();
    PlayPart(Tongue, "TongueStartAnimation");
}

void CEnemyStateBossHatter::UpdateTongue() {
    for (int id = 0; id < TONGUE_ATTACK_COUNT; id++) {
        float& delay = tongueActivationDelays[static_cast<size_t>(id)];
        // A delay of 2.4 sets its pimple off on the first frame after 2.4 seconds and becomes 0,
        // so it is passed over from then on.
        if (delay == 0 || delay >= stateTime)
            continue;
        Hatter().OnPimpleAttack(id);
        delay = 0;
    }
    if (stateTime <= attackDuration)
        return;
    Begin(EHatterAttackState::TongueRelease, TONGUE_RELEASE_DURATION, "TongueEnd");
    PlayPart(Tongue, "TongueEndAnimation");
}

// --- Red: eyes -------------------------------------------------------------------------------------------------------

void CEnemyStateBossHatter::StartEyes() {
    Begin(EHatterAttackState::EyeAttack, EYE_ATTACK_DURATION, "EyeAttack");
    eyeState = true;
    fireTime = EYE_ATTACK_FIRE_TIME;
    PlaySound(eyesOpen);
}

void CEnemyStateBossHatter::UpdateEyes() {
    if (stateTime > attackDuration)
        return Leave();
    if (!attacked && stateTime > fireTime)
        FireEyes();
    // Equal values mean that a change is due, as eyeState is true while the eyes are in place.
    // After 1.8 seconds areOut turns true and matches, so false is reported; after 4.466 areOut is
    // false and matches again, so true is reported. In between they differ and nothing is sent.
    bool areOut = stateTime > EYE_DESPAWN_TIME && stateTime <= EYE_SPAWN_TIME;
    if (areOut != eyeState)
        return;
    eyeState = !areOut;
    Hatter().OnEyesStateChange(eyeState);
}

void CEnemyStateBossHatter::FireEyes() {
    attacked = true;
    for (int eye : {4, 5}) {
        Vec3 origin = owner->GetRangedShootPointPosition(eye);
        origin.y = 1;
        // Five parts along negative z to one sideways, about 11 degrees, with the two eyes leaning
        // to opposite sides.
        Vec3 direction = Normalized(Vec3{eye == 4 ? -1.0f : 1.0f, 0, -5});
        Fire({.weapon = EEnemyWeapon::BossHatterEyes,
              .direction = direction,
              .origin = origin,
              .target = origin + direction,
              .hiddenDistance = 2,
              .sound = AiSounds::eye,
              .shootPoint = 2,
              .onDestroy = Shots::Split(*owner, [this](Vec3 position, Vec3) { OnEyeDestroy(position); })});
    }
}

void CEnemyStateBossHatter::OnEyeDestroy(Vec3 position) const {
    Vec3 hero = Player().CenterPoint();
    Vec3 toHero = Normalized(CUtils::HorizontalVec3(hero - position));
    // Starts 0.2 units towards the hero and level with the target, so the fan opens flat over the
    // floor.
    Shots::Fan(*owner,
               {.weapon = EEnemyWeapon::BossHatterEyesExploded,
                .origin = Vec3{position.x, 1, position.z} + toHero * 0.2f,
                .target = {hero.x, 1, hero.z},
                .hiddenDistance = 2,
                .sound = AiSounds::eye},
               toHero, eyeSegmentAngle, eyesCount);
}

// --- Red: dice -------------------------------------------------------------------------------------------------------

// Skips the attack if there are too many enemies.
void CEnemyStateBossHatter::PrepareDice() {
    constexpr size_t crowd = 5;
    // Six or more enemies skip the attack; the check comes before Begin, so no dice are shown and
    // OnStateEnd has none to hide.
    if (CurrentBattle::Enemies()->enemies.size() > crowd)
        return Leave();
    Begin(EHatterAttackState::DicePrepare, DICE_ATTACK_PREPARE_TIME, "DiceStart");
    PlaySound(diceRattle);
    Hatter().OnDiceAttack();
    PlayPart(Dice, "DiceAnimation");
}

void CEnemyStateBossHatter::UpdateDice() {
    // Counts the enemies only after the dice have opened; before that a low number would end the
    // attack at once. If the enemies survive, the limit of 10 seconds ends it.
    if (attacked && (CurrentBattle::Enemies()->enemies.size() < 2 || stateTime > attackDuration)) {
        PlayAnim("DiceEnd", 0.5f);
        return Leave();
    }
    // The blasts at 0.5 seconds hit the places where the enemies appear at 0.767, and are set to
    // hurt the player alone.
    if (!exploded && stateTime > DICE_EXPLOSION_TIME) {
        exploded = true;
        for (Vec3 position : DICE_SPAWNS)
            Shots::Explode(
                *owner,
                {.id = EExplosionId::Dice, .position = position, .radius = 2, .hurts = CObjectLayerMask::Player()});
    }
    if (!attacked && stateTime > fireTime) {
        // OnStateEnd calls this again for the same attack, so a second release has to do no harm.
        Hatter().OnDiceRelease();
        SpawnDice();
    }
}

void CEnemyStateBossHatter::SpawnDice() {
    attacked = true;
    Require(!diceSpawns.empty(), "The hatter's dice contain no enemies");
    const std::vector<EAiId>& ids = diceSpawns[diceSpawnIndex].enemies;
    // Entry i goes to position i. A set needs at least three enemies, as at throws for a shorter
    // one; further entries are not used.
    for (size_t i = 0; i < DICE_SPAWNS.size(); i++)
        BossSummons::Spawn(ids.at(i), DICE_SPAWNS[i], BossSummons::RotationTo(DICE_SPAWNS[i], Player().Position()),
                           DICE_ENEMY_ACTIVATION_DELAY);
    // Kept across runs, so the sets take turns: with two sets 0, 1, 0.
    diceSpawnIndex = (diceSpawnIndex + 1) % diceSpawns.size();
}
