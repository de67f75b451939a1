#pragma once
#include "engine/CExtendedBehaviour.h"

class Clip;
class ClipPlayer;
class Figure;

// Aura shown while the hero is immortal. Its end clip warns that this is about to end.
class CPlayerImmortalityGrpahics final : public CExtendedBehaviour {
    DESCRIBED(CPlayerImmortalityGrpahics)

public:
    void Init();
    void SetActive(bool state);
    void SetWillDeactivate();

protected:
    void OnLateUpdate() override;
    void OnDisable() override;

private:
    void Play(Clip* clip);
    void DrawOutline(float strength);

    // authored
    Ref<ClipPlayer> anim;
    Ref<Clip> startClip, idleClip, endClip;
    Color outline = Color::white;
    float shown = 0; // strength of the outline, animated by the clips

    bool isActive = false;
    Ref<Figure> body;
};
