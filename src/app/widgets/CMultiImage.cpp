#include "app/widgets/CMultiImage.h"
#include "platform/interface/Image.h"
#include "platform/render/Material.h"
#include "platform/render/Sprite.h"

DESCRIBE(CMultiImage, CMultiImageBase)
END
