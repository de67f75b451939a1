#pragma once
#include "engine/CExtendedBehaviour.h"
#include <memory>

class BundleHost;
enum class EAiId : int32_t;

// Shows one introduction after the other.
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

    std::vector<EAiId> bosses; // authored; none: all whose minds stand

    std::unique_ptr<BundleHost> host;
};
