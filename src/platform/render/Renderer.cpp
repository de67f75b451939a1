/*
 * Lists enabled renderers in RenderWorld and manages their materials, which are either shared or
 * copies owned by one renderer.
 */
#include "platform/render/Renderer.h"
#include "platform/render/RenderWorld.h"

DESCRIBE(Renderer, Component)
    FIELDS(materials, castsShadows, receivesShadows, lightmap)
END

Renderer::~Renderer() { RenderWorld::Renderers().Remove(*this); }

void Renderer::OnEnable() { RenderWorld::Renderers().Add(*this); }

void Renderer::OnDisable() { RenderWorld::Renderers().Remove(*this); }

void Renderer::SetMaterial(Material* material) { SetMaterials({&material, 1}); }

Material* Renderer::OwnMaterial() {
    Material* shared = GetMaterial();
    // If the first material is already our copy, it is returned as it is; other renderers never
    // see changes to it.
    for (auto& material : own)
        if (material.get() == shared)
            return shared;
    if (materials.empty())
        materials.emplace_back();
    own.emplace_back(shared ? shared->Copy() : new Material());
    materials[0] = own.back().get();
    return own.back().get();
}

std::vector<Material*> Renderer::Materials() const {
    std::vector<Material*> all;
    for (const Ref<Material>& material : materials)
        all.push_back(material.Get());
    return all;
}

void Renderer::SetMaterials(std::span<Material* const> newMaterials) {
    materials.assign(newMaterials.begin(), newMaterials.end());
    // Deletes copies missing from the new list, so pointers from an earlier OwnMaterial may end
    // here. Copies passed in again survive.
    std::erase_if(own,
                  [&](const std::unique_ptr<Material>& material) { return !Contains(newMaterials, material.get()); });
}
