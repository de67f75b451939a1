#pragma once
#include "platform/scene/Component.h"

class RenderTexture;

// Renders to the screen or into a texture. Cameras with a smaller order are drawn first.
class Camera : public Component {
    DESCRIBED(Camera)

public:
    ~Camera() override;
    static std::span<Camera* const> All(); // enabled ones, in drawing order

    float FieldOfView() const { return fieldOfView; } // vertical, degrees
    void SetFieldOfView(float degrees) { fieldOfView = degrees; }
    void SetNear(float distance) { near = distance; }
    void SetFar(float distance) { far = distance; }
    void SetOrder(float newOrder);
    LayerMask Sees() const { return sees; }
    void SetSees(LayerMask layers) { sees = layers; }
    RenderTexture* Target() const { return target.Get(); } // null: the screen
    void SetTarget(RenderTexture* texture);
    Color Background() const { return background; } // alpha 0: doesn't clear the target
    void SetBackground(Color color) { background = color; }
    bool CullsHidden() const { return cullsHidden; }
    void SetCullsHidden(bool on) { cullsHidden = on; }
    float Vignette() const { return vignette; } // darkness of the corners
    float Aspect() const;                       // width / height of the target

    void Draw();                                              // immediately, also if disabled
    void Draw(std::string_view shader, std::string_view tag); // replaces all shaders by this one
    // Draws only if the image would change, and returns whether it did.
    bool DrawChanges();

    // x, y: pixels of the target from the lower left; z: distance in front of the camera, negative behind it.
    Vec3 ToScreen(Vec3 point) const;
    Vec3 ToViewport(Vec3 point) const; // the same with x and y in 0..1

    Mat4 View() const;
    Mat4 Projection() const;

    // For the renderer: components of the same object can modify the finished image.
    bool HasImageReceivers() const;
    void SendImage(RenderTexture* image); // null if the camera has no layers to draw

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    // authored
    float fieldOfView = 30;
    float near = 0.3f, far = 300;
    float order = 0;
    LayerMask sees = LayerMask::All();
    Ref<RenderTexture> target;
    Color background{0.078f, 0.098f, 0.11f, 1};
    bool cullsHidden = true;
    float vignette = 0;

    uint64_t lastHash = 0; // hash of the last image in the texture

    Size TargetSize() const;
};
