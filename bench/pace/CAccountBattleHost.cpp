/*
 * Answers a battle's questions about skills, perks and progress from a simulated player's account,
 * which it merely refers to and which must therefore outlive it.
 */
#include "bench/pace/CAccountBattleHost.h"
#include "account/CLocalUserInfo.h"

CAccountBattleHost::CAccountBattleHost(const CLocalUserInfo& account) : account(account) {}

int CAccountBattleHost::GetSkill(ESkillId skill) const { return account.GetSkill(skill); }
bool CAccountBattleHost::HasPerk(EPerkId perk) const { return account.HasPerk(perk); }
int CAccountBattleHost::PlayerLevel() const { return account.playerLevel; }
EChapterId CAccountBattleHost::MaxReachedChapter() const { return account.playerProgress.MaxChapter; }
int CAccountBattleHost::LevelsInChapter() const { return account.playerProgress.LevelsInChapter; }

// Neither callback is called: the battle gets no answer, and the owner fetches the result later. A
// second call would replace the first result.
void CAccountBattleHost::EndBattle(const CEndBattleRequest& request, std::function<void(const CEndBattleResponse&)>,
                                   std::function<void(EErrorState)>) {
    result = request;
}
