#pragma once
#include "app/bundles/IBundleHost.h"
#include "data/ids/EChapterId.h"
#include "engine/CExtendedBehaviour.h"
#include <memory>
#include <vector>

class BundleHost;
enum class EAiId : int32_t;

// A yard in which the enemies of a chapter come out of their posts, some of them at once, or the one that was wished
// for. Its door leads to those of the next.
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
    void TakeWish();
    void PutUpPosts();
    Routine Open();

    // authored
    int first = 0;         // how many kinds come at once
    int bodies = 4;        // of each kind
    Ref<SceneObject> post; // what each of them comes out of

    static inline EChapterId chapter = EChapterId::Chapter1; // outlives the yard
    EAiId only = {};                                         // none: all of them
    std::unique_ptr<BundleHost> host;
    bool isOpen = false;
};
