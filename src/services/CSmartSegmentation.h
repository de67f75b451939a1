#pragma once

enum class ESmartSegmentationItem : int32_t;

// Players who have paid real money get other offers, and no interstitials between rooms.
class CSmartSegmentation {
public:
    static void SetIsPurchaser() { ClientIsPuchaser = true; }
    static float GetValue(ESmartSegmentationItem item); // probability of an offer, 0 to 1

    static inline bool ClientIsPuchaser = false; // since the app started
};
