#pragma once

// A page that counts its badges from the player's account.
class IPageWithMarkers {
public:
    virtual ~IPageWithMarkers() = default;
    virtual void RefreshMarkers() = 0;
};
