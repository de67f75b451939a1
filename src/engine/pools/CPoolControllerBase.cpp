/*
 * Keeps one CResourcesPool per template id and routes objects to and from it. Init creates the
 * pools, so it must come before Get. Get takes a copy and passes the event to its CPoolIdBase;
 * Return finds the pool again through the id that the copy carries. Reset takes back the copies of
 * every pool and then trims the pools.
 */
#include "engine/pools/CPoolControllerBase.h"
#include "platform/core/Log.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "platform/text/Text.h"

DESCRIBE(CPoolControllerBase)
    SOME_FIELDS(templates, poolHolder, debugMode)
END

Transform& CPoolControllerBase::Holder() {
    // Created on first use, and again if the object was destroyed.
    if (!holder) {
        SceneObject& object = SceneObject::Create("");
        Scenes::Keep(object);
        holder = &object.GetTransform();
    }
    return *holder;
}

void CPoolControllerBase::Init(const std::vector<CPoolIdBase*>& more, bool removeExcess) {
    std::vector<CPoolIdBase*> wanted;
    for (const Ref<CPoolIdBase>& authored : templates)
        wanted.push_back(authored.Get());
    wanted.insert(wanted.end(), more.begin(), more.end());
    // Empty template slots and null arguments are dropped before GetId() is called on the rest.
    std::erase(wanted, nullptr);

    std::vector<int> ids;
    for (CPoolIdBase* one : wanted) {
        int id = one->GetId();
        ids.push_back(id);
        // If two templates share an id, the second finds the pool of the first and only
        // re-initialises it; its own object is not used.
        if (CResourcesPool* known = Find(id))
            known->ReInit();
        else
            poolDatabase.Add(id, std::make_unique<CResourcesPool>(one, &Holder(), one->GetEnumType(), id, debugMode));
    }
    if (!removeExcess)
        return;
    // The ids are collected first because Remove changes the map, which must not happen while the
    // loop walks through it.
    std::vector<int> excess;
    for (auto& [id, pool] : poolDatabase)
        if (!Contains(ids, id))
            excess.push_back(id);
    for (int id : excess)
        Remove(id);
}

void CPoolControllerBase::Remove(int id) {
    // The pool must destroy its copies itself; dropping the map entry alone would leave them in
    // the scene.
    if (CResourcesPool* pool = Find(id))
        pool->CleanupInstance();
    poolDatabase.Remove(id);
}

CResourcesPool* CPoolControllerBase::Find(int id) {
    auto* pool = poolDatabase.Find(id);
    return pool ? pool->get() : nullptr;
}

SceneObject* CPoolControllerBase::Get(int id, bool setActive) {
    CResourcesPool* pool = Find(id);
    if (!pool) {
        Log::Error("Identifikátor '" + ToText(id) + "' ve seznamu poolů neexisuje, nebo je ve prázdný!");
        return nullptr;
    }
    SceneObject* copy = pool->Get(setActive);
    // The object is already active here if setActive is true, so its components get the event
    // after the activation.
    if (copy)
        copy->Get<CPoolIdBase>()->OnGetFromPool();
    return copy;
}

void CPoolControllerBase::Return(SceneObject* target, bool reparent) {
    // A null target and an object without CPoolIdBase are treated alike: the other overload logs a
    // message and does nothing.
    Return(target ? target->Get<CPoolIdBase>() : nullptr, reparent);
}

void CPoolControllerBase::Return(CPoolIdBase* poolId, bool reparent) {
    if (!poolId)
        return Log::Info("Objekt který ničím nemá komponentu poolu");
    if (CResourcesPool* pool = Find(poolId->GetId()))
        pool->Return(poolId, reparent);
    else
        Log::Info("Objekt není napoolovaný");
}

void CPoolControllerBase::Reset() {
    for (auto& [id, pool] : poolDatabase) {
        // Reset must come first. DropExcess selects copies by their order of creation, so it would
        // also destroy copies that are still in use.
        pool->Reset();
        pool->DropExcess();
    }
}

void CPoolControllerBase::ReportUnknown(int id) const {
    Log::Error("Identifikátor '" + ToText(id) + "' ve seznamu poolů pro " +
               std::string(poolHolder ? poolHolder->Name() : "") + " neexisuje, nebo je ve prázdný!");
}
