#pragma once
#include "engine/CExtendedBehaviour.h"

class CExpBar;
class Image;
class Text;

// The player's card at the top of the map.
class CStatsBar final : public CExtendedBehaviour {
    DESCRIBED(CStatsBar)

public:
    void Init();
    CExpBar& ExpBar() const { return *expBar; }
    RectTransform& AvatarRect() const;

private:
    void SetName();
    void OpenProgress(); // of the player himself

    // authored
    Ref<Image> playerAvatarImage;
    Ref<Text> userName;
    Ref<CExpBar> expBar;
    Ref<Button> progressMenuButton, giftButton;
};
