/*
 * Declares a boss state that nests its own states inside one AI state: levelState holds the phase,
 * attackState the step of the attack in progress. Each phase has its own authored list of patterns
 * and its own index into it. The attack methods come in groups for preparing, starting, updating
 * and firing, and they share fireTime, attackDuration and the flags, so only one attack can be in
 * progress at a time. Idle is the one successor it offers, and Leave() goes there.
 */
#pragma once
#include "ai/states/CEnemyStateWithTimer.h"
#include "engine/bundles/SBundleLink.h"

class CAgentEnemyHatter;
class CBossPattern;
class Clip;
// An enum declared with a fixed underlying type is complete, so it can be stored in a vector here
// without its definition. The type must stay the same as in the definition.
enum class EAiId : int32_t;
enum class EEnemyWeapon : int32_t;

// Six attacks in three phases. The phase changes when it has lost enough health: black with a damaging band and a cube,
// purple with tornadoes and its tongue, red with its eyes and dice. Each state run is one attack or one phase change.
class CEnemyStateBossHatter final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossHatter)

public:
    // Black, Purple and Red each pair with one of the three pattern enums that follow. Each of
    // those has two real attacks plus Random, which gives the six attacks.
    INNER_ENUM(EHatterLevelState, int32_t, None = 0, Black = 1, Purple = 2, Red = 3)
    INNER_ENUM(EHatterBlackPatternState, int32_t, ChessPattern = 0, RubiksCube = 1, Random = 2)
    INNER_ENUM(EHatterPurplePatternState, int32_t, Tornado = 0, Tongue = 1, Random = 2)
    INNER_ENUM(EHatterRedPatternState, int32_t, Eyes = 0, Dice = 1, Random = 2)
    INNER_ENUM(EHatterAttackState, int32_t, None = 0, ChessPatternPrepare = 1, ChessPatternAttack = 2,
               RubiksCubePrepare = 3, RubiksCubeAttack = 4, RubiksCubeThrow = 5, TornadoAttack = 6, TonguePrepare = 7,
               TongueAttack = 8, TongueRelease = 9, EyeAttack = 10, DicePrepare = 11, DiceAttack = 12,
               LevelPurpleSwitch = 20, LevelRedSwitch = 21)

    struct DiceSpawn {
        DESCRIBED(DiceSpawn)
        std::vector<EAiId> enemies; // one for each of the dice
    };

    CEnemyStateBossHatter();
    void Init(CAgentAi* newOwner) override;
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void Reset() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    size_t ShootPoints() const override { return 6; }

private:
    // These size tongueActivationDelays and DICE_SPAWNS below, so they must be declared before
    // those arrays.
    static constexpr int TONGUE_ATTACK_COUNT = 6, DICE_COUNT = 3;

    CAgentEnemyHatter& Hatter() const;
    void OnAgentAction(CAgentAction& action);
    void Begin(EHatterAttackState next, float duration, const char* anim);
    void PlayPart(int index, const char* anim) const;
    void Leave() { GoToState(EEnemyStateId::Idle); }
    Vec3 RandomTarget() const;

    // Phases
    bool StartLevelSwitch();
    // One method serves both phase changes; the flag tells LevelPurpleSwitch from LevelRedSwitch.
    void UpdateLevelSwitch(bool isPurple);
    void StartAttackOfLevel();

    // Attacks
    void PrepareChessPattern();
    void StartChessPattern();
    void UpdateChessPattern();
    void PrepareRubiksCube();
    void StartRubiksCube();
    void UpdateRubiksCube();
    void FireMortar();
    void UpdateRubiksCubeThrow();
    void ThrowCubes();
    void StartTornado();
    void UpdateTornado();
    void FireTornadoes();
    void PrepareTongue();
    void UpdateTonguePrepare();
    void UpdateTongue();
    void StartEyes();
    void UpdateEyes();
    void FireEyes();
    void OnEyeDestroy(Vec3 position) const;
    void PrepareDice();
    void UpdateDice();
    void SpawnDice();

    // authored
    std::vector<EHatterBlackPatternState> blackPatternStates;
    std::vector<EHatterPurplePatternState> purplePatternStates;
    std::vector<EHatterRedPatternState> redPatternStates;
    std::vector<SBundleLink> chessPatternTemplates;
    int rubiksCubesCount = 5;
    int tornadoCount = 8;
    float tornadoSpread = 5;
    float eyeSegmentAngle = 90;
    int eyesCount = 6; // projectiles from each eye that ends
    std::vector<DiceSpawn> diceSpawns;
    Ref<Clip> cameraAnimation;

    EHatterLevelState levelState = EHatterLevelState::None;
    EHatterAttackState attackState = EHatterAttackState::None;
    float fireTime = 0, attackDuration = 0; // state time
    bool attacked = false, eyeState = false, exploded = false;
    // Each phase keeps a separate index, so progress through one list doesn't move the place in
    // another.
    int32_t blackPatternIndex = 0, purplePatternIndex = 0, redPatternIndex = 0;
    size_t diceSpawnIndex = 0;
    int rubiksCubeIndex = 0;
    float rubiksCubeStateTime = 0; // since the last shell
    std::array<float, TONGUE_ATTACK_COUNT> tongueActivationDelays{};
    std::vector<Ref<CBossPattern>> chessPatterns;
    // Despite its capitals this is an ordinary member, separate for each state object and open to
    // change, with DICE_COUNT entries.
    std::array<Vec3, DICE_COUNT> DICE_SPAWNS;
};
