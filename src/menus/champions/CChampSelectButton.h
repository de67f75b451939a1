#pragma once
#include "data/ids/EChampionId.h"
#include "engine/CExtendedBehaviour.h"

class Button;
class CanvasGroup;
class CMenuSourceMarker;
class Image;
class Text;

// A champion in the selection. A tap opens his page.
class CChampSelectButton final : public CExtendedBehaviour {
    DESCRIBED(CChampSelectButton)

public:
    void Init();
    void Set(EChampionId id);
    void Refresh() { Set(championId); }
    void RefreshMarker(); // only the selected champion has a badge
    void SetSelected(bool state);
    void SetOwned(bool owned);
    EChampionId ChampionId() const { return championId; }
    bool IsSelected() const { return selected; }

private:
    // authored
    Ref<Image> portrait;
    Ref<CanvasGroup> selectedCG, checkCG, infoCG, levelCG, notOwnedOverlay;
    Ref<Text> level;
    Ref<CMenuSourceMarker> marker;
    Ref<Image> rarityBg, rarityFg;

    Ref<Button> button;
    EChampionId championId = EChampionId::None;
    bool selected = false;
};
