#pragma once
#include "platform/render/Material.h"
#include "platform/render/Mesh.h"
#include "platform/scene/Component.h"

class DrawList;
class RoomLightMap;

// Base of components that cameras draw.
class Renderer : public Component {
    DESCRIBED(Renderer)

public:
    ~Renderer() override;

    Material* GetMaterial() const { return materials.empty() ? nullptr : materials[0].Get(); } // shared
    void SetMaterial(Material* material);
    Material* OwnMaterial(); // copied at the first call
    std::vector<Material*> Materials() const;
    void SetMaterials(std::span<Material* const> newMaterials);

    // For this renderer only; override the material's values.
    void SetValues(const ValueBlock& values) { block = values; }
    const ValueBlock& Values() const { return block; }

    bool CastsShadows() const { return castsShadows; }
    void SetCastsShadows(bool on) { castsShadows = on; }
    bool ReceivesShadows() const { return receivesShadows; }
    void SetReceivesShadows(bool on) { receivesShadows = on; }
    int Lightmap() const { return lightmap; } // -1: none
    void SetLightmap(int index) { lightmap = index; }

    // Adds what a camera draws. Called in each frame.
    virtual void Collect(DrawList& list) = 0;
    // Adds its soft shadow on the floor.
    virtual void CastShadow(RoomLightMap&) const {}

protected:
    void OnEnable() override;
    void OnDisable() override;

    // authored
    std::vector<Ref<Material>> materials;
    bool castsShadows = true, receivesShadows = true;
    int lightmap = -1;

    ValueBlock block;

private:
    template <class> friend class ActiveList;
    int activeIndex = -1;
    std::vector<std::unique_ptr<Material>> own;
};
