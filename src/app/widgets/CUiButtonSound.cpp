#include "app/widgets/CUiButtonSound.h"
#include "services/CSoundEngine.h"
#include "services/InterfaceSounds.h"

DESCRIBE(CUiButtonSound, CExtendedBehaviour)
END

void CUiButtonSound::OnClick(PointerEvent&) { CSoundEngine::PlaySound(InterfaceSounds::press, &GetObject()); }
