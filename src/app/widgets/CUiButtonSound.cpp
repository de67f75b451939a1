#include "app/widgets/CUiButtonSound.h"
#include "services/CSoundEngine.h"

DESCRIBE(CUiButtonSound, CExtendedBehaviour)
END

constexpr uint32_t tapSound = 2099555730;

void CUiButtonSound::OnClick(PointerEvent&) { CSoundEngine::PlaySound(tapSound, &GetObject()); }
