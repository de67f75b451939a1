/*
 * Searches the object for the components that the accessors in the header return. LookUp runs only
 * while the cached reference gives null; a hit is stored in that reference, and a miss is logged
 * and returns null, which callers must expect.
 */
#include "engine/CExtendedBehaviour.h"
#include "platform/animation/Animator.h"
#include "platform/core/Log.h"
#include "platform/scene/Transform.h"
#include "platform/ui/Button.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CExtendedBehaviour, Component)
END

Transform& CExtendedBehaviour::CachedRootTransform() const { return GetTransform().Root(); }

template <class T> T* CExtendedBehaviour::LookUp(Ref<T>& cached) const {
    if (T* found = Get<T>()) {
        cached = found;
        return found;
    }
    std::string object(Name()), type(TypeOf<T>().Name());
    // Only the wording of the message depends on the type; the result is null in each case.
    if constexpr (std::is_same_v<T, Canvas>)
        Log::Info("Na objektu '" + object + "' není poažadovaná komponenta '" + type + "'");
    else if constexpr (std::is_same_v<T, CanvasGroup>)
        Log::Info("Na objektu '" + object + "' není požadovaná komponenta '" + type + "'");
    else
        Log::Info("Na objektu " + object + " není poažadovaná komponenta " + type);
    return nullptr;
}
// The body of LookUp is visible only here, so each type that an accessor uses must be instantiated
// below. An accessor for a new type doesn't link without its own line.
template RectTransform* CExtendedBehaviour::LookUp(Ref<RectTransform>&) const;
template Canvas* CExtendedBehaviour::LookUp(Ref<Canvas>&) const;
template CanvasGroup* CExtendedBehaviour::LookUp(Ref<CanvasGroup>&) const;
template Animator* CExtendedBehaviour::LookUp(Ref<Animator>&) const;
template Button* CExtendedBehaviour::LookUp(Ref<Button>&) const;
template Image* CExtendedBehaviour::LookUp(Ref<Image>&) const;
