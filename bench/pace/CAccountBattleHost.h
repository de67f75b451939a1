#pragma once
#include "net/hits/CEndBattleRequest.h"
#include "tests/content/start/CLocalBattleHost.h"
#include <optional>

class CLocalUserInfo;

// Host of a battle with a simulated player's account. Offers no ads, and keeps the result for the server.
class CAccountBattleHost final : public CLocalBattleHost {
public:
    explicit CAccountBattleHost(const CLocalUserInfo& account);

    int GetSkill(ESkillId skill) const override;
    bool HasPerk(EPerkId perk) const override;
    int PlayerLevel() const override;
    EChapterId MaxReachedChapter() const override;
    int LevelsInChapter() const override;
    bool IsRewardedReady() const override { return false; }
    void EndBattle(const CEndBattleRequest& request, std::function<void(const CEndBattleResponse&)> answered,
                   std::function<void(EErrorState)> failed) override;

    const std::optional<CEndBattleRequest>& Result() const { return result; }

private:
    const CLocalUserInfo& account;
    std::optional<CEndBattleRequest> result; // none before the end of the run
};
