#include "ui/widgets/CSwitchButtonImage.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/interface/Image.h"
#include "platform/render/Sprite.h"

DESCRIBE(CSwitchButtonImage, CSwitchButtonBase)
    FIELDS(currentImage, sprites)
    MARKS(NEEDED(currentImage))
END

void CSwitchButtonImage::OnCreate() {
    CSwitchButtonBase::OnCreate();
    optionsCount = static_cast<int>(sprites.size());
}

void CSwitchButtonImage::RefreshComponent() {
    currentImage->SetSprite(sprites[static_cast<size_t>(CurrentComponentIndex())].Get());
}
