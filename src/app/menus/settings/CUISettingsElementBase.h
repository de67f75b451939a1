#pragma once
#include "engine/CExtendedBehaviour.h"

// One setting on the sheet.
class CUISettingsElementBase : public CExtendedBehaviour {
    DESCRIBED(CUISettingsElementBase)

public:
    virtual void Init() {}
    virtual void Refresh() = 0; // shows the stored value, in the present language
};
