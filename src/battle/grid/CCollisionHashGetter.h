#pragma once

// Numbers for colliders, none of them twice.
class CCollisionHashGetter {
public:
    static int Get() { return ++currentHash; }

private:
    static inline int currentHash = 9999;
};
