#pragma once

// A page whose badges are counted from what the player owns.
class IPageWithMarkers {
public:
    virtual ~IPageWithMarkers() = default;
    virtual void RefreshMarkers() = 0;
};
