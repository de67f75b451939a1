// What the server does for each kind of request: plain functions that change the account and answer. A refusal leaves
// the stored account as it was.
#pragma once
#include "net/hits/CAcceptPrivacyPolicyRequest.h"
#include "net/hits/CBuySkillsAndPerskRequest.h"
#include "net/hits/CClaimQueuedRewardRequest.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CGetCrateForScrapRequest.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CLevelSeenRequest.h"
#include "net/hits/CNewChapterSeenRequest.h"
#include "net/hits/CProcessIngamePurchasesRequest.h"
#include "net/hits/CRefreshTokenRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "net/hits/CSetCustomPlayerDataRequest.h"
#include "net/hits/CSetTutorialStateRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUpdateInventorySlotsRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "server/CAccount.h"

class CSubtractiveRandom;

namespace Server {
using Answer = std::unique_ptr<CHitResponseBase>;

// When a hit is served, and the chance that it may use.
struct SMoment {
    int64_t now; // Unix seconds
    CSubtractiveRandom& random;
};

Answer Refuse(EErrorState error);
inline bool IsRefusal(const CHitResponseBase& answer) { return answer.error != EErrorState::Ok; }

// account
Answer Connect(CAccount& account, const CHitConnectRequest& request, SMoment& moment); // its token comes later
Answer RefreshToken(CAccount& account, const CRefreshTokenRequest& request, SMoment& moment);
Answer UserInfo(CAccount& account, const CUserInfoRequest& request, SMoment& moment);
Answer AcceptPrivacyPolicy(CAccount& account, const CAcceptPrivacyPolicyRequest& request, SMoment& moment);
Answer SetTutorialState(CAccount& account, const CSetTutorialStateRequest& request, SMoment& moment);
Answer SetCustomPlayerData(CAccount& account, const CSetCustomPlayerDataRequest& request, SMoment& moment);
Answer UpdateInventorySlots(CAccount& account, const CUpdateInventorySlotsRequest& request, SMoment& moment);
Answer BuySkillsAndPerks(CAccount& account, const CBuySkillsAndPerskRequest& request, SMoment& moment);

// battle
Answer StartBattle(CAccount& account, const CStartBattleRequest& request, SMoment& moment);
Answer EndBattle(CAccount& account, const CEndBattleRequest& request, SMoment& moment);
Answer ProcessIngamePurchases(CAccount& account, const CProcessIngamePurchasesRequest& request, SMoment& moment);
Answer NewChapterSeen(CAccount& account, const CNewChapterSeenRequest& request, SMoment& moment);

// rewards
Answer LevelSeen(CAccount& account, const CLevelSeenRequest& request, SMoment& moment);
Answer GetCrateForScrap(CAccount& account, const CGetCrateForScrapRequest& request, SMoment& moment);
Answer RewardSeen(CAccount& account, const CRewardSeenRequest& request, SMoment& moment);
Answer ClaimQueuedReward(CAccount& account, const CClaimQueuedRewardRequest& request, SMoment& moment);
} // namespace Server
