#pragma once
#include "platform/maths/Maths.h"

class Camera;
class Object;
class RoomLightMap;

// A floor on which lights and shadows fall: a room, or an island of the chapter map.
class LitPlace {
public:
    virtual ~LitPlace();
    // The one in which this camera looks; null without any near.
    static const LitPlace* Of(const Camera& camera);

    virtual const Object& Self() const = 0;
    virtual Rect Area() const = 0; // in the world's x and z
    virtual float Floor() const = 0;
    virtual Vec3 Ambient() const = 0;
    virtual bool TakesGameShadows() const { return true; } // those that the game draws for the room one plays in
    virtual void Illuminate(RoomLightMap& map) const = 0;  // its own lights and shadows

protected:
    void Enter();
    void Leave();

private:
    template <class> friend class ActiveList;
    int activeIndex = -1;
};
