/*
 * Ties an avatar's id to the picture that shows it.
 */
#pragma once
#include "data/ids/EAvatar.h"
#include "platform/content/Record.h"

class Sprite;

class CConfigAvatar final : public Record {
    DESCRIBED(CConfigAvatar)

public:
    EAvatar Id = EAvatar::None;
    Ref<Sprite> Graphics;
};
