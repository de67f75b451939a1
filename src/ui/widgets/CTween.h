#pragma once
#include "platform/content/Record.h"
#include <functional>

class CTweener;
class SceneObject;

// An animation for UI elements. Each tweener plays its own copy.
class CTween : public Record {
    DESCRIBED(CTween)

public:
    virtual void Init(CTweener& owner);
    virtual void Tween(std::function<void()> newOnComplete);
    virtual void Complete();
    virtual void Stop() { isTweening = false; }
    virtual void Reset() {}

    bool IsTweening() const { return isTweening; }
    void SetIsTweening(bool state) { isTweening = state; }

protected:
    SceneObject& Target() const;

private:
    CTweener* tweener = nullptr; // the owner
    std::function<void()> onComplete;
    bool isTweening = false;
};
