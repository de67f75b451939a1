/*
 * Fires a whole beam at once by running the kinetic movement in long steps within a single update,
 * then shows the path as lines that fade out. The launch only arms it; the first
 * UpdateProjectile() does the firing and sets the time of removal. Line objects move between a
 * free and a used list, and go back to the free one when the projectile returns to its pool.
 */
#include "agents/projectiles/CProjectilePlayerLaser.h"
#include "agents/CAgent.h"
#include "agents/player/CPlayerWeaponModel.h"
#include "agents/projectiles/LaserLine.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Line.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CProjectilePlayerLaser, CProjectileKinetic)
    FIELDS(line)
    ATTRIBUTES(NEEDED(line))
END

constexpr float staysFor = 0.2f;

void CProjectilePlayerLaser::OnPoolInit() {
    constexpr int linesFromTheStart = 3;
    CProjectileKinetic::OnPoolInit();
    // The authored line is only a template for copies and the source of their colour, so it stays
    // hidden itself.
    line->GetObject().SetActive(false);
    for (int i = 0; i < linesFromTheStart; i++)
        freeRenderers.push_back(Instantiate(line.Get(), line->GetTransform().Parent()));
}

void CProjectilePlayerLaser::OnReturnToPool() {
    CProjectileKinetic::OnReturnToPool();
    // The copies are kept for the next shot, so a reused projectile creates new ones only when a
    // beam needs more lines than it has.
    for (const Ref<Line>& used : usedRenderers) {
        used->GetObject().SetActive(false);
        freeRenderers.push_back(used);
    }
    usedRenderers.clear();
}

// Each line handed out is also noted in usedRenderers, which Fade() and OnReturnToPool() rely on.
Line* CProjectilePlayerLaser::GetRenderer() {
    Line* one = nullptr;
    if (freeRenderers.empty()) {
        one = Instantiate(line.Get(), line->GetTransform().Parent());
        one->GetTransform().SetLocalPosition({});
    } else {
        one = freeRenderers.back().Get();
        freeRenderers.pop_back();
    }
    usedRenderers.push_back(one);
    one->GetObject().SetActive(true);
    return one;
}

void CProjectilePlayerLaser::InitWithDir(const SShot& shot) {
    CProjectileKinetic::InitWithDir(shot);
    GetTransform().SetLocalScale({1, 1, 1});
    // False means that the beam is still to be fired.
    firstFrame = false;
}

bool CProjectilePlayerLaser::UpdateProjectile(float deltaTime, float time) {
    // Must come before the fade, which reads destroyTime: DoFire() is what sets it for certain.
    if (!firstFrame) {
        DoFire();
        firstFrame = true;
    }
    // The strength falls evenly from 1 to 0: with 0.1 seconds left it is 0.5.
    Fade(Clamp01((*destroyTime - time) / staysFor));
    return CProjectileKinetic::UpdateProjectile(deltaTime, time);
}

void CProjectilePlayerLaser::Fade(float strength) {
    for (const Ref<Line>& piece : usedRenderers) {
        // Starts from the template's colour each time; scaling the piece's own colour would
        // multiply the fades of all frames.
        Color color = line->GetColor();
        color.a *= strength;
        piece->SetColor(color);
    }
}

// The beam is calculated from the middle of the hero. If it leaves in the direction of his weapon, it is drawn from the
// muzzle, so that it isn't visible beside the weapon.
Vec3 CProjectilePlayerLaser::VisibleStart(Vec3 from, Vec3 to) const {
    constexpr float closest = 1; // distance between muzzle and beam
    const auto* weapon = Owner() ? Owner()->InChildren<CPlayerWeaponModel>() : nullptr;
    if (!weapon || !weapon->Muzzle())
        return from;
    const Vec3 muzzle = weapon->Muzzle()->Position(), direction = Normalized(to - from);
    // How far along the beam the muzzle lies. A muzzle 0.8 ahead and 0.5 aside is used as the
    // start; one behind the origin, past the first piece's end or 1 or more aside is not.
    const float ahead = Dot(muzzle - from, direction);
    const bool isOnBeam =
        ahead > 0 && ahead < Distance(from, to) && Distance(muzzle, from + direction * ahead) < closest;
    return isOnBeam ? muzzle : from;
}

void CProjectilePlayerLaser::DoFire() {
    constexpr int maxPieces = 10;
    constexpr float longestPiece = 100;
    positions.clear();
    float now = Time::SinceLevelLoad();
    // At least one piece, so that the beam is visible even if it hits at the muzzle.
    for (int i = 0; i < maxPieces; i++) {
        Vec3 from = CurrentPosition();
        // A move ends early at a contact. If the shot pierces, ricochets or bounces there,
        // destroyTime stays empty and the next piece starts from that point in the current
        // direction. The limit of pieces ends a beam that nothing stops.
        DoMove(from, from + Direction() * longestPiece, now);
        positions.push_back(from);
        positions.push_back(CurrentPosition());
        if (destroyTime)
            break;
    }
    // Only the drawing is moved, after the hits are settled. The loop has run at least once, so
    // both positions exist.
    positions[0] = VisibleStart(positions[0], positions[1]);
    // Each piece added its start and its end, so two pieces give a, b, b, c and three lines, the
    // middle one without length.
    for (size_t i = 1; i < positions.size(); i++)
        if (Line* piece = GetRenderer()) {
            piece->SetEnabled(true);
            LaserLine::Draw(*piece, positions[i - 1], positions[i]);
        }
    // Replaces the time a hit may have set, so the beam fades for the same 0.2 seconds whatever
    // destroyDelay is, and also ends if nothing stopped it.
    SetDestroyTime(now + staysFor);
}
