#pragma once
#include "platform/ui/Button.h"
#include <functional>

class Image;
class Material;
class Text;

// A button that greys out all its images and texts when disabled, and reports whether it is held down.
class CButton : public Button {
    DESCRIBED(CButton)

public:
    // Also shows or hides the button's images and texts.
    void SetEnabled(bool v);
    // Also repaints the images and texts, unlike Button::SetInteractable.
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
    // The appearance of an element while the button is enabled.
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
    std::vector<Ref<SceneObject>> ignoreObjOnDisable; // elements that aren't greyed out

    bool isPointerDown = false;
    std::vector<SImageData> imageDatas;
    std::vector<STextData> textDatas;
};
