#pragma once
#include "platform/scene/Component.h"
#include <functional>
#include <map>
#include <memory>

class CTween;

// Plays tweens on its object, one at a time. With autoActive, the authored one starts when the object is enabled.
class CTweener final : public Component {
    DESCRIBED(CTweener)

public:
    CTweener();
    ~CTweener() override;

    void Tween(std::function<void()> onComplete = nullptr); // plays the authored one
    void Tween(const CTween* asset, std::function<void()> onComplete = nullptr);
    void Stop();
    void SetTweening(bool state); // starts or stops the authored one; does nothing if it already runs
    bool IsTweening() const;
    CTween* GetTweenInstance(const CTween& asset);
    SceneObject& Target() const { return GetObject(); }

protected:
    void OnEnable() override;
    void OnDisable() override { Stop(); }
    void OnDestroy() override { Stop(); }

private:
    // authored
    Ref<CTween> tween;
    bool autoActive = true;

    std::map<int, std::unique_ptr<CTween>> tweenInstanceDictionary; // by the id of the original
    CTween* actualTween = nullptr;                                  // current or last one
};
