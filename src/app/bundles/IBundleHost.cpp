#include "app/bundles/IBundleHost.h"
#include "platform/core/Errors.h"

static IBundleHost* current = nullptr;

IBundleHost& IBundleHost::Current() {
    Require(current != nullptr, "Bundles were asked for without a game around them");
    return *current;
}

void IBundleHost::Use(IBundleHost* host) { current = host; }
