/*
 * Declares the shared part of the timed crates: derived classes say what is given, when, and how
 * to claim it, and the base does the display.
 */
#pragma once
#include "data/ids/ERewardId.h"
#include "engine/CExtendedBehaviour.h"
#include "menus/shop/Offers.h"
#include "ui/screens/CCountdown.h"

class CMenuSourceMarker;
class Image;
class Text;

// A free crate. Shows the time until it is ready.
class CFreeCrateBase : public CExtendedBehaviour {
    DESCRIBED(CFreeCrateBase)

public:
    void Init();
    void SetAppearance();

    static std::string TimeFormat(int64_t seconds); // "Ready in 00:42:18"

protected:
    virtual ERewardId Reward() const = 0;
    virtual int64_t NextTime() const = 0; // server time, Unix seconds
    // Called on a press without a test of the time, so it makes its own.
    virtual void Take() = 0;

    bool IsTimeOver() const;

private:
    struct SCrateState {
        EChapterId chapter;
        int64_t next;
        bool isReady;
        bool operator==(const SCrateState&) const = default;
    };

    // authored
    Ref<Image> icon;
    Ref<Text> chapterVariant;
    Ref<Text> countdownText;
    Ref<CanvasGroup> countdownCG, getCG;
    Ref<CMenuSourceMarker> marker;

    // What the card shows now. An equal state isn't drawn again.
    Offers::Shown<SCrateState> shown;
    CCountdown countdown;
};
