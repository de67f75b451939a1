#pragma once
#include "data/ids/EArenaEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "hud/DamageMeter.h"

class Text;

// Shows the hero's damage per second on the training ground.
class CUiTrainingGraphics final : public CExtendedBehaviour {
    DESCRIBED(CUiTrainingGraphics)

public:
    void Init(EArenaEvent event);
    void UpdateAverageDamage(int damage);

protected:
    void OnUpdate() override;

private:
    void Refresh();

    Ref<Text> damageText; // authored

    DamageMeter meter;
    int shown = -1;
};
