#pragma once
#include "engine/CExtendedBehaviour.h"

class CExpBar;
class Image;
class Text;

// The player's name, avatar and level at the top of the map.
class CStatsBar final : public CExtendedBehaviour {
    DESCRIBED(CStatsBar)

public:
    void Init();
    CExpBar& ExpBar() const { return *expBar; }
    RectTransform& AvatarRect() const;

private:
    void SetName();
    void OpenProgress(); // the page of the player's own level rewards

    // authored
    Ref<Image> playerAvatarImage;
    Ref<Text> userName;
    Ref<CExpBar> expBar;
    Ref<Button> progressMenuButton, giftButton;
};
