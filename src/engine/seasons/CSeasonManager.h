#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/seasons/CSeason.h"

class CSeasonActivator;

// Determines the current season and shows its decorations.
class CSeasonManager final : public CExtendedBehaviour {
    DESCRIBED(CSeasonManager)

public:
    void Init(std::vector<CSeason> seasons); // if several are active, the first one counts
    ESeason GetActiveSeason() const;
    static ESeason ActiveSeason() { return activeSeason; }

    void FindAndRefreshAllSeasonalObjectsInScene();
    void RefreshAllSeasonalObjects();
    void Clear();

    // Throws if a season begins or ends on 29 February, which not every year has.
    bool AreSeasonsValid() const;

protected:
    void OnFocus(bool focused) override;

private:
    std::vector<CSeason> allSeasons;
    std::vector<Ref<CSeasonActivator>> allSeasonActivators;
    static inline ESeason activeSeason = ESeason::None;
};
