/*
 * Chooses the initial quality by memory size, but Low for a shown window with software rendering.
 */
#include "app/settings/DefaultQuality.h"
#include "platform/device/Window.h"
#include "platform/render/GraphicsCard.h"

EQuality DefaultQuality(int memoryMb) {
    if (IsSlowDesktop())
        return EQuality::Low;
    // The limits are exclusive: 3500 still gives High, and 1800 Medium.
    return memoryMb > 3500 ? EQuality::Ultra : memoryMb > 1800 ? EQuality::High : EQuality::Medium;
}

bool IsSlowDesktop() { return Window::Kind() == WindowKind::Shown && GraphicsCard::IsSoftware(); }
