#pragma once
#include "platform/scene/Component.h"

// Base of classes that download content groups.
class CContentGroupsManagerBase : public Component {
    DESCRIBED(CContentGroupsManagerBase)

public:
    static inline bool CanDownload = false;
    static inline int64_t BytesToDownload = 0;
    static inline std::function<void(Routine)> StartRoutineCallback;
};
