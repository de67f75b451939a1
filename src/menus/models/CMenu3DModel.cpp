/*
 * Places and scales a model that menus borrow in turn. Init or InitAs must run first to store the
 * scales and collect renderers and particles; Set then attaches the model to a holder, and
 * ReturnToManager hides it and restores its menu scale. Each scale is computed from the authored
 * one, so repeated calls do not add up.
 */
#include "menus/models/CMenu3DModel.h"
#include "menus/main/CMainMenu.h"
#include "menus/models/CMenuModelManager.h"
#include "platform/render/Figure.h"
#include "platform/render/Particles.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Transform.h"

DESCRIBE(CMenu3DModel, CExtendedBehaviour)
END

void CMenu3DModel::Init(float newMenuScale, float newCrateScale) {
    originalScale = GetTransform().LocalScale();
    menuScale = newMenuScale;
    crateScale = newCrateScale;
    Find();
}

// The scale comes from the original, because the copy's transform may already have been scaled for
// a menu or a crate.
void CMenu3DModel::InitAs(const CMenu3DModel& original) {
    originalScale = original.originalScale;
    menuScale = original.menuScale;
    crateScale = original.crateScale;
    Find();
}

void CMenu3DModel::Find() {
    GetObject().SetActive(false);
    for (Renderer* renderer : AllInChildren<Renderer>(true))
        renderers.emplace_back(renderer);
    for (Particles* particles : AllInChildren<Particles>(true))
        particleSystems.emplace_back(particles);
}

void CMenu3DModel::Set(Transform& parent) {
    GetTransform().SetParent(&parent, Keep::Local);
    // Only the rotation is set here; position and scale stay as SetMenuScale or SetCrateScale left
    // them.
    GetTransform().SetLocalRotation(Euler(0, turn, 0));
    GetObject().SetActive(true);
}

void CMenu3DModel::ReturnToManager() {
    CMenuModelManager* manager = CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->ModelManager();
    // Without a manager there is nowhere to return to, so the model stays where it is.
    if (!manager)
        return;
    GetTransform().SetParent(&manager->GetTransform(), Keep::Local);
    GetObject().SetActive(false);
    SetMenuScale();
}

void CMenu3DModel::SetMenuScale() {
    GetTransform().SetLocalPosition({});
    Scale(menuScale);
}

void CMenu3DModel::SetCrateScale(float size) {
    constexpr float middle = 1.15f;  // height of most models' centre
    constexpr float farthest = 2.6f; // from the axis; a longer gun would leave a narrow screen while it turns
    Vec3 axis;
    if (const auto* figure = InChildren<Figure>(true)) {
        const Bounds& bounds = figure->GetMesh()->bounds;
        // For half extents of 4 and 1 the limit is 2.6 / 4 = 0.65, so a size of 1 shrinks to 0.65.
        // At a half extent of 2 the limit is 1.3 and the size stays 1.
        size = std::min(size, farthest / std::max(bounds.Extent().x, bounds.Extent().z));
        // The offset of the mesh's centre from the axis, turned by the current rotation. Call Set
        // before this, or a later turn moves the centre off the axis again.
        axis = GetTransform().LocalRotation() * Vec3{bounds.Center().x, 0, bounds.Center().z} * (crateScale * size);
    }
    // Keeps the centre at its height: at size 0.5 and a crate scale of 1 it would sink to 0.575,
    // and the shift adds the other 0.575.
    GetTransform().SetLocalPosition(Vec3{0, middle * (1 - size), 0} - axis);
    Scale(crateScale * size);
}

void CMenu3DModel::Scale(float factor) { GetTransform().SetLocalScale(originalScale * factor); }

void CMenu3DModel::SetVisible(bool state) {
    for (const Ref<Renderer>& renderer : renderers)
        if (renderer)
            renderer->SetEnabled(state);
    for (const Ref<Particles>& particles : particleSystems)
        if (particles && state)
            particles->Play();
        else if (particles)
            particles->Stop(true, true);
}
