/*
 * Passes attack events on to the boss's parts and drives the hat's colours through render-wide
 * keywords and values. Each colour change runs Start, Update, Stop: Start adds the next texture,
 * Update moves the transition and Stop drops the old texture. Purple has to come before red, as
 * red's Stop removes the texture that purple's Start added. DoSpawn puts everything back to the
 * beginning.
 */
#include "ai/bosses/CAgentEnemyHatter.h"
#include "ai/bosses/CBossHatterGraphics.h"
#include "ai/bosses/CBossHatterTongue.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Render.h"

DESCRIBE(CAgentEnemyHatter, CAgentEnemy)
    FIELDS(tongue, rubiksCube, dice, eyes)
    ATTRIBUTES(NEEDED(tongue, rubiksCube, dice))
END

constexpr const char *FIRST_TEXTURE = "_FIRST_TEX", *SECOND_TEXTURE = "_SECOND_TEX", *THIRD_TEXTURE = "_THIRD_TEX";
constexpr int FIRST_TRANSITION = Hash("_FirstTransition"), SECOND_TRANSITION = Hash("_SecondTransition");

void CAgentEnemyHatter::Init() {
    CAgentEnemy::Init();
    tongue->Init(*this);
    rubiksCube->Init();
    dice->Init();
    for (const Ref<CBossHatterGraphics>& eye : eyes)
        eye->Init();
    InitMaterial();
}

void CAgentEnemyHatter::DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) {
    CAgentEnemy::DoSpawn(newPosition, rotation, initialHealth);
    // These settings aren't stored in the boss, so whatever an earlier fight left behind, such as
    // a half-finished change, must be undone at each spawn.
    InitMaterial();
    tongue->OnEnemySpawn();
    OnRubiksCubeRelease();
    OnDiceRelease();
    OnEyesStateChange(true);
}

void CAgentEnemyHatter::InitMaterial() const {
    Render::SetKeyword(FIRST_TEXTURE, true);
    Render::SetKeyword(SECOND_TEXTURE, false);
    Render::SetKeyword(THIRD_TEXTURE, false);
    OnHatterPurpleUpdate(0);
    OnHatterRedUpdate(0);
}

// Both textures are on from here until Stop, so that there is something to blend between.
void CAgentEnemyHatter::OnHatterPurpleStart() const { Render::SetKeyword(SECOND_TEXTURE, true); }
void CAgentEnemyHatter::OnHatterPurpleUpdate(float value) const { Render::SetGlobal(FIRST_TRANSITION, value); }
void CAgentEnemyHatter::OnHatterPurpleStop() const { Render::SetKeyword(FIRST_TEXTURE, false); }
void CAgentEnemyHatter::OnHatterRedStart() const { Render::SetKeyword(THIRD_TEXTURE, true); }
void CAgentEnemyHatter::OnHatterRedUpdate(float value) const { Render::SetGlobal(SECOND_TRANSITION, value); }
void CAgentEnemyHatter::OnHatterRedStop() const { Render::SetKeyword(SECOND_TEXTURE, false); }

void CAgentEnemyHatter::OnTongueAttackStart() { tongue->OnTongueAttack(true); }
void CAgentEnemyHatter::OnTongueAttackRelease() { tongue->OnTongueAttack(false); }
// The id is an index into the tongue's pimples. They grow only while the tongue is out, so
// OnTongueAttackStart comes first.
void CAgentEnemyHatter::OnPimpleAttack(int id) { tongue->OnPimpleAttack(id); }
void CAgentEnemyHatter::OnDiceAttack() { dice->OnStateChange(true); }
void CAgentEnemyHatter::OnDiceRelease() { dice->OnStateChange(false); }
void CAgentEnemyHatter::OnRubiksCubeAttack() { rubiksCube->OnStateChange(true); }
void CAgentEnemyHatter::OnRubiksCubeRelease() { rubiksCube->OnStateChange(false); }
void CAgentEnemyHatter::OnEyesStateChange(bool active) {
    for (const Ref<CBossHatterGraphics>& eye : eyes)
        eye->OnStateChange(active);
}
