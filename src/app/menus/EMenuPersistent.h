#pragma once
#include "platform/core/Enum.h"

// Menus that are available in all scenes.
ENUM(EMenuPersistent, int32_t, None = 0, Settings = 1, Dialog = 2, SettingsLanguageBar = 3, MaintenanceDialog = 4,
     ChangeName = 5, PrivacyPolicy = 6)
