/*
 * Prepares a room in which enemies can be spawned without a whole game around it. OnStart makes
 * the grid current and creates the bundle host, then Open loads the bundles, fills the enemy pools
 * and sets isOpen. Whoever wants to spawn must wait for IsOpen, since the pools are not ready
 * earlier.
 */
#include "tests/content/foes/CFoesYard.h"
#include "ai/CEnemyManager.h"
#include "app/bundles/CLoadingProgressData.h"
#include "battle/grid/CRoomGrid.h"
#include "data/CResources.h"
#include "data/ids/EBundleId.h"
#include "data/records/CConfigAi.h"
#include "pools/CPoolHolder.h"
#include "pools/CPoolIdEnemies.h"
#include "tests/app/bundles/BundleHost.h"

DESCRIBE(CFoesYard, CExtendedBehaviour)
    FIELDS(first)
END

CFoesYard::CFoesYard() = default;
// Defined here because the header only declares BundleHost, and unique_ptr needs the whole type to
// delete it.
CFoesYard::~CFoesYard() = default;

std::vector<EAiId> CFoesYard::Kinds() {
    std::vector<EAiId> kinds;
    for (EAiId id : EnumValues<EAiId>()) {
        const CConfigAi* config = id == EAiId::None ? nullptr : CResources::GetEnemyConfig(id);
        if (!config || config->isBoss || config->isAlies || config->states.IsEmpty())
            continue;
        // The laser sniper is taken whatever its chapter, but it too must have passed the test
        // above.
        if ((config->unlockChapter >= EChapterId::Chapter1 && config->unlockChapter <= EChapterId::Chapter4) ||
            id == EAiId::CutterSniperLaser)
            kinds.push_back(id);
    }
    return kinds;
}

std::vector<EAiId> CFoesYard::Bosses() {
    return {EAiId::BossPlant,  EAiId::BossZombieSlobber, EAiId::BossRat,
            EAiId::BossSniper, EAiId::BossPlantPro,      EAiId::BossLaser};
}

void CFoesYard::OnStart() {
    auto* grid = Get<CRoomGrid>();
    grid->Init();
    CRoomGrid::SetCurrent(grid);
    host = std::make_unique<BundleHost>(*Instantiate(Content::Load<CBundleManager>("app/bundles")));
    StartRoutine(Open());
}
void CFoesYard::OnDestroy() { host = nullptr; }

Routine CFoesYard::Open() {
    auto progress = std::make_shared<CLoadingProgressData>();
    std::vector<int> bundles{int(EBundleId::OrwynEngine),  int(EBundleId::TutorialCore), int(EBundleId::Chapter1Core),
                             int(EBundleId::Chapter2Core), int(EBundleId::Chapter3Core), int(EBundleId::Chapter4Core),
                             int(EBundleId::Chapter5Core), int(EBundleId::Chapter6Core)};
    // The bodies below come out of these bundles, so nothing is taken from them before the wait is
    // over.
    co_await host->GetBundleManager().HandleLoadBundles(progress, bundles);
    CPoolHolder* pools = CPoolHolder::Current();
    pools->Init();
    std::vector<CPoolIdBase*> bodies;
    std::vector<EAiId> all = Kinds();
    for (EAiId boss : Bosses())
        all.push_back(boss);
    for (EAiId id : all)
        if (auto* body =
                host->GetBundleManager().LoadItem<CPoolIdEnemies>(CResources::GetEnemyConfig(id)->agentTemplate)) {
            // The size is set before the pools are initialised with the body. A kind whose body
            // can't be loaded is left out.
            body->SetCustomPoolSize(4);
            bodies.push_back(body);
        }
    pools->enemies.Init(bodies);
    isOpen = true;
    // Rows of five, 4.5 apart, each row 5 further back: number 7 stands at x = -9 + 4.5 * 2 = 0
    // and z = 22 + 5 = 27.
    for (size_t i = 0; i < first.size(); i++)
        CEnemyManager::Current()->SpawnAi(
            first[i], {-9 + 4.5f * static_cast<float>(i % 5), 0, 22 + 5 * static_cast<float>(i / 5)},
            LookRotation({0, 0, -1}), 0);
}
