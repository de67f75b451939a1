#pragma once

// Players who are likely to leave the game get easier runs. The server is notified once, if the remote config allows
// it.
class CChurnPrediction {
public:
    bool IsChurnGame() const;
    void ChurnPredictionCheck(); // at each start of the main menu
};
