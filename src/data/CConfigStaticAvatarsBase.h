/*
 * Keeps avatars and frames in two separate vectors, in the order in which AddAvatar and AddFrame
 * append them. Neither method checks whether an id is already there.
 */
#pragma once
#include "data/ids/EAvatar.h"
#include "data/ids/EAvatarFrame.h"
#include <vector>

// All avatars and their frames.
class CConfigStaticAvatarsBase {
public:
    struct CAvatar {
        EAvatar Id;
        bool IsPremium;
    };
    struct CAvatarFrame {
        EAvatarFrame Id;
        bool IsPremium;
    };

    void AddAvatar(CAvatar avatar) { avatars.push_back(avatar); }
    void AddFrame(CAvatarFrame frame) { frames.push_back(frame); }

    std::vector<CAvatar> avatars;
    std::vector<CAvatarFrame> frames;
};
