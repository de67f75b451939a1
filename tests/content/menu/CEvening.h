#pragma once
#include "data/ids/EBundleId.h"
#include "data/ids/EChapterId.h"
#include "engine/CExtendedBehaviour.h"
#include "net/records/STransportChampion.h"
#include <string>

// Signs in at the server inside the game and opens the main menu, as the connecting screen does.
class CEvening final : public CExtendedBehaviour {
    DESCRIBED(CEvening)

protected:
    void OnStart() override;

private:
    Routine Begin();

    // authored
    std::string player; // everybody has an account of his own
    bool hasComeFar = false;
    EChapterId chapter = EChapterId::None;   // up to which he has come; none: all of them
    std::vector<STransportChampion> hunters; // who came along, if not everybody
    std::vector<EBundleId> bundles;
};
