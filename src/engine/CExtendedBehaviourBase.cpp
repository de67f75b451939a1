/*
 * Records quitting in a static flag, so one component's call informs all.
 */
#include "engine/CExtendedBehaviourBase.h"

DESCRIBE(CExtendedBehaviourBase, Component)
END

void CExtendedBehaviourBase::OnQuit() { isQuiting = true; }
