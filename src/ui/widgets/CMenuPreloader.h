#pragma once
#include "engine/CExtendedBehaviour.h"

// The turning sign of a menu that waits for its data.
class CMenuPreloader final : public CExtendedBehaviour {
    DESCRIBED(CMenuPreloader)

public:
    void SetActive(bool state);
    bool IsActive() const { return isActive; }

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    // authored; its own group begins hidden, those of hideOnActive shown
    Ref<Transform> loadBar;
    std::vector<Ref<CanvasGroup>> hideOnActive;

    Ref<CanvasGroup> mainCG;
    bool isActive = false;
};
