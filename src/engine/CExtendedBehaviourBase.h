#pragma once
#include "platform/scene/Component.h"

// A lighter base of scene components. It only knows whether the game is quitting.
class CExtendedBehaviourBase : public Component {
    DESCRIBED(CExtendedBehaviourBase)

public:
    static bool IsQuiting() { return isQuiting; }

protected:
    void OnQuit() override;

private:
    friend class CSingletonBase; // resets isQuiting for tests
    static inline bool isQuiting = false;
};
