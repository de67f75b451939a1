/*
 * Makes a final, registered type of CMultiImageBase and adds nothing.
 */
#pragma once
#include "ui/widgets/CMultiImageBase.h"

class CMultiImage final : public CMultiImageBase {
    DESCRIBED(CMultiImage)
};
