#pragma once
#include "engine/CExtendedBehaviour.h"

enum class EAiId : int32_t;

// Shows the poses of a few bosses side by side. A touch shows the next ones.
class CBossPoses final : public CExtendedBehaviour {
    DESCRIBED(CBossPoses)

protected:
    void OnStart() override { Show(); }
    void OnUpdate() override;

private:
    void Show();

    // authored
    std::vector<EAiId> bosses; // empty: all bosses that have an AI
    float pageTime = 0;        // seconds until the next ones appear automatically; 0: never

    size_t next = 0;
    float shownAt = 0;
};
