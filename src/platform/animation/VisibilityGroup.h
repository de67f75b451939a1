#pragma once

class Component;

// A component that can hide everything below it. Looping animations sleep while they are hidden.
class VisibilityGroup {
public:
    virtual ~VisibilityGroup() = default;
    virtual bool HidesContent() const = 0;

    static bool Hides(const Component& component); // true if a group above the component's object hides it
    // Rises with each change of visibility, so that results can be cached.
    static inline int changes = 0;
};
