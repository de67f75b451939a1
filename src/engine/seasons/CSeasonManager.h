#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/seasons/CSeason.h"

class CSeasonActivator;

// Knows today's season and shows what belongs to it.
class CSeasonManager final : public CExtendedBehaviour {
    DESCRIBED(CSeasonManager)

public:
    void Init(std::vector<CSeason> seasons); // the first active one wins
    ESeason GetActiveSeason() const;
    static ESeason ActiveSeason() { return activeSeason; }

    void FindAndRefreshAllSeasonalObjectsInScene();
    void RefreshAllSeasonalObjects();
    void Clear();

    // Raises for a season that begins or ends on 29 February: not every year has that day.
    bool AreSeasonsValid() const;

protected:
    void OnFocus(bool focused) override;

private:
    std::vector<CSeason> allSeasons;
    std::vector<Ref<CSeasonActivator>> allSeasonActivators;
    static inline ESeason activeSeason = ESeason::None;
};
