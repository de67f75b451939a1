/*
 * Moves a card out, swaps its content and brings it back as one sequence: with up set, it leaves
 * to x = -1500, jumps to 1500 for showNext, and returns to 0, with 0.3 seconds for each slide.
 */
#include "menus/shop/OfferSlide.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Tweens.h"

void OfferSlide::Play(RectTransform& card, bool up, std::function<void()> showNext) {
    const float out = up ? -distance : distance;
    tween = Sequence()
                .Append(Tweens::MoveAnchored(&card, {out, 0}, seconds, Axes::X).Ease(EaseKind::InCubic))
                .Call([card = Ref<RectTransform>(&card), out, showNext = std::move(showNext)] {
                    // The card may be gone by the time the first slide ends.
                    if (!card)
                        return;
                    card->SetAnchoredPosition({-out, card->AnchoredPosition().y});
                    showNext();
                })
                .Append(Tweens::MoveAnchored(&card, {}, seconds, Axes::X).Ease(EaseKind::OutCubic))
                .RealTime();
}
