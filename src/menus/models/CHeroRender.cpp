/*
 * Connects three things: a scene with the champion, a camera borrowed from the pool and the image
 * beside this component. Init spawns the scene and must run before the rest, which uses the
 * builder without a check. SetActive borrows the camera and gives it back, while changes of
 * equipment go straight to the builder.
 */
#include "menus/models/CHeroRender.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "menus/main/CMainMenu.h"
#include "menus/models/CCustomizedCharacterBuilder.h"
#include "menus/models/CMenuCamera.h"
#include "menus/models/CMenuCameraPool.h"
#include "menus/models/CMenuCameraSettings.h"
#include "platform/render/Render.h"
#include "platform/scene/Transform.h"
#include "platform/ui/TextureImage.h"

DESCRIBE(CHeroRender, CExtendedBehaviour)
    FIELDS(diorama)
END

constexpr Vec3 dioramaPosition{300, 100, 0}; // out of reach of the islands' lights

void CHeroRender::Init() {
    if (characterBuilder) // several pages show him
        return;
    image = Get<TextureImage>();
    auto* scene = CBaseGame::Instance()->BundleManager()->Instantiate<SceneObject>(diorama);
    Require(scene, "The diorama of the champion is missing");
    scene->GetTransform().SetPosition(dioramaPosition);
    cameraHolder = scene->InChildren<CMenuCameraSettings>(true);
    characterBuilder = scene->InChildren<CCustomizedCharacterBuilder>(true);
    characterBuilder->Init();
    characterBuilder->OnCelebrate.Add(Bind(this, [this](float seconds) {
        // A celebration can be announced while no camera is borrowed.
        if (cam)
            cam->DrawEachFrame(seconds);
    }));
}

void CHeroRender::SetActive(bool state) {
    characterBuilder->SetActive(state);
    // The camera itself marks the active state, so a repeated call borrows no second one.
    if (state && !cam) {
        Render::SetPixelLights(1);
        cam = &CMainMenu::Instance()->CameraPool()->GetCamera();
        cam->ShowIn(*image, *cameraHolder);
        // ShowIn has already taken its textures before this listener exists, so the first one is
        // announced by hand below. The listener needs no removal, as ReturnToPool clears the list.
        cam->OnNewTexture.Add(Bind(this, [this] { OnNewTexture(); }));
        OnNewTexture();
    } else if (!state && cam) {
        Render::SetPixelLights(0);
        cam->ReturnToPool();
        cam = nullptr;
    }
}

void CHeroRender::SetChamp() { characterBuilder->AssembleByLoadout(); }

void CHeroRender::RenderChampWithDefaultEquip(EChampionId champ) { characterBuilder->DefaultEquipOverride(champ); }

RenderTexture* CHeroRender::OutTexture() const { return cam ? cam->OutTexture() : nullptr; }
