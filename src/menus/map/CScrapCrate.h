#pragma once
#include "data/ids/EChapterId.h"
#include "data/ids/ETutorialState.h"
#include "engine/CExtendedBehaviour.h"
#include "net/client/CPendingRequest.h"
#include <functional>
#include <optional>

class CGetCrateForScrapResponse;
class CCrateInfoButton;
class CMultiImage;
class CTweener;
class Image;
class Material;
class Slider;
class Text;
struct CTransportUserInfo;

// What battles leave behind fills a crate. Full, it hops until somebody opens it.
class CScrapCrate final : public CExtendedBehaviour {
    DESCRIBED(CScrapCrate)

public:
    void Init();
    void Refresh();
    void Resolve(const CTransportUserInfo& newUserInfo, std::function<void()> onComplete);
    void Claim();

private:
    int Price() const;
    static int Filling(int scrap, EChapterId chapter, ETutorialState learnt); // what the gauge shows
    void SetSlider(int scrap);
    void ShowNextCrate();
    void SetInfoInteractable(bool state);
    void ValidateChest(const CGetCrateForScrapResponse& answer);
    Routine Animate(int amount, std::function<void()> onComplete);
    bool IsAtHand() const;

    // authored
    Ref<Slider> slider;
    Ref<Image> fill;
    Ref<Text> countText, crateCounterText, chapterVariantLabel;
    Ref<CanvasGroup> crateCounterCanvasGroup;
    Ref<Image> icon;
    Ref<CTweener> jumpTweener;
    Ref<CMultiImage> background;     // the second one is that of a full crate
    Ref<Material> scrollMaterial;    // of a full bar
    Ref<CCrateInfoButton> crateInfo; // of the next one
    float fillAnimDuration = 0.8f;

    int count = 0;          // shown
    bool isFilling = false; // with what a run has brought
    bool isWanted = false;  // he has pressed it meanwhile
    bool particlesArrived = false;
    std::optional<CPendingRequest> asked; // for the crate
};
