/*
 * Loads the bundles and pools of the enemies, sets up the posts of the current chapter, spawns
 * some of its kinds and reloads the scene for the next chapter. OnStart settles the chapter first,
 * since the posts and the spawned kinds depend on it, and then starts Open, which does the loading
 * as a routine. isOpen is set once the pools are ready, and OnUpdate doesn't let the hero leave
 * before that. The chapter is static, so it outlives the objects of the scene.
 */
#include "tests/content/enemies/CEnemiesDemo.h"
#include "agents/CAgent.h"
#include "ai/CEnemyManager.h"
#include "app/bundles/CLoadingProgressData.h"
#include "battle/Battle.h"
#include "battle/grid/CRoomGrid.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/ids/EBundleId.h"
#include "data/records/CConfigAi.h"
#include "platform/scene/DemoArgument.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"
#include "pools/CPoolIdEnemies.h"
#include "tests/app/bundles/BundleHost.h"
#include "tests/content/enemies/CEnemyPost.h"

DESCRIBE(CEnemiesDemo, CExtendedBehaviour)
    FIELDS(first, bodies, post)
END

CEnemiesDemo::CEnemiesDemo() = default;
// Defined here, where BundleHost is a complete type: the header only declares it, and unique_ptr
// needs the full type to delete it.
CEnemiesDemo::~CEnemiesDemo() = default;

// Kinds and Bosses share this filter and can't overlap. Allies, kinds without states and those of
// the tutorial are in neither.
static std::vector<EAiId> KindsWithAi(bool isBoss) {
    std::vector<EAiId> kinds;
    for (EAiId id : EnumValues<EAiId>()) {
        const CConfigAi* config = id == EAiId::None ? nullptr : CResources::GetEnemyConfig(id);
        if (config && config->isBoss == isBoss && !config->isAlies && !config->states.IsEmpty() &&
            config->unlockChapter != EChapterId::Tutorial)
            kinds.push_back(id);
    }
    return kinds;
}
std::vector<EAiId> CEnemiesDemo::Kinds() { return KindsWithAi(false); }
std::vector<EAiId> CEnemiesDemo::Bosses() { return KindsWithAi(true); }

std::vector<int> CEnemiesDemo::BundlesOf(const std::vector<EAiId>& kinds) {
    std::vector<int> bundles{int(EBundleId::OrwynEngine)};
    // Lists a bundle once, even if several kinds share it. Each id must have a config, as those
    // from Kinds and Bosses do.
    for (EAiId id : kinds)
        if (int bundle = CResources::GetEnemyConfig(id)->agentTemplate.BundleId; !Contains(bundles, bundle))
            bundles.push_back(bundle);
    return bundles;
}

void CEnemiesDemo::AddPosts() {
    int number = 0;
    for (EAiId kind : Kinds()) {
        if (CResources::GetEnemyConfig(kind)->unlockChapter != chapter)
            continue;
        // Posts alternate between both sides, and each pair stands 4 further along z: number 0 is
        // at x -9.6, z 5, number 1 at x 9.6, z 5, and number 2 at x -9.6, z 9. Kinds of other
        // chapters don't raise the number, so they leave no gaps.
        float side = number % 2 ? 1.0f : -1.0f;
        SceneObject& one = *Instantiate(post.Get(), &GetTransform());
        one.GetTransform().SetPosition({9.6f * side, 0, 5 + 4 * static_cast<float>(number / 2)});
        one.GetTransform().SetForward({-side, 0, 0});
        one.Get<CEnemyPost>()->Show(kind);
        number++;
    }
}

void CEnemiesDemo::OnUpdate() {
    CAgent* hero = CurrentBattle::Hero();
    // The door is the area from z 39.5 on, at most 2 from the middle.
    if (!isOpen || !hero || hero->Position().z < 39.5f || std::abs(hero->Position().x) > 2)
        return;
    // After the last chapter, the first one follows.
    const auto* next = CConfigGameValues::chapters().GetNextChapter(chapter);
    chapter = next ? next->id : EChapterId::Chapter1;
    // Cleared so that further updates before the scene is replaced can't skip a chapter.
    isOpen = false;
    Scenes::Load("enemies");
}

void CEnemiesDemo::ReadArgument() {
    std::vector<std::string> names;
    for (EAiId kind : Kinds())
        names.push_back(EnumName(kind));
    // Without a valid choice this is None, which stands for all kinds. A chosen kind also sets the
    // chapter, or Open would filter it out.
    only = EnumFrom<EAiId>(DemoArgument::ChooseFrom(names)).value_or(EAiId::None);
    if (only != EAiId::None)
        chapter = CResources::GetEnemyConfig(only)->unlockChapter;
}

void CEnemiesDemo::OnStart() {
    ReadArgument();
    AddPosts();
    auto* grid = Get<CRoomGrid>();
    grid->Init();
    CurrentBattle::SetGrid(grid);
    host = std::make_unique<BundleHost>(*Instantiate(Content::Load<CBundleManager>("app/bundles")));
    StartRoutine(Open());
}
void CEnemiesDemo::OnDestroy() { host = nullptr; }

Routine CEnemiesDemo::Open() {
    auto progress = std::make_shared<CLoadingProgressData>();
    std::vector<int> bundles{int(EBundleId::OrwynEngine), int(EBundleId::TutorialCore)};
    for (EBundleId bundle : EnumValues<EBundleId>())
        if (EnumName(bundle).starts_with("Chapter"))
            bundles.push_back(int(bundle));
    co_await host->GetBundleManager().HandleLoadBundles(progress, bundles);
    std::vector<EAiId> all = Kinds();
    std::ranges::copy(Bosses(), std::back_inserter(all));
    co_await host->GetBundleManager().HandleLoadBundles(progress, BundlesOf(all));
    CPoolHolder* pools = CPoolHolder::Current();
    pools->Init();
    std::vector<CPoolIdBase*> templates;
    for (EAiId id : all)
        if (auto* body =
                host->GetBundleManager().LoadItem<CPoolIdEnemies>(CResources::GetEnemyConfig(id)->agentTemplate)) {
            // The pool size must be set on each template before the pools are initialised with
            // them below.
            body->SetCustomPoolSize(bodies);
            templates.push_back(body);
        }
    pools->enemies.Init(templates);
    isOpen = true;
    // The pools have been given bosses and other chapters, too; from here on, the list is cut down
    // to the kinds that start immediately.
    std::erase_if(all, [this](EAiId id) {
        const CConfigAi& kind = *CResources::GetEnemyConfig(id);
        return kind.isBoss || kind.unlockChapter != chapter || (only != EAiId::None && id != only);
    });
    all.resize(std::min(all.size(), static_cast<size_t>(first)));
    constexpr float apart = 5;
    // Centres the row: three kinds stand at x -5, 0 and 5, four at -7.5, -2.5, 2.5 and 7.5.
    float x = apart * (1 - static_cast<float>(all.size())) / 2;
    for (EAiId kind : all) {
        CurrentBattle::Enemies()->SpawnAi(kind, {x, 0, 30}, LookRotation({0, 0, -1}), 0);
        x += apart;
    }
}
