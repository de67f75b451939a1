/*
 * Shows or hides a decoration by comparing its authored season with the one the manager last
 * determined.
 */
#include "engine/seasons/CSeasonActivator.h"
#include "engine/seasons/CSeasonManager.h"

DESCRIBE(CSeasonActivator, CExtendedBehaviour)
    FIELDS(season)
END

ESeason CSeasonActivator::ActiveSeason() { return CSeasonManager::ActiveSeason(); }

void CSeasonActivator::TrySetActive() { GetObject().SetActive(season == ActiveSeason()); }
