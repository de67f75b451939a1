#pragma once
#include "app/IRunningBattle.h"
#include "platform/scene/Component.h"

class Text;

// The ads of the game: rewarded ones, and interstitials between two rooms or before a run.
class CAdsDemo final : public Component, public IRunningBattle {
    DESCRIBED(CAdsDemo)

public:
    void Watch();
    void PlayInterstitial(int source); // an EAdSources
    void NextRoom(int source);         // to the next room

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    int CurrentRound() const override { return round; }
    std::string DescribeEvent() const override { return ""; }
    std::string DescribeRoom() const override { return ""; }

    Ref<Text> state; // authored

    int round = 0;
    std::string answer = "nobody has asked yet";
};
