#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

// Plays the first hour as a player who ignores instructions, while CBot plays the fights. Between them it presses and
// swipes anywhere, goes back, and only sometimes follows the tutorial. It is an error if the menu is locked for ten
// seconds. Ends when all tutorials are completed, also at the server.
class CNewPlayerBot final : public CExtendedBehaviour {
    DESCRIBED(CNewPlayerBot)

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    bool AnswerDialog();
    void UseMenu();
    void Tap(Vec2 position);
    void CheckBlocker();
    static void EquipWeapon();
    void AddLevel() const; // adds the level that the next tutorial requires
    void CompareWithServer();

    float blockedSince = 0;
    float nextAction = 0;
    bool isDown = false;
};
