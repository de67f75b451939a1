#include "app/widgets/CUiButtonSound.h"
#include "services/CSoundEngine.h"

DESCRIBE(CUiButtonSound, CExtendedBehaviour)
END

void CUiButtonSound::OnClick(PointerEvent&) { CSoundEngine::PlaySound(2099555730, &GetObject()); }
