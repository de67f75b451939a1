/*
 * A menu manager that takes its behaviour from CMenuManagerBase.
 */
#pragma once
#include "ui/menus/CMenuManagerBase.h"

class CGalleryManager final : public CMenuManagerBase {
    DESCRIBED(CGalleryManager)
};
