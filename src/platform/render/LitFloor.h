#pragma once
#include "platform/maths/Maths.h"

class Camera;
class Object;
class RoomLightMap;

// A floor that receives light and shadows: a room, or an island of the chapter map.
class LitFloor {
public:
    virtual ~LitFloor();
    // The one that the camera looks at; null: none nearby.
    static const LitFloor* Of(const Camera& camera);

    virtual const Object& Self() const = 0;
    virtual Rect Area() const = 0; // world x and z
    virtual float Floor() const = 0;
    virtual Vec3 Ambient() const = 0;
    // whether the shadows that the battle draws itself apply here
    virtual bool TakesGameShadows() const { return true; }
    virtual void Illuminate(RoomLightMap& map) const = 0; // adds its own lights and shadows

protected:
    void Enter();
    void Leave();

private:
    template <class> friend class ActiveList;
    int activeIndex = -1;
};
