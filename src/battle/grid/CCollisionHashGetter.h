#pragma once

// Unique numbers for colliders.
class CCollisionHashGetter {
public:
    static int Get() { return ++currentHash; }

private:
    static inline int currentHash = 9999;
};
