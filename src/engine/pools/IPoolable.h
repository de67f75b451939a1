#pragma once

// A component of a pooled object that receives the pool's events.
class IPoolable {
public:
    virtual ~IPoolable() = default;
    virtual void OnPoolInit() = 0; // once, when the copy is created
    virtual void OnReturnToPool() = 0;
    virtual void OnGetFromPool() = 0;
};
