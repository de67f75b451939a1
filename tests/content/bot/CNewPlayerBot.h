#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

// The first hour of somebody who doesn't listen. A finger beside it fights for him; between the fights his thumb
// presses and swipes anywhere, goes back, and only now and then does what it is shown. Nobody may be kept from touching
// the menu for ten seconds. It is over when all lessons are learnt, and the server knows of it.
class CNewPlayerBot final : public CExtendedBehaviour {
    DESCRIBED(CNewPlayerBot)

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    bool AnswerQuestion();
    void Play();
    void Tap(Vec2 place);
    void Watch();
    void Grow() const; // a level for each lesson, so that nobody has to wait for it
    void CompareWithServer();

    float heldSince = 0;
    float nextDeed = 0;
    bool isDown = false;
};
