#include "ui/widgets/CSwitchButtonImage.h"
#include "platform/interface/Image.h"
#include "platform/render/Sprite.h"

DESCRIBE(CSwitchButtonImage, CSwitchButtonBase)
    FIELDS(currentImage, sprites)
END

void CSwitchButtonImage::OnCreate() {
    CSwitchButtonBase::OnCreate();
    optionsCount = static_cast<int>(sprites.size());
}

void CSwitchButtonImage::RefreshComponent() {
    if (currentImage)
        currentImage->SetSprite(sprites[static_cast<size_t>(CurrentComponentIndex())].Get());
}
