#pragma once
#include "platform/scene/Component.h"

class Image;
class Sprite;

// In the first minutes of a new installation: offers a returning player to sign in and restore his progress.
class CUiPlayedBeforeGraphics final : public Component {
    DESCRIBED(CUiPlayedBeforeGraphics)

public:
    void button_Click();

protected:
    void OnStart() override;

private:
    // authored
    Ref<Sprite> googleLoginIcon;
    Ref<Sprite> appleLoginIcon;
    Ref<Image> icon;

    bool isProcessing = false;
};
