#pragma once
#include "net/records/CTransportArenaEvent.h"
#include "platform/maths/Maths.h"
#include "ui/screens/CScrollRectPool.h"
#include "ui/screens/CScrollRow.h"

class CArenaMenu;
class CChapterDownloadBar;
class Graphic;
class Image;
class Text;

// The row of an arena event, with the button that starts it.
class CArenaEventBanner final : public CScrollRow<CTransportArenaEvent> {
    DESCRIBED(CArenaEventBanner)

public:
    void Init() override;
    void Set(int index, const CTransportArenaEvent& event) override;

    int AttemptsLeft() const { return data.attempts; }
    RectTransform* BattleButtonTransform() const;

private:
    CArenaMenu& Arena() const;
    void ShowButton();
    void OnButton();
    void OnInfoButton();

    // authored
    Ref<Button> battleButton, infoButton;
    Ref<Text> title, attempts, trophies, energyCost;
    Ref<CChapterDownloadBar> downloadBar;
    Ref<Image> background, light;
    std::vector<Ref<Graphic>> battleTexts;
    Color nextTextColor, otherTextColor; // colours of the first playable event and of all others
    Color attemptsLeft, noAttemptsLeft;  // text colours

    CTransportArenaEvent data;
};

class CArenaBattlesPooledScrollRect final : public CScrollRectPool<CArenaEventBanner, CTransportArenaEvent> {
    DESCRIBED(CArenaBattlesPooledScrollRect)
};
