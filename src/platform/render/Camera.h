#pragma once
#include "platform/scene/Component.h"

class RenderTexture;

// Draws what it sees onto the screen or into a texture; smaller orders first.
class Camera : public Component {
    DESCRIBED(Camera)

public:
    ~Camera() override;
    static std::span<Camera* const> All(); // the working ones, in drawing order

    float FieldOfView() const { return fieldOfView; } // vertical, degrees
    void SetFieldOfView(float degrees) { fieldOfView = degrees; }
    void SetNear(float distance) { near = distance; }
    void SetFar(float distance) { far = distance; }
    float Order() const { return order; }
    void SetOrder(float newOrder);
    LayerMask Sees() const { return sees; }
    void SetSees(LayerMask layers) { sees = layers; }
    RenderTexture* Target() const { return target.Get(); } // none: the screen
    void SetTarget(RenderTexture* texture);
    Color Background() const { return background; } // opacity 0: keeps what stands there
    void SetBackground(Color color) { background = color; }
    bool CullsHidden() const { return cullsHidden; }
    void SetCullsHidden(bool on) { cullsHidden = on; }
    float Vignette() const { return vignette; } // how dark the corners are
    float Aspect() const;                       // width over height of its target

    void Draw();                                              // now, also when disabled
    void Draw(std::string_view shader, std::string_view tag); // everything with this shader
    // Only if its texture would change. False: it shows the same as before.
    bool DrawChanges();

    // Pixels of the target from its lower left, and the distance in front of the camera; negative behind.
    Vec3 ToScreen(Vec3 point) const;
    Vec3 ToViewport(Vec3 point) const; // the same in 0..1

    Mat4 View() const;
    Mat4 Projection() const;

    // For the renderer: components of its object that change the finished picture.
    bool HasImageReceivers() const;
    void SendImage(RenderTexture* image); // null from a camera that sees nothing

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

    uint64_t lastHash = 0; // of what its texture shows

    Size TargetSize() const;
};
