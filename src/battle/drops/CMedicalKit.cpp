/*
 * Adds a growing, spinning model to the drop that flies to the hero. PlaceAt sets up the flight in
 * the base class and starts the growth, and OnUpdate spins the model before the base class moves
 * the whole object.
 */
#include "battle/drops/CMedicalKit.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CMedicalKit, CFollowPlayerItem)
    FIELDS(medialKitHolder)
    ATTRIBUTES(NEEDED(medialKitHolder))
END

void CMedicalKit::PlaceAt(Vec3 position, std::function<void()> onComplete) {
    CFollowPlayerItem::PlaceAt(position, std::move(onComplete));
    // A kit from the pool still has the full size of its last use.
    medialKitHolder->SetLocalScale({0, 0, 0});
    StartRoutine(Grow());
}

Routine CMedicalKit::Grow() {
    for (float size = 0; size < 1;) {
        co_await NextFrame();
        // Grows to full size in a third of a second, well within the rest before the flight; the
        // clamp makes the last size exactly 1.
        size = Clamp01(size + 3 * Time::Delta());
        medialKitHolder->SetLocalScale({size, size, size});
    }
}

void CMedicalKit::OnUpdate() {
    medialKitHolder->Turn({0, 180 * Time::Delta(), 0});
    CFollowPlayerItem::OnUpdate();
}
