#pragma once
#include "engine/AsyncResult.h"
#include "menus/main/CPageOverMap.h"
#include "net/client/CPendingRequest.h"
#include "platform/animation/Ease.h"

class CLuckyWheelDeal;
class CLuckyWheelSpinResponse;
class CMenuPreloader;
class CMultiImage;
class CTrayIcon;
class CUILuckyWheelPart;
class CUiLuckyWheelEvent;
class Text;
struct CTransportLuckyWheelData;

// The lucky wheel. It leaves with the press, turns as long as the server thinks, and rests where luck has decided.
class CLuckyWheelMenu final : public CPageOverMap<CVandTabContent> {
    DESCRIBED(CLuckyWheelMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    bool OnEscape() override;
    void Leave();

    void RequestOpen();
    void RequestData(bool animate, bool lockScreen = true);
    void RequestNextEvent(); // the last one is over
    bool SetData(const CTransportLuckyWheelData& data, bool animate);

    void Spin(); // during a spin: quicker
    void RaiseBet();
    void SetBet(int index);
    int GetMaxBet() const;
    bool CanSpin() const;

    int AvailableSpins() const;
    void IncreaseAvailableSpins(int spins); // on their way to the counter
    bool IsSpinning() const { return prize.has_value(); }
    bool IsLocked() const { return inputLock || loadLockers > 0 || IsSpinning(); }
    void LockInput(bool state); // while something is bought
    void ShowMarker();
    void RefreshDeals();
    CLuckyWheelDeal* GetDealForAd() const;

protected:
    void OnUpdate() override;

private:
    using Drawn = std::shared_ptr<const CLuckyWheelSpinResponse>;

    void InitTray();
    void ShowPreloaders();
    static void TakeSpins(int total);
    bool EndLoading(); // false: a later answer is awaited
    void ShowBet();
    void ShowSpins(int number);
    void CountSpins();
    void PulseSpins();
    Routine DoRaiseSpins();
    void SetPartsVisible(bool state);
    void OfferQuick(bool state);
    void RunLights();
    Routine DoSpin(int bet);
    Routine Turn(float degrees, float seconds, EaseKind ease);
    void Ask(int bet, const AsyncResult<Drawn>& drawn);
    void FinalizeSpin(const CLuckyWheelSpinResponse& answer, int bet, const CUILuckyWheelPart& field);
    void EndSpin();

    // authored
    std::vector<Ref<CUILuckyWheelPart>> wheelParts; // clockwise, the first one on top
    Ref<CUiLuckyWheelEvent> wheelEvent;
    std::vector<Ref<CLuckyWheelDeal>> deals;
    Ref<CMultiImage> wheel;     // at rest, and while it is too fast to read
    Ref<CanvasGroup> face;      // the fields' colours and the lamps, which then can't be seen either
    Ref<CanvasGroup> winLights; // on the rim
    Ref<CMultiImage> spinButtonImage;
    Ref<SceneObject> spinLabel, quickLabel; // on it
    Ref<Text> availableSpinsText, betText;
    std::vector<Ref<CMenuPreloader>> preloaders;
    float spinsIncreaseDuration = 0.8f;

    Ref<CTrayIcon> trayIcon;
    int currentBetIndex = 0;
    int shownSpins = 0;
    int loadLockers = 0;
    bool inputLock = false;
    double askedAt = -100; // for the next event, in real time
    RoutineHandle spinRoutine, countRoutine;
    std::optional<CPendingRequest> prize; // of a spin: the purse has it when the wheel rests
    bool isQuick = false, mayBeQuick = false;
    float angle = 0; // of the wheel, clockwise ones below 0
    float restsUntil = 0;
    bool isPulsing = false; // the counter of spins
};
