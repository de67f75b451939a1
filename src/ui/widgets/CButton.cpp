/*
 * Makes a button's images and texts follow its enabled and interactable states. OnCreate() records
 * the colour and material of each element, and Paint() later switches between these and the
 * disabled look. Elements added after OnCreate() aren't covered.
 */
#include "ui/widgets/CButton.h"
#include "platform/render/Material.h"
#include "platform/ui/Image.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/Text.h"

DESCRIBE(CButton, Button)
    FIELDS(disabledMaterial, ignoreObjOnDisable)
END

template <class T>
CButton::SElementData<T>::SElementData(T& element)
    : Element(&element), DefaultColor(element.GetColor()), DefaultMaterial(element.GetMaterial()) {}

void CButton::OnCreate() {
    for (Image* image : AllInChildren<Image>())
        imageDatas.emplace_back(*image);
    for (Text* text : AllInChildren<Text>())
        textDatas.emplace_back(*text);
    // Applies the initial state only after recording, or the disabled look would be stored as the
    // default.
    SetEnabled(IsEnabled());
    SetInteractable(IsInteractable());
}

void CButton::SetEnabled(bool v) {
    for (const SImageData& data : imageDatas)
        if (data.Element)
            data.Element->SetEnabled(v);
    for (const STextData& data : textDatas)
        if (data.Element)
            data.Element->SetEnabled(v);
    Button::SetEnabled(v);
    OnSetEnabled(v);
}

template <class T> void CButton::Paint(const std::vector<SElementData<T>>& elements, bool isInteractable) const {
    for (const SElementData<T>& data : elements) {
        T* element = data.Element.Get();
        // The ignore list affects painting only; SetEnabled() still shows and hides these
        // elements.
        if (!element || Contains(ignoreObjOnDisable, &element->GetObject()))
            continue;
        element->SetColor(isInteractable ? data.DefaultColor : DisabledColor());
        element->SetMaterial(isInteractable ? data.DefaultMaterial.Get() : disabledMaterial.Get());
    }
}

void CButton::SetInteractable(bool v) {
    Paint(imageDatas, v);
    Paint(textDatas, v);
    Button::SetInteractable(v);
    OnSetInteractable(v);
}

void CButton::OnPointerDown(PointerEvent& event) {
    Button::OnPointerDown(event);
    if (event.button != 0)
        return;
    isPointerDown = true;
    // Called through a copy, so the action may replace or clear OnPointerDownAction while it runs.
    if (auto action = OnPointerDownAction)
        action();
}

void CButton::OnPointerUp(PointerEvent& event) {
    Button::OnPointerUp(event);
    // Releasing another button doesn't end the hold.
    if (event.button == 0)
        isPointerDown = false;
}
