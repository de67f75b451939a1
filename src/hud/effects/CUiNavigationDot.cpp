/*
 * Shows a dot near the hero in the direction of the move input and hides its canvas when there is
 * no input. The dot slides outwards from the hero's halo, and its offset is added to the hero's
 * screen position each frame.
 */
#include "hud/effects/CUiNavigationDot.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/input/CInput.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/Time.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CUiNavigationDot, CExtendedBehaviour)
    FIELDS(dot)
    ATTRIBUTES(NEEDED(dot))
END

constexpr float nearest = 30, farthest = 80; // distance from the centre of the hero's halo, in canvas units
constexpr Vec3 halo{0, 2.6f, 0};

void CUiNavigationDot::OnLateUpdate() {
    const CVirtualAxis* axis = CInput::GetAxis(EInputAxis::Move);
    Vec2 push = axis ? axis->RawValue() : Vec2{};
    Canvas* canvas = CachedCanvas();
    bool wasShowing = canvas->IsEnabled();
    canvas->SetEnabled(Length(push) > 0);
    CPlayer* player = Game().PlayerReference().Player.Get();
    if (!canvas->IsEnabled() || !player)
        return;
    // From canvas units to pixels: at a scale of 2, the dot moves from 60 to 160 pixels.
    Vec2 direction = Normalized(push) * canvas->ScaleFactor();
    // A new push starts close to the hero in its own direction; otherwise the dot would glide over
    // from where it was last shown.
    if (!wasShowing)
        currentPos = direction * nearest;
    currentPos = currentPos + (direction * farthest - currentPos) * Clamp01(10 * Time::Delta());
    Vec3 hero = CurrentBattle::OnScreen(player->GetTransform().Position() + halo);
    dot->SetPosition({hero.x + currentPos.x, hero.y + currentPos.y, 0});
}
