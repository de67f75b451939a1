#pragma once
#include "platform/scene/Component.h"

class Animator;
class Button;
class Canvas;
class CanvasGroup;
class Image;
class RectTransform;

// Base of most scene components. Other components on the same object are searched at the first access and then cached.
// A missing one is logged, and searched again at the next access.
class CExtendedBehaviour : public Component {
    DESCRIBED(CExtendedBehaviour)

public:
    Transform& CachedRootTransform() const;
    Transform& CachedTransform() const { return GetTransform(); }
    SceneObject& CachedSceneObject() const { return GetObject(); }
    RectTransform* CachedRectTransform() const { return Cached(rectTransform); }
    Canvas* CachedCanvas() const { return Cached(canvas); }
    CanvasGroup* CachedCanvasGroup() const { return Cached(canvasGroup); }
    Animator* CachedAnimator() const { return Cached(animator); }
    Button* CachedButton() const { return Cached(button); }
    Image* CachedImage() const { return Cached(image); }

private:
    template <class T> T* Cached(Ref<T>& cached) const {
        T* known = cached.Get();
        return known ? known : LookUp(cached);
    }
    template <class T> T* LookUp(Ref<T>& cached) const;

    mutable Ref<RectTransform> rectTransform;
    mutable Ref<Canvas> canvas;
    mutable Ref<CanvasGroup> canvasGroup;
    mutable Ref<Animator> animator;
    mutable Ref<Button> button;
    mutable Ref<Image> image;
};
