/*
 * Keeps the current season and a list of the decorations that depend on it. Init must come first,
 * as it supplies the seasons; FindAndRefreshAllSeasonalObjectsInScene then fills the list and
 * updates each object. Later, a return of focus can change the season and update the same list
 * again.
 */
#include "engine/seasons/CSeasonManager.h"
#include "engine/seasons/CSeasonActivator.h"
#include "platform/core/Errors.h"
#include "platform/core/Log.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"

DESCRIBE(CSeasonManager, CExtendedBehaviour)
END

void CSeasonManager::Init(std::vector<CSeason> seasons) {
    allSeasons = std::move(seasons);
    // Reads allSeasons, so it must follow the assignment. No decoration is updated here.
    activeSeason = GetActiveSeason();
}

ESeason CSeasonManager::GetActiveSeason() const {
    for (const CSeason& season : allSeasons)
        if (season.IsActive())
            return season.Id;
    return ESeason::None;
}

// Rebuilds the list from nothing, so it can be called again after other scenes are loaded. The
// second search also finds objects from the first, hence the check for duplicates.
void CSeasonManager::FindAndRefreshAllSeasonalObjectsInScene() {
    allSeasonActivators.clear();
    for (Scene* scene : Scenes::Loaded())
        for (SceneObject* root : scene->Roots())
            for (CSeasonActivator* activator : root->AllInChildren<CSeasonActivator>(true))
                allSeasonActivators.push_back(activator);
    // Persistent objects belong to no loaded scene.
    for (Ref<CSeasonActivator> activator : Find::All<CSeasonActivator>())
        if (!Contains(allSeasonActivators, activator))
            allSeasonActivators.push_back(activator);
    RefreshAllSeasonalObjects();
}

void CSeasonManager::RefreshAllSeasonalObjects() {
    for (const Ref<CSeasonActivator>& activator : allSeasonActivators)
        if (activator) // null if its scene was unloaded
            activator->TrySetActive();
}

void CSeasonManager::Clear() { allSeasonActivators.clear(); }

// Never returns false: the result is true or an exception. An empty list is valid.
bool CSeasonManager::AreSeasonsValid() const {
    constexpr CSeason::SDate leapDay{29, 2};
    for (const CSeason& season : allSeasons)
        if (season.From == leapDay || season.To == leapDay) {
            std::string name = EnumName(season.Id);
            Log::Error("Sezona " + name + " ma nastaveny zaciatok, alebo koniec na 29.2. Tento den neni kazdy rok!");
            Log::Error("Sezona " + name + " ma v CConfigGame nastaveny nevalidny datum!");
            throw OutOfRange("allSeasons", name);
        }
    return true;
}

void CSeasonManager::OnFocus(bool focused) {
    ESeason today = GetActiveSeason();
    // A season that begins while the game stays in focus is noticed only when focus next returns.
    // If the season is unchanged, the decorations aren't touched.
    if (!focused || today == activeSeason)
        return;
    activeSeason = today;
    RefreshAllSeasonalObjects();
}
