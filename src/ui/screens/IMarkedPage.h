#pragma once

// A page whose badges are counted from what the player owns.
class IMarkedPage {
public:
    virtual ~IMarkedPage() = default;
    virtual void RefreshMarkers() = 0;
};
