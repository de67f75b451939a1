#pragma once

// Recognises repeated taps at one position, so that an offer can ignore them if they began before it appeared.
class RepeatedTaps {
public:
    void OnOffered();         // call when the offer appears
    bool AreRepeated() const; // call at each tap: true until the player pauses, taps elsewhere or has tapped for 2.5 s

private:
    double offeredSince = -1;
};
