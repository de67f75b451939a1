#pragma once

// Players who seem about to leave are treated more kindly. The server is told once, and only where the tuned values
// allow it.
class CChurnPrediction {
public:
    bool IsChurnGame() const;
    void ChurnPredictionCheck(); // each time the main menu is set up
};
