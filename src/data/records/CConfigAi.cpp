/*
 * Checks an AI character during the content build and turns its authored row into the final
 * record. Used collects the ids of weapons that its states or extraWeapons name, and Carried
 * resolves them to weapon records. OnBuild then stores the result in weapons and empties the two
 * authored lists.
 */
#include "data/records/CConfigAi.h"
#include "data/CResourcesCategory.h"
#include "data/ids/EAiId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CompleteModel.h"
#include "data/records/IArmedState.h"
#include "engine/texts/TextTables.h"
#include "platform/content/BuildContext.h"
#include "platform/text/Format.h"
#include <algorithm>

DESCRIBE(CConfigAi, Record)
    FIELDS(id, unlockChapter, castBlobShadow, isBoss, enemyMarker, isFlyingUnit, isAlies, activateHealthbarAfterSpawn,
           resetOnPlayerDeath, doDissolveOnDie, health, collisionDamage, dodgeChance, hitForceMod, weapons,
           healtharLabelLangKey, initialState, states, agentTemplate, additionEnemiesToPreload, extraWeapons,
           ownWeapons)
END

static bool IsIn(const std::vector<CConfigEnemyWeapon*>& weapons, EEnemyWeapon id) {
    // Null entries are skipped because Carried searches its list before it removes them.
    return std::ranges::any_of(weapons, [id](const CConfigEnemyWeapon* one) { return one && one->id == id; });
}

void CConfigAi::OnBuild(BuildContext& context) {
    if (enemyMarker == EEnemyMarkerType::None)
        context.Error(Format("Enemy {0} has marker set to None", id), this);
    // Companions are exempt here, and from the checks of behaviour and template below.
    if (!isAlies && health <= 0)
        context.Error(Format("{0} needs a positive 'health'", id), this);
    // Enemies that appear in the tutorial have their model in its bundle.
    auto isInBundle = [&](EBundleId bundle) { return Content::Find(EnumName(bundle) + ":" + EnumName(id)) != nullptr; };
    EBundleId modelBundle = isInBundle(EBundleId::TutorialCore) ? EBundleId::TutorialCore : BundleOf(unlockChapter);
    if (!isBoss && !isAlies && states.IsEmpty())
        context.Error(Format("{0} has no behaviour: 'states' is missing in its row", id), this);
    // This must come before CompleteModel, which can publish a simple model under this very path.
    if (!isAlies && !isInBundle(modelBundle))
        context.Error(Format("{0} has no template in {1}/bundles/{2}", id, context.Folder(), modelBundle), this);
    if (!healtharLabelLangKey.empty() && !TextTables::Has(healtharLabelLangKey))
        context.Error("English has no text '" + healtharLabelLangKey + "'", this);
    CompleteModel(agentTemplate, isAlies ? EBundleId::Equpment : modelBundle, EnumName(id), EnumName(id), context);

    // Taken while ownWeapons still holds its objects; the plain pointers stay valid when ownership
    // moves on below.
    std::vector<CConfigEnemyWeapon*> carried = Carried();
    for (EEnemyWeapon used : Used())
        if (!IsIn(carried, used))
            context.Error(Format("{0} attacks with {1}, which has no row and is missing in 'ownWeapons'", id, used),
                          this);
    // From here on, weapons holds the authored, own and loaded ones together.
    weapons.assign(carried.begin(), carried.end());
    for (auto& own : ownWeapons) {
        // An own weapon gets a path below its character's, so two characters can each have one
        // with the same id.
        std::string path = context.PathOf(this) + "/" + EnumName(own->id);
        context.Publish(path, std::move(own));
    }
    // Both lists are now merged into weapons, and the pointers left in ownWeapons are empty.
    extraWeapons.clear();
    ownWeapons.clear();
}

std::vector<EEnemyWeapon> CConfigAi::Used() const {
    // The result can name an id twice, for instance when two states share a weapon.
    std::vector<EEnemyWeapon> used = extraWeapons;
    for (const auto& [slot, state] : states)
        if (const auto* armed = dynamic_cast<const IArmedState*>(state.get()))
            armed->AddWeapons(used);
    return used;
}

std::vector<CConfigEnemyWeapon*> CConfigAi::Carried() const {
    std::vector<CConfigEnemyWeapon*> carried;
    for (const Ref<CConfigEnemyWeapon>& weapon : weapons)
        carried.push_back(weapon.Get());
    for (const auto& own : ownWeapons)
        carried.push_back(own.get());
    const auto& rows = CResourcesCategory::Of(EResourcesCategory::EnemyWeapons).Db;
    // Own weapons were added first, so they take precedence over a row with the same id. An id
    // without a row is left out, which OnBuild reports.
    for (EEnemyWeapon id : Used())
        if (const std::string* row = rows.Find(static_cast<int>(id)); row && !IsIn(carried, id))
            carried.push_back(Content::Load<CConfigEnemyWeapon>(*row));
    std::erase(carried, nullptr);
    return carried;
}
