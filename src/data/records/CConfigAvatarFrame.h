/*
 * Ties the id of an avatar's frame to the picture that shows it.
 */
#pragma once
#include "data/ids/EAvatarFrame.h"
#include "platform/content/Record.h"

class Sprite;

class CConfigAvatarFrame final : public Record {
    DESCRIBED(CConfigAvatarFrame)

public:
    EAvatarFrame Id = EAvatarFrame::None;
    Ref<Sprite> Graphics;
};
