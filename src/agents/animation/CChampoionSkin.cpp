/*
 * Fills in the weapon and foot transforms of a champion's body from the joints of its figure when
 * it is created.
 */
#include "agents/animation/CChampoionSkin.h"
#include "platform/animation/Animator.h"
#include "platform/render/Figure.h"
#include "platform/scene/Transform.h"

DESCRIBE(CChampoionSkin, CExtendedBehaviour)
    FIELDS(weaponHolder, leftFeet, rightFeet, rend, anim)
END

void CChampoionSkin::OnCreate() {
    auto* figure = dynamic_cast<Figure*>(rend.Get());
    if (!figure)
        return;
    // Pointers to the fields let the loop write to them; authored transforms are kept.
    for (auto [target, joint] :
         {std::pair{&weaponHolder, "Gun"}, std::pair{&leftFeet, "FootL"}, std::pair{&rightFeet, "FootR"}})
        if (!*target)
            *target = figure->Joint(joint);
}
