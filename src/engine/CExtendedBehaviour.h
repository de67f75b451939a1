#pragma once
#include "platform/scene/Component.h"

class Animator;
class Button;
class Canvas;
class CanvasGroup;
class Image;
class RectTransform;

// Base of most scene components. What stands on the same object is looked up at the first read and then remembered;
// what is missing is logged and looked for again at the next read.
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
