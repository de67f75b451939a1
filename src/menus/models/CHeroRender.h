#pragma once
#include "data/ids/EChampionId.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/bundles/SBundleLink.h"

class CCustomizedCharacterBuilder;
class CMenuCamera;
class CMenuCameraSettings;
class RenderTexture;
class TextureImage;

// Renders the player's champion into the image beside it. He stands in a scene of his own.
class CHeroRender final : public CExtendedBehaviour {
    DESCRIBED(CHeroRender)

public:
    void Init();
    void SetActive(bool state);                          // while a page shows the champion
    void SetChamp();                                     // after his equipment changed
    void RenderChampWithDefaultEquip(EChampionId champ); // None: the player's champion again
    CCustomizedCharacterBuilder& CharacterBuilder() const { return *characterBuilder; }

    // For pages that show the same texture. It is replaced when its size changes.
    RenderTexture* OutTexture() const;
    Listeners<> OnNewTexture;

private:
    // authored
    SBundleLink diorama;

    Ref<TextureImage> image;
    Ref<CMenuCameraSettings> cameraHolder;
    Ref<CMenuCamera> cam; // null while inactive
    Ref<CCustomizedCharacterBuilder> characterBuilder;
};
