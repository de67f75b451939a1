/*
 * Switches a crate's listed objects off while it dissolves, and checks at build time that its
 * clips contain the events the opening waits for.
 */
#include "menus/crates/CCrateAnimations.h"
#include "platform/animation/Clip.h"
#include "platform/content/BuildContext.h"

DESCRIBE(CCrateAnimations, CExtendedBehaviour)
    FIELDS(fallAnimation, idleAnimation, openAnimation, disableOnDissolve)
END

void CCrateAnimations::Dissolve(bool state) {
    for (const Ref<SceneObject>& object : disableOnDissolve)
        if (object)
            object->SetActive(!state);
}

void CCrateAnimations::OnBuild(BuildContext& context) {
    auto expect = [&](const Ref<Clip>& clip, std::initializer_list<std::string_view> calls) {
        // A missing clip is reported once, and its events are not checked.
        if (!clip)
            return context.Error("A crate needs three clips", this);
        for (std::string_view call : calls)
            if (!Contains(clip->Events(), call, &ClipEvent::call))
                context.Error("The clip of a crate never calls " + std::string(call), this);
    };
    // The fall clip only has to exist; no event is expected from it.
    expect(fallAnimation, {});
    expect(idleAnimation, {"event_OnIdle"});
    expect(openAnimation, {"event_OnExplode", "event_OnNext"});
}
