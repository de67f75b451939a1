/*
 * Loads the bundles of the listed bosses, creates the showroom from its own bundle and then plays
 * the introductions in an endless loop. The routine waits for each callback before it starts the
 * next animation.
 */
#include "tests/content/bosses/CIntroduction.h"
#include "ai/bosses/CBossShowroomController.h"
#include "app/bundles/CLoadingProgressData.h"
#include "data/ids/EAiId.h"
#include "data/ids/EBundleId.h"
#include "tests/app/bundles/BundleHost.h"
#include "tests/content/enemies/CEnemiesDemo.h"

DESCRIBE(CIntroduction, CExtendedBehaviour)
    FIELDS(bosses)
END

CIntroduction::CIntroduction() = default;
// Defined here, where BundleHost is a complete type, as unique_ptr needs that to delete it.
CIntroduction::~CIntroduction() = default;
void CIntroduction::OnDestroy() { host = nullptr; }

Routine CIntroduction::Show() {
    host = std::make_unique<BundleHost>(*Instantiate(Content::Load<CBundleManager>("app/bundles")));
    auto progress = std::make_shared<CLoadingProgressData>();
    std::vector<EAiId> all = bosses.empty() ? CEnemiesDemo::Bosses() : bosses;
    std::vector<int> bundles = CEnemiesDemo::BundlesOf(all);
    co_await host->GetBundleManager().HandleLoadBundles(progress, bundles);
    SBundleLink link{int(EBundleId::OrwynEngine), {"BossShowroom"}};
    auto* showroom = host->GetBundleManager().Instantiate<CBossShowroomController>(link, nullptr);
    showroom->Init();
    for (size_t next = 0;; next = (next + 1) % all.size()) {
        bool isOver = false;
        std::vector<EAiId> ids{all[next]};
        // The callback writes to a local variable of this pass, so the pass must not end before
        // the call has come.
        showroom->PlayBossAnim(ids, [&isOver] { isOver = true; });
        while (!isOver)
            co_await NextFrame();
        co_await RealSeconds(0.2f);
    }
}
