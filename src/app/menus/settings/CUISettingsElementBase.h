#pragma once
#include "engine/CExtendedBehaviour.h"

// One setting in the settings menu.
class CUISettingsElementBase : public CExtendedBehaviour {
    DESCRIBED(CUISettingsElementBase)

public:
    virtual void Init() {}
    virtual void Refresh() = 0; // shows the stored value in the current language
};
