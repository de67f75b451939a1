#pragma once
#include "data/ids/EChampionId.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/bundles/SBundleLink.h"

class CCustomizedCharacterBuilder;
class CMenuCamera;
class CMenuCameraSettings;
class RenderTexture;
class TextureImage;

// Shows the player's hunter in the image beside it. He stands far away from everything else, in a hall of his own.
class CHeroRender final : public CExtendedBehaviour {
    DESCRIBED(CHeroRender)

public:
    void Init();
    void SetActive(bool state);                          // while a page shows him
    void SetChamp();                                     // after he was equipped anew
    void RenderChampWithDefaultEquip(EChampionId champ); // None: the player's own again
    CCustomizedCharacterBuilder& CharacterBuilder() const { return *characterBuilder; }

    // Another page may show the same picture, and takes it anew when it changes.
    RenderTexture* OutTexture() const;
    Listeners<> OnNewTexture;

private:
    // authored
    SBundleLink diorama;

    Ref<TextureImage> image;
    Ref<CMenuCameraSettings> cameraHolder;
    Ref<CMenuCamera> cam; // while he is seen
    Ref<CCustomizedCharacterBuilder> characterBuilder;
};
