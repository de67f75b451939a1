#include "data/records/CConfigAi.h"
#include "data/CResourcesCategory.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/BareModel.h"
#include "data/records/IArmedState.h"
#include "engine/texts/TextTables.h"
#include "platform/content/BuildReport.h"
#include "platform/text/Format.h"
#include <algorithm>

DESCRIBE(CConfigAi, Record)
    FIELDS(id, unlockChapter, castBlobShadow, isBoss, enemyMarker, isFlyingUnit, isAlies, activateHealthbarAfterSpawn,
           resetOnPlayerDeath, doDissolveOnDie, health, collisionDamage, dodgeChance, hitForceMod, weapons,
           healtharLabelLangKey, initialState, states, agentTemplate, additionEnemiesToPreload, arms, ownArms)
END

static bool IsIn(const std::vector<CConfigEnemyWeapon*>& weapons, EEnemyWeapon id) {
    return std::ranges::any_of(weapons, [id](const CConfigEnemyWeapon* one) { return one && one->id == id; });
}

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

    std::vector<CConfigEnemyWeapon*> carried = Carried();
    for (EEnemyWeapon used : Used())
        if (used != EEnemyWeapon::None && !IsIn(carried, used))
            report.Error(Format("{0} attacks with {1}: it wants a row, or a place among his 'ownArms'", id, used),
                         this);
    weapons.assign(carried.begin(), carried.end());
    for (auto& own : ownArms) {
        std::string path = report.PathOf(this) + "/" + EnumName(own->id);
        report.Publish(path, std::move(own));
    }
    arms.clear();
    ownArms.clear();
}

std::vector<EEnemyWeapon> CConfigAi::Used() const {
    std::vector<EEnemyWeapon> used = arms;
    for (const auto& [slot, state] : states)
        if (const auto* armed = dynamic_cast<const IArmedState*>(state.get()))
            armed->AddWeapons(used);
    return used;
}

std::vector<CConfigEnemyWeapon*> CConfigAi::Carried() const {
    std::vector<CConfigEnemyWeapon*> carried;
    for (const Ref<CConfigEnemyWeapon>& weapon : weapons)
        carried.push_back(weapon.Get());
    for (const auto& own : ownArms)
        carried.push_back(own.get());
    const auto& rows = CResourcesCategory::Of(EResourcesCategory::EnemyWeapons).Db;
    for (EEnemyWeapon id : Used())
        if (const std::string* row = rows.Find(static_cast<int>(id)); row && !IsIn(carried, id))
            carried.push_back(Content::Load<CConfigEnemyWeapon>(*row));
    std::erase(carried, nullptr);
    return carried;
}
