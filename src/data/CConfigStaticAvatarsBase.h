#pragma once
#include "data/ids/EAvatar.h"
#include "data/ids/EAvatarFrame.h"
#include <vector>

// The pictures and frames that a player can choose for himself.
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

    void AddAvatar(CAvatar pAvatar) { avatars.push_back(pAvatar); }
    void AddFrame(CAvatarFrame pFrame) { frames.push_back(pFrame); }

    std::vector<CAvatar> avatars;
    std::vector<CAvatarFrame> frames;
};
