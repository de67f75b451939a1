/*
 * Tells CanvasTree and VisibilityGroup when a group starts or stops hiding its content.
 * UpdateVisibility compares with wasHidden, the state last noted, so fading from 1 to 0.5 causes
 * no new walk; CanvasTree reads the alpha again at each paint.
 */
#include "platform/ui/CanvasGroup.h"
#include "platform/scene/Transform.h"
#include "platform/ui/CanvasTree.h"

DESCRIBE(CanvasGroup, Component)
    FIELDS(alpha, interactable, catchesPointer)
END

void CanvasGroup::SetAlpha(float newAlpha) {
    alpha = Clamp01(newAlpha);
    UpdateVisibility();
}
void CanvasGroup::SetCatchesPointer(bool on) {
    catchesPointer = on;
    UpdateVisibility();
}

void CanvasGroup::UpdateVisibility() {
    const bool before = std::exchange(wasHidden, IsHidden());
    if (wasHidden == before)
        return;
    VisibilityGroup::changes++;
    CanvasTree::MarkChanged();
}

bool CanvasGroup::AllowsPress(const Component& component) {
    for (const Transform* transform = &component.GetTransform(); transform; transform = transform->Parent())
        if (auto* group = transform->GetObject().Get<CanvasGroup>();
            group && group->IsEnabled() && !group->interactable)
            return false;
    return true;
}

void CanvasGroup::OnFields() { UpdateVisibility(); }
void CanvasGroup::OnEnable() {
    wasHidden = IsHidden(); // without a change to report: this is the authored state
    // Adds 1 if the group hides its content and 0 otherwise.
    VisibilityGroup::changes += wasHidden;
    CanvasTree::MarkChanged();
}
void CanvasGroup::OnDisable() {
    // Counts only if the group was hiding something, which now becomes visible again.
    VisibilityGroup::changes += IsHidden();
    CanvasTree::MarkChanged();
}
