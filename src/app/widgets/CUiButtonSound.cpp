/*
 * Plays the press sound on each click, with its own object as source.
 */
#include "app/widgets/CUiButtonSound.h"
#include "services/CSoundEngine.h"
#include "services/UiSounds.h"

DESCRIBE(CUiButtonSound, CExtendedBehaviour)
END

void CUiButtonSound::OnClick(PointerEvent&) { CSoundEngine::PlaySound(UiSounds::press, &GetObject()); }
