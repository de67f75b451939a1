#pragma once
#include "engine/CExtendedBehaviour.h"

enum class EAiId : int32_t;

// Sets the poses of a few bosses side by side, and of the next ones at each touch.
class CBossPoses final : public CExtendedBehaviour {
    DESCRIBED(CBossPoses)

protected:
    void OnStart() override { Show(); }
    void OnUpdate() override;

private:
    void Show();

    // authored
    std::vector<EAiId> bosses; // none: all whose minds stand
    float pageTime = 0;        // seconds until the next ones come by themselves; 0: never

    size_t next = 0;
    float shownAt = 0;
};
