#pragma once

class Component;

// What can hide everything below it: a canvas that is off, a group that is away. What moves only for the eye rests
// behind it.
class VisibilityGroup {
public:
    virtual ~VisibilityGroup() = default;
    virtual bool HidesContent() const = 0;

    static bool Hides(const Component& component); // one above it: what hangs on its own object it may open itself
    // Rises whenever one was opened, shut or moved, so that nobody has to ask in each frame.
    static inline int changes = 0;
};
