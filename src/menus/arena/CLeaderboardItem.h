#pragma once
#include "net/records/CTransportLeaderboardPlayer.h"
#include "ui/screens/CScrollRectPool.h"

class Image;
class Text;

// A hunter in the ranking.
class CLeaderboardItem final : public CExtendedBehaviour,
                               public IPoolableScrollRectObject<CTransportLeaderboardPlayer> {
    DESCRIBED(CLeaderboardItem)

public:
    void Init() override {}
    void OnCollect() override;
    void OnRecycle() override;
    void Place(int index, std::optional<Vec3> start) override;
    void Set(int index, const CTransportLeaderboardPlayer& player) override;

private:
    // authored
    Ref<Text> placementNumber, playerName, trophys, level, chapter;
    Ref<CanvasGroup> onlineIndicator, mine;
    Ref<Image> background;
    std::vector<Color> tints; // of the first three places, and of all others
    Color currentPlayerTint, words, currentWords;
};

class CArenaLeaderboardPooledScrollRect final : public CScrollRectPool<CLeaderboardItem, CTransportLeaderboardPlayer> {
    DESCRIBED(CArenaLeaderboardPooledScrollRect)
};
