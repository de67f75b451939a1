#include "platform/ui/CanvasGroup.h"
#include "platform/scene/Transform.h"
#include "platform/ui/CanvasTree.h"

DESCRIBE(CanvasGroup, Component)
    FIELDS(alpha, interactable, catchesPointer)
END

void CanvasGroup::SetAlpha(float newAlpha) {
    alpha = Clamp01(newAlpha);
    Report();
}
void CanvasGroup::SetCatchesPointer(bool on) {
    catchesPointer = on;
    Report();
}

void CanvasGroup::Report() {
    const bool before = std::exchange(wasAway, IsAway());
    if (wasAway == before)
        return;
    VisibilityGroup::changes++;
    CanvasTree::MarkChanged();
}

bool CanvasGroup::AllowsPress(const Component& component) {
    for (const Transform* place = &component.GetTransform(); place; place = place->Parent())
        if (auto* group = place->GetObject().Get<CanvasGroup>(); group && group->IsEnabled() && !group->interactable)
            return false;
    return true;
}

void CanvasGroup::OnFields() { Report(); }
void CanvasGroup::OnEnable() {
    wasAway = IsAway(); // as its author left it
    VisibilityGroup::changes += wasAway;
    CanvasTree::MarkChanged();
}
void CanvasGroup::OnDisable() {
    VisibilityGroup::changes += IsAway();
    CanvasTree::MarkChanged();
}
