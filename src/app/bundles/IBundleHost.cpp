/*
 * Keeps a pointer to the current host without owning it; Use must come before Current.
 */
#include "app/bundles/IBundleHost.h"
#include "platform/core/Errors.h"

static IBundleHost* current = nullptr;

IBundleHost& IBundleHost::Current() {
    Require(current != nullptr, "There is no bundle host");
    return *current;
}

void IBundleHost::Use(IBundleHost* host) { current = host; }
