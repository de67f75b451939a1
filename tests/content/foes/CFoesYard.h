#pragma once
#include "app/bundles/IBundleHost.h"
#include "data/ids/EAiId.h"
#include "engine/CExtendedBehaviour.h"
#include <memory>
#include <vector>

class BundleHost;

// A yard in which every enemy of the first four chapters can come out of his post.
class CFoesYard final : public CExtendedBehaviour {
    DESCRIBED(CFoesYard)

public:
    CFoesYard();
    ~CFoesYard() override;
    static std::vector<EAiId> Kinds();  // of the first four chapters
    static std::vector<EAiId> Bosses(); // whose minds stand
    static std::vector<int> BundlesOf(const std::vector<EAiId>& kinds);
    bool IsOpen() const { return isOpen; }

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    Routine Open();

    std::vector<EAiId> first; // authored: who comes at once

    std::unique_ptr<BundleHost> host;
    bool isOpen = false;
};
