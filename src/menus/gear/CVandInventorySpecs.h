#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/animation/Tween.h"
#include "platform/maths/Maths.h"

class CPulsatingNumber;
class Text;

// Damage per second, health and power with all equipped items. Each change floats away from its total.
class CVandInventorySpecs final : public CExtendedBehaviour {
    DESCRIBED(CVandInventorySpecs)

public:
    void Init();
    void Refresh();           // from the account; shows the first two results immediately
    void ResolveAnimations(); // counts to the current totals
    void StopAnimations();

protected:
    void OnDestroy() override;

private:
    void ParticleOnChange(float diff, Text& label, const CPulsatingNumber& start);
    void ShowHelp();

    // authored
    Ref<CPulsatingNumber> damagePerSecText, maxHPText, powerText;
    Ref<Text> dpsParticle, HPParticle, powerParticle;
    Ref<Button> helpBtn;
    float particleStartOffset = 20, particleEndOffset = 80, particleDuration = 1;
    Color positiveParticle, negativeParticle;
    Ref<Transform> particleParent;

    float nextDPSValue = 0, nextHPValue = 0, nextPowerValue = 0;
    int timesLoaded = 0; // at most 2; from then on, new totals are shown only when the page opens
    std::vector<Tween> tweens;
};
