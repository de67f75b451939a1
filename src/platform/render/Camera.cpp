/*
 * Keeps the enabled cameras in a shared list sorted by order, and converts world points to clip
 * space or to positions in the target. Drawing itself is left to FrameRenderer, which gets
 * lastHash from DrawChanges to tell whether the image would differ. SendImage passes a finished
 * image through those components of the same object that take one.
 */
#include "platform/render/Camera.h"
#include "platform/core/Change.h"
#include "platform/device/Screen.h"
#include "platform/render/FrameRenderer.h"
#include "platform/render/RenderTexture.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

DESCRIBE(Camera, Component)
    FIELDS(fieldOfView, near, far, order, sees, target, background, cullsHidden, vignette)
END

static std::vector<Camera*>& Working() {
    // Never destroyed, so that cameras destroyed during program exit can still erase themselves.
    static auto& cameras = *new std::vector<Camera*>;
    return cameras;
}

std::span<Camera* const> Camera::All() { return Working(); }

Camera::~Camera() { std::erase(Working(), this); }

void Camera::OnEnable() {
    auto& all = Working();
    // upper_bound puts a camera behind those of equal order, so the one enabled later is drawn
    // later.
    all.insert(std::upper_bound(all.begin(), all.end(), this,
                                [](const Camera* a, const Camera* b) { return a->order < b->order; }),
               this);
}

void Camera::OnDisable() { std::erase(Working(), this); }

void Camera::SetOrder(float newOrder) {
    if (!Change(order, newOrder))
        return;
    // Only a camera that was in the list is inserted again, at its new place; a disabled one must
    // not be added here.
    if (std::erase(Working(), this))
        OnEnable();
}

void Camera::SetTarget(RenderTexture* texture) {
    target = texture;
    // The hash describes the image in the previous texture.
    lastHash = 0;
}

Size Camera::TargetSize() const { return target ? target->GetSize() : Screen::Current(); }

float Camera::Aspect() const {
    Size size = TargetSize();
    return size.height > 0 ? static_cast<float>(size.width) / static_cast<float>(size.height) : 1;
}

Mat4 Camera::View() const {
    const Transform& transform = GetTransform();
    return Inverse(Mat4::Of(transform.Position(), transform.Rotation()));
}

Mat4 Camera::Projection() const {
    float zoom = 1 / std::tan(std::clamp(fieldOfView, 1.0f, 179.0f) * toRadians / 2);
    float depth = std::max(far - near, 1e-3f);
    Mat4 projection;
    projection.m[0] = zoom / Aspect();
    projection.m[5] = zoom;
    projection.m[10] = (far + near) / depth;
    projection.m[11] = 1;
    // With w = z, a point at z = near ends up at -near / near = -1 and one at z = far at far / far
    // = 1.
    projection.m[14] = -2 * far * near / depth;
    projection.m[15] = 0;
    return projection;
}

// Same result as View and Projection, without their matrices: called for hundreds of elements per frame.
Vec3 Camera::ToViewport(Vec3 point) const {
    Vec3 seen = Inverse(GetTransform().Rotation()) * (point - Position());
    float zoom = 1 / std::tan(std::clamp(fieldOfView, 1.0f, 179.0f) * toRadians / 2);
    // Behind the camera seen.z is negative and mirrors x and y, so callers must check z. A point
    // level with the eye gives the centre instead of a division by zero.
    float share = std::abs(seen.z) > 1e-6f ? 0.5f * zoom / seen.z : 0;
    return {0.5f + seen.x * share / Aspect(), 0.5f + seen.y * share, seen.z};
}

Vec3 Camera::ToScreen(Vec3 point) const {
    Vec3 share = ToViewport(point);
    Size size = TargetSize();
    return {share.x * static_cast<float>(size.width), share.y * static_cast<float>(size.height), share.z};
}

bool Camera::DrawChanges() { return FrameRenderer::DrawChanges(*this, lastHash); }
void Camera::Draw() {
    lastHash = 0;
    FrameRenderer::DrawCamera(*this, {}, {});
}

void Camera::Draw(std::string_view shader, std::string_view tag) { FrameRenderer::DrawCamera(*this, shader, tag); }

static bool ReceivesImage(const Component& component) {
    return component.IsAlive() && component.IsEnabled() && component.GetType().Has(Hook::CameraImage);
}

// Each component receives the image of the previous one; the last one draws into the target.
void Camera::SendImage(RenderTexture* image) {
    std::vector<Component*> receivers;
    for (const auto& component : GetObject().Components())
        if (ReceivesImage(*component))
            receivers.push_back(component.get());
    for (size_t i = 0; i < receivers.size(); i++) {
        bool isLast = i + 1 == receivers.size();
        Size size = TargetSize();
        // With three receivers, the first draws into a taken texture A, the second reads A and
        // draws into B, and the third reads B and draws into the target, where null is the screen.
        RenderTexture* next = isLast ? target.Get() : RenderTexture::Take(size.width, size.height);
        try {
            receivers[i]->OnCameraImage(image, next);
        } catch (...) { // the rest of the frame is still drawn
            Log::Exception(std::current_exception(), receivers[i]);
        }
        // The first image belongs to the caller; the later ones were taken here.
        if (i > 0)
            image->Release();
        image = next;
    }
}

bool Camera::HasImageReceivers() const {
    return std::ranges::any_of(GetObject().Components(),
                               [](const auto& component) { return ReceivesImage(*component); });
}
