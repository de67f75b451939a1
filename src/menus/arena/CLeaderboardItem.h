/*
 * Declares a ranking row and the scroll list that pools such rows, both working on the same player
 * record.
 */
#pragma once
#include "net/records/CTransportLeaderboardPlayer.h"
#include "ui/screens/CScrollRectPool.h"
#include "ui/screens/CScrollRow.h"

class Image;
class Text;

// A player in the ranking.
class CLeaderboardItem final : public CScrollRow<CTransportLeaderboardPlayer> {
    DESCRIBED(CLeaderboardItem)

public:
    // The index counts from 0, and a negative one means that the player has no placement.
    void Set(int index, const CTransportLeaderboardPlayer& player) override;

private:
    // authored
    Ref<Text> placementNumber, playerName, trophys, level, chapter;
    Ref<CanvasGroup> onlineIndicator, mine;
    Ref<Image> background;
    std::vector<Color> tints; // first three placements, then all others
    // For the current player's row, currentPlayerTint replaces the tint of its place and
    // currentTextColor replaces textColor.
    Color currentPlayerTint, textColor, currentTextColor;
};

class CArenaLeaderboardPooledScrollRect final : public CScrollRectPool<CLeaderboardItem, CTransportLeaderboardPlayer> {
    DESCRIBED(CArenaLeaderboardPooledScrollRect)
};
