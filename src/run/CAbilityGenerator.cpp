/*
 * Draws the abilities offered to the player, at random but weighted by priority. Init has to come
 * first: it keeps a pointer to the run's player info, which must outlive the use of the generator,
 * and collects the abilities that don't suit the run. A draw adds those to the exclusions, filters
 * the configured abilities by source, chapter and count, gives each a weight and picks without
 * repeats. The rejected set stays as Init left it, while the counts and levels are read from the
 * run at each draw.
 */
#include "run/CAbilityGenerator.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EItemId.h"
#include "data/ids/Flags.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigItemWeapon.h"
#include "run/CPlayerInfo.h"

namespace {
// RejectAbilities adds these when the arena event is SuddenDeath.
constexpr EAbilityId notInSuddenDeath[] = {
    EAbilityId::Wampire,   EAbilityId::AttackSpeedRage,   EAbilityId::DamageRage,      EAbilityId::DodgeRage,
    EAbilityId::Hunter,    EAbilityId::MaxHealthBooster,  EAbilityId::TheDoctor,       EAbilityId::Health,
    EAbilityId::HealthMax, EAbilityId::LargerFirtAidKits, EAbilityId::MoreFirstAidKits};
// Weapons with one of these projectiles aren't offered ProjectileSpeed.
constexpr EProjectileId lasers[] = {EProjectileId::Laser, EProjectileId::LaserRed, EProjectileId::LaserPurple,
                                    EProjectileId::SnakeLaser, EProjectileId::WidowMakerLaser};
} // namespace

// The pointer is set first because RejectAbilities reads the run. Clearing the set allows the
// generator to be used for another run. A later change of weapon has no effect on the set until
// Init is called again.
void CAbilityGenerator::Init(const CPlayerInfo& newRun) {
    run = &newRun;
    rejectedAbilitiesForLevel.clear();
    RejectAbilities(rejectedAbilitiesForLevel);
}

// Only adds to the set, so entries that the caller put there remain. If the weapon has no
// configuration, the weapon rules are skipped and the others still apply.
void CAbilityGenerator::RejectAbilities(std::set<EAbilityId>& rejected) const {
    if (const CConfigItemWeapon* weapon = CResources::GetWeaponConfig(run->CurrentWeapon())) {
        if (weapon->weaponType == EPlayerWeaponType::Chargeable)
            rejected.insert(EAbilityId::AmmoPlusOne);
        // explosions don't pierce, bounce, push or kill instantly
        if (weapon->weaponType == EPlayerWeaponType::AutoRocket)
            rejected.insert({EAbilityId::PiercingAmmo, EAbilityId::BouncyWallAmmo, EAbilityId::Knockback,
                             EAbilityId::OneShootOneKill});
        // Checked apart from the weapon type, so one weapon can be subject to both rules.
        if (Contains(lasers, weapon->projectileId))
            rejected.insert(EAbilityId::ProjectileSpeed);
    }
    if (run->ChapterId() == EChapterId::Chapter10 || run->ChapterId() == EChapterId::Chapter5)
        rejected.insert(EAbilityId::Hunter);
    // Without a super item there is nothing to charge.
    if (run->SuperItem().id == EItemId::None)
        rejected.insert(EAbilityId::FasterSuperItemCharging);
    if (!run->HasMinions())
        RejectMinionAbilities(rejected);
    if (run->ArenaEvent() == EArenaEvent::SuddenDeath)
        rejected.insert(std::begin(notInSuddenDeath), std::end(notInSuddenDeath));
}

// Goes through the configuration instead of a fixed list, so a new ability with isMinionAbility is
// covered without a change here.
void CAbilityGenerator::RejectMinionAbilities(std::set<EAbilityId>& rejected) const {
    for (EAbilityId id : CResources::GetAllAbilities())
        if (const CConfigAbility* ability = CResources::GetAbilityConfig(id); ability && ability->isMinionAbility)
            rejected.insert(id);
}

// Each copy that the hero owns lowers the weight, but never below 0. With priority 10 and a
// decrease of 4, two copies leave 2, and three give -2, which becomes 0. The bonus of 100 lifts
// top abilities. Weight 0 doesn't exclude an ability: it can still be picked when better ones run
// out.
float CAbilityGenerator::GetAbilityDropChance(const CConfigAbility& ability, bool includeTopBonus) const {
    float bonus = ability.topAbility && includeTopBonus ? 100 : 0;
    float owned = static_cast<float>(run->GetActiveAbilitiesCount(ability.id));
    return std::max(ability.priority + bonus - ability.priorityDecreasePerDrop * owned, 0.0f);
}

// Keeps the order of GetAllAbilities, which later decides between equal weights. Chapters are
// compared by their configured order, not by their enumeration values.
std::vector<const CConfigAbility*> CAbilityGenerator::GetAvalibleAbilities(EAbilityDropSource source,
                                                                           EChapterId maxChapter,
                                                                           const std::set<EAbilityId>& except) const {
    const CConfigStaticChapter& chapters = CConfigGameValues::chapters();
    int maxOrder = chapters.GetChapterOrder(maxChapter);
    std::vector<const CConfigAbility*> found;
    for (EAbilityId id : CResources::GetAllAbilities()) {
        const CConfigAbility* ability = CResources::GetAbilityConfig(id);
        // The null test has to stay first, because the later conditions read the ability. An
        // ability at its maximum count is dropped here, whatever its weight would be.
        if (!ability || except.contains(id) || ability->minChapter == EChapterId::None ||
            ability->dropSource == EAbilityDropSource::Nothing || !Has(ability->dropSource, source) ||
            chapters.GetChapterOrder(ability->minChapter) > maxOrder ||
            run->GetActiveAbilitiesCount(id) >= ability->maxDropsCount ||
            (id == EAbilityId::MoreXp && run->CurrentLevel() >= run->GetMaxLevel())) // the highest level is reached
            continue;
        found.push_back(ability);
    }
    return found;
}

// Returns up to desiredCount different abilities, fewer if there aren't enough candidates.
CAbilityGenerator::SGeneratedAbilityWrapper
CAbilityGenerator::GetAbilitiesPriorityBased(int desiredCount, EAbilityDropSource source, EChapterId maxChapter,
                                             ERandomType randomType, bool includeTopAbilityBonus,
                                             std::set<EAbilityId>* except) const {
    std::set<EAbilityId> own;
    // Works directly on the caller's set if there is one, otherwise on the empty local one.
    std::set<EAbilityId>& excluded = except ? *except : own;
    excluded.insert(rejectedAbilitiesForLevel.begin(), rejectedAbilitiesForLevel.end());

    struct Candidate {
        EAbilityId id;
        float weight;
        bool chosen = false;
    };
    std::vector<Candidate> candidates;
    for (const CConfigAbility* ability : GetAvalibleAbilities(source, maxChapter, excluded))
        candidates.push_back({ability->id, GetAbilityDropChance(*ability, includeTopAbilityBonus)});
    // A stable sort keeps equal weights in the configured order, so the same random numbers lead
    // to the same abilities.
    std::ranges::stable_sort(candidates, [](const Candidate& a, const Candidate& b) { return a.weight > b.weight; });
    // The total isn't reduced after a pick. Chosen candidates keep their share, which then falls
    // to the next free one in the list.
    float total = 0;
    for (const Candidate& candidate : candidates)
        total += candidate.weight;

    SGeneratedAbilityWrapper result;
    for (int i = 0; i < desiredCount; i++) {
        float drawn = CRandom::NextFine(randomType); // use up one random number even if there is no candidate
        float sum = 0;
        Candidate* picked = nullptr;
        // With weights 50, 30 and 20 and a draw of 0.6, the limit is 60. The sums are 50 and 80,
        // so the second candidate is picked. If it was chosen before, the third follows with a sum
        // of 100.
        for (Candidate& candidate : candidates) {
            sum += candidate.weight;
            if (!candidate.chosen && sum >= total * drawn) {
                picked = &candidate;
                break;
            }
        }
        // Needed when the draw lands behind the last free candidate. If the third of 50, 30 and 20
        // is taken and the draw is 0.9, no free sum reaches 90, and the first free candidate, the
        // one with the highest weight, is picked.
        for (size_t j = 0; !picked && j < candidates.size(); j++)
            if (!candidates[j].chosen)
                picked = &candidates[j];
        // Continues instead of leaving the loop, so that the remaining rounds still use up their
        // random numbers.
        if (!picked)
            continue;
        picked->chosen = true;
        result.chosenAbilities.push_back(picked->id);
    }
    // Includes the abilities chosen above, so this isn't a list of what is left.
    for (const Candidate& candidate : candidates)
        result.otherPossibleAbilities.push_back(candidate.id);
    return result;
}
