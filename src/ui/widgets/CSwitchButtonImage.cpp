#include "ui/widgets/CSwitchButtonImage.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Image.h"

DESCRIBE(CSwitchButtonImage, CSwitchButtonBase)
    FIELDS(currentImage, sprites)
    ATTRIBUTES(NEEDED(currentImage))
END

void CSwitchButtonImage::OnCreate() {
    CSwitchButtonBase::OnCreate();
    optionsCount = static_cast<int>(sprites.size());
}

void CSwitchButtonImage::RefreshComponent() {
    currentImage->SetSprite(sprites[static_cast<size_t>(CurrentComponentIndex())].Get());
}
