#pragma once
#include "engine/CExtendedBehaviour.h"

// The place of the phone's status bar, should a phone ever want one shown.
class CIosStatusBar final : public CExtendedBehaviour {
    DESCRIBED(CIosStatusBar)
};
