/*
 * Shows one of several sprites and remembers its index. Sprite, material and tint share this
 * index, and SetImage changes nothing unless it is valid for each list in use. Hiding only makes
 * the color clear, so SetImage leaves the color alone while hidden and SetVisible brings back the
 * tint.
 */
#include "ui/widgets/CMultiImageBase.h"
#include "engine/CEngineDebug.h"
#include "platform/render/Material.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CMultiImageBase, Component)
    FIELDS(sprites, switchMaterials, materials, switchTints, tints, setNativeSize, setNativeDimensions)
END

void CMultiImageBase::OnCreate() {
    image = Get<Image>();
    Require(!switchMaterials || materials.size() == sprites.size(), "There must be one material for each sprite");
    Require(!switchTints || tints.size() == sprites.size(), "There must be one color for each sprite");
}

Image* CMultiImageBase::FindImage() {
    // Callers may come before OnCreate, so the image is looked up on demand.
    if (!image)
        image = Get<Image>();
    return image.Get();
}

void CMultiImageBase::SetImage(int index) {
    if (!IsAlive())
        return CEngineDebug::LogError("MultiImage is null");
    // A negative index becomes a huge number, so the upper bounds reject it too.
    auto current = static_cast<size_t>(index);
    if (current >= sprites.size() || (switchMaterials && current >= materials.size()) ||
        (switchTints && current >= tints.size()))
        return CEngineDebug::LogError(Format("MultiImage has no image {0}", index), this);
    // Stored even if the image is missing, so that SetVisible later picks the matching tint.
    activeIndex = index;
    if (!FindImage())
        return CEngineDebug::LogError("Missing component: Image", this);
    image->SetSprite(sprites[current].Get());
    if (switchMaterials)
        image->SetMaterial(materials[current].Get());
    if (switchTints && visible)
        image->SetColor(tints[current]);
    if (setNativeSize)
        SetNativeSize();
}

void CMultiImageBase::SetNativeSize() {
    if (!FindImage() || !image->GetSprite())
        return;
    Vec2 natural = image->NaturalSize();
    if (Follows(EDimensions::Width))
        image->GetRectTransform().SetLength(Axis::X, natural.x);
    if (Follows(EDimensions::Height))
        image->GetRectTransform().SetLength(Axis::Y, natural.y);
}

void CMultiImageBase::SetVisible(bool state) {
    visible = state;
    if (!FindImage())
        return;
    auto current = static_cast<size_t>(activeIndex);
    // Without a tint, the image returns in white, whatever color it had before.
    Color shown = switchTints && current < tints.size() ? tints[current] : Color::white;
    image->SetColor(state ? shown : Color::clear);
}
