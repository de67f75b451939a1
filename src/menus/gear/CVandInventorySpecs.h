#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/animation/Tween.h"
#include "platform/maths/Maths.h"

class CPulsatingNumber;
class Text;

// What the hunter is worth in all that he wears. A gain or a loss flies off each total.
class CVandInventorySpecs final : public CExtendedBehaviour {
    DESCRIBED(CVandInventorySpecs)

public:
    void Init();
    void Refresh();           // from the account; the first two times at once
    void ResolveAnimations(); // counts to what has changed since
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
    int timesLoaded = 0; // from the third time on new totals wait until the page is opened
    std::vector<Tween> tweens;
};
