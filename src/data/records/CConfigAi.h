#pragma once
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
enum class EChapterId : int32_t;
enum class EEnemyWeapon : int32_t;

// An AI character: enemy, boss or companion.
class CConfigAi : public Record {
    DESCRIBED(CConfigAi)

public:
    void OnBuild(BuildContext& context);
    std::vector<CConfigEnemyWeapon*> Carried() const; // also works during the content build

    EAiId id = {};
    EChapterId unlockChapter = {};
    bool castBlobShadow = true;
    bool isBoss = false;
    EEnemyMarkerType enemyMarker = EEnemyMarkerType::None;
    bool isFlyingUnit = false; // not slowed by sand
    bool isAlies = false;
    bool activateHealthbarAfterSpawn = true;
    bool resetOnPlayerDeath = true;
    bool doDissolveOnDie = true;
    float health = 0; // before the factors for chapter and round
    float collisionDamage = 0;
    float dodgeChance = 0;
    float hitForceMod = 1;
    std::vector<Ref<CConfigEnemyWeapon>> weapons; // no id twice
    std::string healtharLabelLangKey;
    EEnemyStateId initialState = EEnemyStateId::None;
    OrderedMap<EEnemyStateId, std::unique_ptr<Record>> states; // objects of type CAiStateBase, by slot
    SBundleLink agentTemplate;
    std::vector<CEnemiesToPreload> additionEnemiesToPreload;

private:
    std::vector<EEnemyWeapon> Used() const; // by the states, or listed in `extraWeapons`

    // authored: the ids of weapons that no state uses, and the weapons that only this character has
    std::vector<EEnemyWeapon> extraWeapons;
    std::vector<std::unique_ptr<CConfigEnemyWeapon>> ownWeapons;
};
