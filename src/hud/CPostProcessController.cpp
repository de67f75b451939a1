#include "hud/CPostProcessController.h"

DESCRIBE(CPostProcessController, CExtendedBehaviourBase)
END
void CPostProcessController::Init() {}
void CPostProcessController::SetActive(bool) {}
