#pragma once
#include "data/ids/ERarity.h"
#include "data/ids/ERewardVisualId.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <functional>

class Animator;
class CCrateAnimations;
class CMenu3DModel;
class CMenuCamera;
class CMenuCameraSettings;
class Material;
class Particles;
class TextureImage;
enum class ECurrencyType : int32_t;
enum class EItemId : int32_t;

// The stage on which crates fall, open and show their contents. Its animator moves everything and calls the event_
// functions; CChestOpenMenu decides what comes next.
class CCrateOpeningController final : public CExtendedBehaviour {
    DESCRIBED(CCrateOpeningController)

public:
    void SetEnabled(bool state, TextureImage* image = nullptr); // image: where the stage is shown
    CMenuCamera* Cam() const { return cam.Get(); }

    void SetCrateType(ERewardVisualId visual);
    void SetNextItemModel(ECurrencyType type);
    void SetNextItemModel(EItemId item);

    // Each ends with its animation, or immediately when the player skips.
    Routine DropCrate();
    Routine OpenCrate(ERarity rarity);
    Routine HideAndShowNext(ERarity rarity);
    Routine HideLast();

    // Called once, when the crate bursts
    void OnExplode(std::function<void()> action) { onExplode = std::move(action); }
    void Cancel();
    bool Canceled() const { return canceled; }
    void Finish();
    void FadeOutComplete();
    void Dissolve(bool state);

    static int RarityToInt(ERarity rarity);
    Color Shine() const { return shine; } // colour of the rays behind the contents
    float Beam() const { return beam; }   // strength of the cone of light

    void event_OnIdle() { crateIdling = true; }
    void event_OnExplode();
    void event_OnNext();

protected:
    void OnStart() override;

private:
    bool IsIn(int state) const;
    void ReturnModel();
    Routine Hide(); // the current item

    // authored
    Ref<CMenuCameraSettings> cameraHolder;
    std::vector<Ref<SceneObject>> objectsToDisable;
    Ref<Transform> modelHolder;
    std::vector<Ref<SceneObject>> resetOnStart;
    std::vector<Ref<Particles>> particlesToCancel;
    Color shine = Color::clear; // both are animated
    float beam = 0;

    Ref<CMenuCamera> cam;
    Ref<Animator> animator;
    std::function<void()> onExplode;
    Ref<CMenu3DModel> currentModel, nextModel;
    float nextSize = 1;
    std::vector<Ref<Material>> currentItemMaterials, currentCrateMaterials;
    Ref<SceneObject> currentCrate;
    Ref<CCrateAnimations> currentCrateAnimations;
    bool isNextExpected = false; // false: there is no next item, as in an empty crate
    bool crateIdling = false;
    bool canceled = false;
};
