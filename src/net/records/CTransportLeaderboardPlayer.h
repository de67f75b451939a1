/*
 * Describes one leaderboard row as plain values with defaults.
 */
#pragma once
#include "data/ids/EAvatar.h"
#include "data/ids/EAvatarFrame.h"
#include "platform/core/Describe.h"

// Declared with its underlying type, so the header can store it by value without including its
// values.
enum class EChapterId : int32_t;

// A player in the arena's leaderboard.
struct CTransportLeaderboardPlayer {
    DESCRIBED(CTransportLeaderboardPlayer)
    std::string name;
    int64_t trophies = 0;
    int level = 0;
    EAvatar avatarId = EAvatar::None;
    EAvatarFrame avatarFrame = EAvatarFrame::None;
    EChapterId chapter = {};
    bool isOnline = false;
};
