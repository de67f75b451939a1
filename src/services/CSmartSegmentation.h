#pragma once

enum class ESmartSegmentationItem : int32_t;

// Who has paid real money gets other offers than who has not, and no ads between his rounds.
class CSmartSegmentation {
public:
    static void SetIsPurchaser() { ClientIsPuchaser = true; }
    static float GetValue(ESmartSegmentationItem item); // the chance of an offer, 0 to 1

    static inline bool ClientIsPuchaser = false; // known anew in each start
};
