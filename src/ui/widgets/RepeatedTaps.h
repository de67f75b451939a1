#pragma once

// Recognises quick repeated taps, so that an ad offer can ignore them if it has just appeared below the finger.
class RepeatedTaps {
public:
    void Begin();    // call when the offer appears
    bool Continue(); // call at each tap: true if it belongs to those before
private:
    float last = -1;
};
