/*
 * Registers the image type under its base, with no fields added.
 */
#include "app/widgets/CMultiImage.h"

DESCRIBE(CMultiImage, CMultiImageBase)
END
