/*
 * Puts an item's model on a private stage and shows it through a pooled camera. Init must run
 * first, since it builds the stage and finds the holder that Show uses. SetActive borrows the
 * camera while the menu is open and gives camera and model back when it closes; Show swaps the
 * model whenever another item is chosen.
 */
#include "menus/gear/CItemView.h"
#include "data/records/CConfigItemBase.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/main/CMainMenu.h"
#include "menus/models/CMenu3DModel.h"
#include "menus/models/CMenuCamera.h"
#include "menus/models/CMenuCameraPool.h"
#include "menus/models/CMenuCameraSettings.h"
#include "menus/models/CMenuModelManager.h"
#include "platform/scene/Transform.h"
#include "platform/ui/TextureImage.h"
#include "ui/widgets/CModelRotator.h"

DESCRIBE(CItemView, CExtendedBehaviour)
    FIELDS(stage, stagePosition)
    ATTRIBUTES(NEEDED(stage))
END

void CItemView::Init() {
    SceneObject* own = Instantiate(stage);
    own->GetTransform().SetPosition(stagePosition);
    cameraHolder = own->InChildren<CMenuCameraSettings>(true);
    holder = own->GetTransform().Find("Holder");
    // Show subtracts each item's offset from this fixed position, so offsets don't add up from one
    // item to the next.
    defaultHolderPosition = holder->Position();
    Get<CModelRotator>()->SetObjectToRotate(holder.Get());
}

void CItemView::Show(const CConfigItemBase& item) {
    if (HasModel() && shown == item.itemId)
        return; // already shown: keep its rotation
    ReturnModel();
    shown = item.itemId;
    CMenuModelManager* models = CMainMenu::Instance()->ModelManager();
    // Without a manager the model stays null, and the next Show for the same item tries again.
    model = models ? models->GetItem(item.itemId, EMenuModelCategory::ItemDetail) : nullptr;
    if (model)
        model->Set(*holder);
    holder->SetLocalRotation(Euler(0, 110, 0)); // its best side first
    holder->SetPosition(defaultHolderPosition - item.detailCameraOffset);
}

// A model counts as held only while it hangs under the holder. One that was moved elsewhere is
// neither kept by Show nor returned by ReturnModel.
bool CItemView::HasModel() const { return model && model->GetTransform().Parent() == holder.Get(); }

// Another menu may have taken the model meanwhile.
void CItemView::ReturnModel() {
    if (HasModel())
        model->ReturnToManager();
    model = nullptr;
}

void CItemView::SetActive(bool state) {
    // A repeated true changes nothing, so only one camera is borrowed at a time.
    if (state && !cam) {
        cam = &CMainMenu::Instance()->CameraPool()->GetCamera();
        cam->ShowIn(*Get<TextureImage>(), *cameraHolder);
        cam->OnNewTexture.Add(Bind(this, [this] { OnNewTexture(); }));
        Get<CModelRotator>()->Reset(CModelRotator::EControlAxis::None);
        OnNewTexture();
    } else if (!state) {
        if (cam)
            cam->ReturnToPool();
        cam = nullptr;
        ReturnModel();
    }
}

RenderTexture* CItemView::Texture() const { return cam ? cam->OutTexture() : nullptr; }
