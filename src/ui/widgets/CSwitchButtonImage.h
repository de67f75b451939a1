#pragma once
#include "ui/widgets/CSwitchButtonBase.h"

class Image;
class Sprite;

// A selector whose options are images.
class CSwitchButtonImage final : public CSwitchButtonBase {
    DESCRIBED(CSwitchButtonImage)

protected:
    void OnCreate() override;
    void RefreshComponent() override;

private:
    // authored
    Ref<Image> currentImage;
    std::vector<Ref<Sprite>> sprites;
};
