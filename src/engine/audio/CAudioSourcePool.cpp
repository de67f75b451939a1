/*
 * Creates sound sources up front and hands out the first idle one in order of creation. If none is
 * idle, it adds another, which stays in the pool for later sounds.
 */
#include "engine/audio/CAudioSourcePool.h"
#include "platform/core/Log.h"
#include "platform/scene/Transform.h"
#include <algorithm>

// A size of 0 is valid: the first request then creates a source.
CAudioSourcePool::CAudioSourcePool(Transform* parent, int initialSize) : parentPoolHolder(parent) {
    for (int i = 0; i < initialSize; i++)
        Add();
}

CAudioSourceWrapper& CAudioSourcePool::GetSourceNotPlaying() {
    // A source attached to another object may have been destroyed with it.
    std::erase_if(items, [](const Ref<CAudioSourceWrapper>& source) { return !source; });
    for (const Ref<CAudioSourceWrapper>& source : items)
        if (!source->IsPlaying())
            return *source;
    Log::Warning("[AudioSourcePool]: Nie je k dispozícií žiadny Audio Source! Možno je na čase navýšiť pool. Pridávam "
                 "nový Audio Source.");
    return Add();
}

CAudioSourceWrapper& CAudioSourcePool::Add() {
    auto* source = SceneObject::Create("AudioSourcePooledObject").Add<CAudioSourceWrapper>();
    // Init adds the SoundSource component, so it has to run before the wrapper is handed out.
    source->Init(parentPoolHolder.Get());
    items.push_back(source);
    return *source;
}
