#pragma once
#include "data/ids/EChapterId.h"
#include "data/ids/EEnemyMarkerType.h"
#include "data/ids/EEnemyStateId.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "data/records/CEnemiesToPreload.h"
#include "engine/bundles/SBundleLink.h"
#include "platform/content/Record.h"
#include "platform/core/OrderedMap.h"
#include <memory>
#include <string>
#include <vector>

class BuildContext;
enum class EAiId : int32_t;
enum class EEnemyWeapon : int32_t;

// A fighter that thinks for himself: enemy, boss or companion.
class CConfigAi : public Record {
    DESCRIBED(CConfigAi)

public:
    void OnBuild(BuildContext& context);
    std::vector<CConfigEnemyWeapon*> Carried() const; // also while content is being built

    EAiId id = {};
    EChapterId unlockChapter = EChapterId::None;
    bool castBlobShadow = true;
    bool isBoss = false;
    EEnemyMarkerType enemyMarker = EEnemyMarkerType::None;
    bool isFlyingUnit = false; // sand doesn't slow it
    bool isAlies = false;
    bool activateHealthbarAfterSpawn = true;
    bool resetOnPlayerDeath = true;
    bool doDissolveOnDie = true;
    float health = 0; // before chapter and round
    float collisionDamage = 0;
    float dodgeChance = 0;
    float hitForceMod = 1;
    std::vector<Ref<CConfigEnemyWeapon>> weapons; // each id once
    std::string healtharLabelLangKey;
    EEnemyStateId initialState = EEnemyStateId::None;
    OrderedMap<EEnemyStateId, std::unique_ptr<Record>> states; // CAiStateBase, by the slot of his mind
    SBundleLink agentTemplate;
    std::vector<CEnemiesToPreload> additionEnemiesToPreload;

private:
    std::vector<EEnemyWeapon> Used() const; // by his states, and what stands in `extraWeapons`

    // authored: weapons that none of his states uses, by their ids, and those that nobody else has
    std::vector<EEnemyWeapon> extraWeapons;
    std::vector<std::unique_ptr<CConfigEnemyWeapon>> ownWeapons;
};
