#pragma once
#include "platform/scene/Component.h"

// A lighter base of scene components, which only knows whether the game is quitting.
class CExtendedBehaviourBase : public Component {
    DESCRIBED(CExtendedBehaviourBase)

public:
    static bool IsQuiting() { return isQuiting; }

protected:
    void OnQuit() override;

private:
    friend class CSingletonBase; // begins anew for each test
    static inline bool isQuiting = false;
};
