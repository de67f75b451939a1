#pragma once
#include "engine/CExtendedBehaviour.h"
#include <memory>

class BundleHost;
enum class EAiId : int32_t;

// Shows the boss introductions, one after the other.
class CIntroduction final : public CExtendedBehaviour {
    DESCRIBED(CIntroduction)

public:
    CIntroduction();
    ~CIntroduction() override;

protected:
    void OnStart() override { StartRoutine(Show()); }
    void OnDestroy() override;

private:
    Routine Show();

    std::vector<EAiId> bosses; // authored; empty: all bosses that have an AI

    std::unique_ptr<BundleHost> host;
};
