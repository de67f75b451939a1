#pragma once
#include "app/bundles/IBundleHost.h"
#include "data/ids/EChapterId.h"
#include "engine/CExtendedBehaviour.h"
#include <memory>
#include <vector>

class BundleHost;
enum class EAiId : int32_t;

// The enemies of a chapter, each kind at a post that spawns it; some start immediately, or only the requested kind. The
// door leads to the next chapter.
class CEnemiesDemo final : public CExtendedBehaviour {
    DESCRIBED(CEnemiesDemo)

public:
    CEnemiesDemo();
    ~CEnemiesDemo() override;
    static std::vector<EAiId> Kinds(); // of all chapters, without bosses
    static std::vector<EAiId> Bosses();
    static std::vector<int> BundlesOf(const std::vector<EAiId>& kinds);
    bool IsOpen() const { return isOpen; }

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void ReadArgument();
    void AddPosts();
    Routine Open();

    // authored
    int first = 0;         // number of kinds that are spawned at the start
    int bodies = 4;        // of each kind
    Ref<SceneObject> post; // template of CEnemyPost

    static inline EChapterId chapter = EChapterId::Chapter1; // kept when the scene restarts
    EAiId only = {};                                         // none: all kinds
    std::unique_ptr<BundleHost> host;
    bool isOpen = false;
};
