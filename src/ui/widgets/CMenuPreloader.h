#pragma once
#include "engine/CExtendedBehaviour.h"

// A rotating loading icon, shown while a menu waits for its data.
class CMenuPreloader final : public CExtendedBehaviour {
    DESCRIBED(CMenuPreloader)

public:
    void SetActive(bool state);
    bool IsActive() const { return isActive; }

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    // authored; initially its own group is hidden and those of hideOnActive are visible
    Ref<Transform> loadBar;
    std::vector<Ref<CanvasGroup>> hideOnActive;

    Ref<CanvasGroup> mainCG;
    bool isActive = false;
};
