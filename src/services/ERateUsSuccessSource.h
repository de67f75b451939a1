#pragma once
#include "platform/core/Enum.h"

// Where the player was asked to rate the game.
ENUM(ERateUsSuccessSource, int32_t, None = 0, PopupAfterCrate = 1, TrayIconMainMenu = 2, SettingsMenuButton = 3)
