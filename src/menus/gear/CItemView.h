#pragma once
#include "data/ids/EItemId.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

class CConfigItemBase;
class CMenu3DModel;
class CMenuCamera;
class CMenuCameraSettings;
class RenderTexture;

// Shows a rotating model of an item in the image beside it; dragging turns it. The model stands on a stage of its own,
// far outside the menu.
class CItemView final : public CExtendedBehaviour {
    DESCRIBED(CItemView)

public:
    void Init();
    void Show(const CConfigItemBase& item);
    void SetActive(bool state); // true while its menu is open; false returns the model to its manager

    RenderTexture* Texture() const; // other images may show it too
    Transform& Holder() const { return *holder; }
    Listeners<> OnNewTexture;

private:
    bool HasModel() const;
    void ReturnModel();

    // authored
    Ref<SceneObject> stage;
    Vec3 stagePosition;

    Ref<CMenuCameraSettings> cameraHolder;
    Ref<Transform> holder;
    Vec3 defaultHolderPosition;
    Ref<CMenuCamera> cam;
    Ref<CMenu3DModel> model;
    EItemId shown = EItemId::None;
};
