/*
 * Loads the atlases and uploads one per frame, then remembers the window's context, so that later
 * calls return at once until the context changes.
 */
#include "platform/ui/TexturePreload.h"
#include "platform/content/Content.h"
#include "platform/device/Window.h"
#include "platform/render/Render.h"
#include "platform/render/Texture.h"

Routine TexturePreload::UploadAll() {
    static int completeContext = 0; // has all images
    const int context = Window::Context();
    if (!Render::HasWindow() || !Window::IsVisible() || completeContext == context)
        co_return;
    std::vector<Ref<Texture>> atlases;
    for (Texture* atlas : Content::LoadFolder<Texture>("atlases"))
        atlases.emplace_back(atlas);
    for (const Ref<Texture>& atlas : atlases) {
        if (atlas)
            atlas->Handle();
        co_await NextFrame();
    }
    // Set after the last atlas, so a run that stops halfway doesn't count as complete.
    completeContext = context;
}
