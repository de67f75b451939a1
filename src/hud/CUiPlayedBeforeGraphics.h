#pragma once
#include "platform/scene/Component.h"

class Image;
class Sprite;

// In the first minutes: offers somebody who has played before to sign in and go on from there.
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
