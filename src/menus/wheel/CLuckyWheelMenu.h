#pragma once
#include "engine/AsyncResult.h"
#include "menus/main/CPageOverMap.h"
#include "net/client/CPendingRequest.h"
#include "platform/animation/Ease.h"

class CButton;
class CLuckyWheelDeal;
class CLuckyWheelSpinResponse;
class CMenuPreloader;
class CMultiImage;
class CTrayIcon;
class CUILuckyWheelPart;
class CUiLuckyWheelEvent;
class Text;
struct CTransportLuckyWheelData;

// The lucky wheel. It starts with the press, turns until the server has responded, and stops at the winning field.
class CLuckyWheelMenu final : public CPageOverMap<CVandTabContent> {
    DESCRIBED(CLuckyWheelMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    bool OnEscape() override;
    void Leave();

    void RequestOpen();
    void RequestData(bool animate, bool lockScreen = true);
    void RequestNextEvent(); // when the current event has ended
    bool SetData(const CTransportLuckyWheelData& data, bool animate);

    void Spin(); // during a spin: shortens it
    void RaiseBet();
    void SetBet(int index);
    int GetMaxBet() const;
    bool CanSpin() const; // also shows a tooltip if no spins are left

    int AvailableSpins() const;
    void IncreaseAvailableSpins(int spins); // credits them and starts counting
    bool IsSpinning() const { return prize.has_value(); }
    bool IsLocked() const { return inputLock || loadLockers > 0 || IsSpinning(); }
    void LockInput(bool state); // during a purchase
    void ShowState();
    void RefreshDeals();
    CLuckyWheelDeal* GetDealForAd() const;

protected:
    void OnUpdate() override;

private:
    using Drawn = std::shared_ptr<const CLuckyWheelSpinResponse>;

    void InitTray();
    void ShowPreloaders();
    static void TakeSpins(int total);
    bool EndLoading(); // returns false if another response is still pending
    void ShowBet();
    void ShowSpins(int number);
    void CountSpins();
    void PulseSpins();
    Routine DoRaiseSpins();
    void SetPartsVisible(bool state);
    void AllowQuickSpin(bool state);
    void ShowButtons();
    void RunLights();
    Routine DoSpin(int bet);
    Routine Turn(float degrees, float seconds, EaseKind ease);
    void Ask(int bet, const AsyncResult<Drawn>& drawn);
    void FinalizeSpin(const CLuckyWheelSpinResponse& response, int bet, const CUILuckyWheelPart& field);
    void EndSpin();

    // authored
    std::vector<Ref<CUILuckyWheelPart>> wheelParts; // clockwise from the top
    Ref<CUiLuckyWheelEvent> wheelEvent;
    std::vector<Ref<CLuckyWheelDeal>> deals;
    Ref<CMultiImage> wheel;                   // images: at rest, and blurred while it turns fast
    Ref<CanvasGroup> face;                    // the fields' colours and lamps, hidden while it turns fast
    Ref<CanvasGroup> winLights;               // around the rim
    Ref<CMultiImage> spinButtonImage;         // images: usable, and not
    std::vector<Ref<CButton>> disabledBySpin; // can't be used during a spin
    Ref<SceneObject> spinLabel, quickLabel;   // texts of the spin button
    Ref<Text> availableSpinsText, betText;
    std::vector<Ref<CMenuPreloader>> preloaders;
    float spinsIncreaseDuration = 0.8f;

    Ref<CTrayIcon> trayIcon;
    int currentBetIndex = 0;
    int shownSpins = 0;
    int loadLockers = 0;
    bool inputLock = false;
    double lastEventRequest = -100; // foreground time
    RoutineHandle spinRoutine, countRoutine;
    std::optional<CPendingRequest> prize; // exists during a spin; the prize is credited when the wheel stops
    bool isQuick = false, canBeQuick = false;
    float angle = 0; // of the wheel; clockwise is negative
    double pausedUntil = 0;
    bool isPulsing = false; // animation of the spins' counter
};
