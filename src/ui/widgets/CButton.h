#pragma once
#include "platform/ui/Button.h"
#include <functional>

class Image;
class Material;
class Text;

// A button that goes grey with all its images and texts, and tells who holds it down.
class CButton : public Button {
    DESCRIBED(CButton)

public:
    // Shown or not, with everything on it.
    void SetEnabled(bool v);
    // These also repaint; a Button's own switches only the flag.
    void SetInteractable(bool v);

    bool IsPointerDown() const { return isPointerDown; }
    void SetIsPointerDown(bool state) { isPointerDown = state; }
    std::function<void()> OnPointerDownAction;

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;

protected:
    void OnCreate() override;
    virtual void OnSetInteractable(bool) {}
    virtual void OnSetEnabled(bool) {}
    bool TintsWhenDisabled() const override { return false; }

private:
    // An element as it looks while the button can be pressed.
    template <class T> struct SElementData {
        explicit SElementData(T& element);
        Ref<T> Element;
        Color DefaultColor;
        Ref<Material> DefaultMaterial;
    };
    using SImageData = SElementData<Image>;
    using STextData = SElementData<Text>;
    template <class T> void Paint(const std::vector<SElementData<T>>& elements, bool isInteractable) const;

    // authored
    Ref<Material> disabledMaterial;
    std::vector<Ref<SceneObject>> ignoreObjOnDisable; // what keeps its look

    bool isPointerDown = false;
    std::vector<SImageData> imageDatas;
    std::vector<STextData> textDatas;
};
