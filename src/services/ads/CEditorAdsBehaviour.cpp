/*
 * Plays an ad with scene panels: Show opens the panel after optional test steps, and the button
 * handlers pass the chosen result to Answer, which reports it and closes the panel. Init must come
 * first, as it supplies the callbacks.
 */
#include "services/ads/CEditorAdsBehaviour.h"
#include "engine/scene/NeededAttribute.h"

DESCRIBE(CEditorAdsBehaviour, Component)
    FIELDS(fakeRewardedAdUi, fakeInterestialAdUi, testNoAdCallback, testAdsFail, testAdDelay)
    ATTRIBUTES(NEEDED(fakeRewardedAdUi, fakeInterestialAdUi))
    HANDLERS(button_Complete, button_Close, button_Fail, button_HideInterstitial)
END

void CEditorAdsBehaviour::Init(SAdCallbacks newCallbacks, std::string_view, bool) {
    callbacks = std::move(newCallbacks);
}

void CEditorAdsBehaviour::Show(EAdUnit, const CustomAdData&) {
    // The routine takes self as a parameter, since captures of a temporary lambda would be gone
    // after the first wait.
    StartRoutine([](CEditorAdsBehaviour* self) -> Routine {
        if (self->testAdsFail) {
            // Waiting a frame keeps OnFinished from being called inside Show.
            co_await NextFrame();
            if (self->callbacks.OnFinished)
                self->callbacks.OnFinished({EAdPlayResult::Failed});
            co_return;
        }
        if (self->testAdDelay > 0)
            co_await Seconds(3);
        self->ShowPanel(true);
    }(this));
}

void CEditorAdsBehaviour::ShowPanel(bool state) {
    fakeRewardedAdUi->SetActive(state);
    if (const auto& report = state ? callbacks.OnOpened : callbacks.OnClosed)
        report();
}

void CEditorAdsBehaviour::Answer(EAdPlayResult result) {
    // OnFinished comes before OnClosed; with testNoAdCallback only OnClosed is reported.
    if (!testNoAdCallback && callbacks.OnFinished)
        callbacks.OnFinished({result});
    ShowPanel(false);
}

void CEditorAdsBehaviour::button_Complete() { Answer(EAdPlayResult::Success); }
void CEditorAdsBehaviour::button_Close() { Answer(EAdPlayResult::Closed); }
void CEditorAdsBehaviour::button_Fail() { Answer(EAdPlayResult::Failed); }
void CEditorAdsBehaviour::button_HideInterstitial() { fakeInterestialAdUi->SetActive(false); }
