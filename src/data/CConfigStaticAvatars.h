/*
 * Has a constructor that fills the inherited avatar and frame lists.
 */
#pragma once
#include "data/CConfigStaticAvatarsBase.h"

class CConfigStaticAvatars final : public CConfigStaticAvatarsBase {
public:
    CConfigStaticAvatars();
};
