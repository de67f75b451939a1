#pragma once
#include "data/ids/EItemId.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

class CConfigItemBase;
class CMenu3DModel;
class CMenuCamera;
class CMenuCameraSettings;
class RenderTexture;

// Shows a thing in the image beside it, turning slowly and under the finger. It stands far away, on a stage of its own.
class CItemView final : public CExtendedBehaviour {
    DESCRIBED(CItemView)

public:
    void Init();
    void Show(const CConfigItemBase& item);
    void SetActive(bool state); // while its sheet is open. Closed, the model is given back

    RenderTexture* Picture() const; // another image may show it too
    Transform& Holder() const { return *holder; }
    Listeners<> OnNewPicture;

private:
    bool HasModel() const;
    void ReturnModel();

    // authored
    Ref<SceneObject> stage;
    Vec3 stagePlace;

    Ref<CMenuCameraSettings> cameraHolder;
    Ref<Transform> holder;
    Vec3 defaultHolderPosition;
    Ref<CMenuCamera> cam;
    Ref<CMenu3DModel> model;
    EItemId shown = EItemId::None;
};
