#include "data/records/CConfigAi.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/BareModel.h"
#include "engine/texts/TextTables.h"
#include "platform/content/BuildReport.h"
#include "platform/text/Format.h"
#include <algorithm>
#include <set>

DESCRIBE(CConfigAi, Record)
    FIELDS(id, unlockChapter, castBlobShadow, isBoss, enemyMarker, isFlyingUnit, isAlies, activateHealthbarAfterSpawn,
           resetOnPlayerDeath, doDissolveOnDie, health, collisionDamage, dodgeChance, hitForceMod, weapons,
           healtharLabelLangKey, initialState, states, agentTemplate, additionEnemiesToPreload, arms, ownArms)
END

void CConfigAi::OnBuild(BuildReport& report) {
    if (enemyMarker == EEnemyMarkerType::None)
        report.Error(Format("Enemy {0} has marker set to None", id), this);
    // Whom one meets in the run that teaches has his body there.
    auto liesIn = [&](EBundleId bundle) { return Content::Find(EnumName(bundle) + ":" + EnumName(id)) != nullptr; };
    EBundleId home = liesIn(EBundleId::TutorialCore) ? EBundleId::TutorialCore : BundleOf(unlockChapter);
    if (!isBoss && !isAlies && states.IsEmpty())
        report.Error(Format("{0} has no mind: his row names no 'states'", id), this);
    if (!isAlies && !liesIn(home))
        report.Error(Format("{0} has no body in {1}/bundles/{2}", id, report.Folder(), home), this);
    if (!healtharLabelLangKey.empty() && !TextTables::Has(healtharLabelLangKey))
        report.Error("English has no text '" + healtharLabelLangKey + "'", this);
    CompleteModel(agentTemplate, isAlies ? EBundleId::Equpment : home, EnumName(id), EnumName(id), report);

    for (EEnemyWeapon arm : arms)
        weapons.push_back(Content::Load<CConfigEnemyWeapon>(
            CResources::GetResourcesPath(EResourcesCategory::EnemyWeapons, static_cast<int>(arm))));
    for (auto& own : ownArms) {
        weapons.push_back(own.get());
        std::string path = report.PathOf(this) + "/" + EnumName(own->id);
        report.Publish(path, std::move(own));
    }
    arms.clear();
    ownArms.clear();

    std::set<EEnemyWeapon> known;
    for (const Ref<CConfigEnemyWeapon>& weapon : weapons)
        if (!weapon || !known.insert(weapon->id).second)
            report.Error(Format("{0} wants each of his weapons once", id), this);
}

bool CConfigAi::Carries(EEnemyWeapon weapon) const {
    return std::ranges::any_of(Carried(), [weapon](const CConfigEnemyWeapon* one) { return one->id == weapon; });
}

std::vector<const CConfigEnemyWeapon*> CConfigAi::Carried() const {
    std::vector<const CConfigEnemyWeapon*> carried;
    for (const Ref<CConfigEnemyWeapon>& weapon : weapons)
        carried.push_back(weapon.Get());
    for (const auto& own : ownArms)
        carried.push_back(own.get());
    for (EEnemyWeapon arm : arms)
        carried.push_back(Content::Load<CConfigEnemyWeapon>(
            CResources::GetResourcesPath(EResourcesCategory::EnemyWeapons, static_cast<int>(arm))));
    std::erase(carried, nullptr);
    return carried;
}
