#pragma once

// A part of a pooled object that wants to hear about its lives.
class IPoolable {
public:
    virtual ~IPoolable() = default;
    virtual void OnPoolInit() = 0; // once, when the copy is made
    virtual void OnReturnToPool() = 0;
    virtual void OnGetFromPool() = 0;
};
