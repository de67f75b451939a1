#pragma once
#include "platform/core/OrderedMap.h"
#include "platform/scene/Component.h"
#include <string_view>

class Camera;
class Canvas;
class CFloatingTextPartBase;

// Shows short texts that fly up from points of the world, such as damage numbers. Each kind has a template and a pool.
class CFloatingTextControllerBase : public Component {
    DESCRIBED(CFloatingTextControllerBase)

public:
    virtual void Init();
    void AddText(int id, std::string_view text, Vec3 position);
    void ReturnPart(CFloatingTextPartBase& part);
    void DiscardAll();

    Camera& GetCamera() const { return *cam; }
    Canvas& GetCanvas() const { return *canvas; }

protected:
    void OnLateUpdate() override;

private:
    struct SKind {
        CFloatingTextPartBase* partTemplate = nullptr;
        std::vector<CFloatingTextPartBase*> running;
        std::vector<CFloatingTextPartBase*> free; // the first one is reused next
    };
    CFloatingTextPartBase& GetPart(int partId);
    void ReturnAt(SKind& kind, size_t index);

    // authored
    std::vector<Ref<CFloatingTextPartBase>> partTemplates;
    Ref<Camera> cam;

    Ref<Canvas> canvas;
    OrderedMap<int, SKind> kinds;
};
