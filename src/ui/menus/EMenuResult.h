#pragma once
#include "platform/core/Enum.h"

// The result of a request to open or close a menu.
ENUM(EMenuResult, int32_t, None, Success, MenuAlreadyOpened, NoMenusToClose, AnotherMenuIsProcessing, Denied,
     MenuAlreadyOpening, MenuAlreadyInQueue, MenuAlreadyClosed, PopupClosed)
