/*
 * Hands out copies of a template and takes them back through a queue kept in a vector: TakeFree
 * advances firstFree, PutFree appends, and DropTaken erases the used front. allObjects lists taken
 * and free copies alike, so Reset can reach those in use. The isFree flag of a copy tells whether
 * it waits in the queue. Copies can be destroyed from outside; their references then test as null
 * and are skipped or removed.
 */
#include "engine/pools/CResourcesPool.h"
#include "platform/core/Log.h"
#include "platform/render/Figure.h"
#include "platform/scene/Transform.h"
#include "platform/text/Text.h"
#include <algorithm>

CResourcesPool::CResourcesPool(CPoolIdBase* original, Transform* parentSingleton, const EnumType* enumType, int poolId,
                               bool debugMode)
    : Template(original), initialCacheSize(original->GetPoolSize()), debugMode(debugMode) {
    std::string name = enumType ? enumType->NameOf(poolId) : ToText(poolId);
    ParentObject = &SceneObject::Create(name, parentSingleton).GetTransform();
    Figure::Prepare(original->GetObject());
    // With a size of 0 or less the pool starts empty, and the first Take creates a copy.
    if (initialCacheSize > 0)
        CreateResources(initialCacheSize);
}

void CResourcesPool::CreateResources(int count) {
    if (!Template)
        return Log::Warning("Can't initialize Object poool because prefab is null");
    for (int i = 0; i < count; i++) {
        CPoolIdBase* copy = Instantiate(Template, ParentObject.Get());
        // The parts are collected now so that the first OnGetFromPool reaches them; OnStart then
        // skips this step.
        copy->Init();
        copy->GetObject().SetActive(false);
        // Must come before PutFree, which sizes the queue by the number of copies.
        allObjects.push_back(copy);
        PutFree(*copy);
    }
}

SceneObject* CResourcesPool::Get(bool setActive) {
    CPoolIdBase* copy = Take(setActive);
    return copy ? &copy->GetObject() : nullptr;
}

CPoolIdBase* CResourcesPool::Take(bool setActive) {
    CPoolIdBase* copy = TakeFree();
    if (!copy) {
        if (debugMode && Template)
            Log::Warning("Pool size was increased for " + std::string(Template->Name()));
        // Adds nothing if the template is gone; the second TakeFree then finds no copy and the
        // caller gets null.
        CreateResources(1);
        copy = TakeFree();
    }
    if (!copy)
        return nullptr;
    // isActive is set after the activation, so code that runs during it still sees IsActive() as
    // false.
    if (setActive)
        copy->GetObject().SetActive(true);
    copy->isActive = true;
    return copy;
}

// Skips copies that were destroyed, for example with their scene.
CPoolIdBase* CResourcesPool::TakeFree() {
    while (firstFree < freeObjects.size()) {
        // The position advances for lost copies too, so each of them is met only once.
        CPoolIdBase* copy = freeObjects[firstFree++].Get();
        if (copy) {
            copy->isFree = false;
            return copy;
        }
        if (firstFree < freeObjects.size())
            Log::Error("V poolu je null hodnota pro objekt " + std::string(Template ? Template->Name() : "") +
                       " - je to relativně ok, pokud jich není moc posobě, ale jepší by bylo to asi pořešit");
    }
    return nullptr;
}

// Reuses the space of taken copies before it allocates more.
void CResourcesPool::PutFree(CPoolIdBase& copy) {
    // With 10 copies, a capacity below 20 is raised to 40. The surplus lets taken entries pile up
    // at the front, so they need not be erased at each return.
    if (freeObjects.capacity() < allObjects.size() * 2)
        freeObjects.reserve(allObjects.size() * 4); // saves a reallocation for each further copy
    // A full vector is compacted before it grows: the entries before firstFree are erased and
    // their space is used again.
    if (freeObjects.size() == freeObjects.capacity())
        DropTaken();
    freeObjects.push_back(&copy);
    copy.isFree = true;
}

void CResourcesPool::DropTaken() {
    freeObjects.erase(freeObjects.begin(), freeObjects.begin() + static_cast<std::ptrdiff_t>(firstFree));
    firstFree = 0;
}

void CResourcesPool::Return(CPoolIdBase* copy, bool reparent) {
    if (!copy)
        return Log::Warning("You are trying return null object to " +
                            std::string(ParentObject ? ParentObject->Name() : ""));
    // A second return is ignored. Otherwise the copy would be queued twice and handed to two users
    // at once.
    if (copy->isFree)
        return;
    // The parts are told while the copy is not yet queued, so a Get made from this event can't
    // hand out the same copy.
    copy->OnReturnToPool();
    PutFree(*copy);
    copy->GetObject().SetActive(false);
    copy->isActive = false;
    Transform& transform = copy->GetTransform();
    // Without `reparent` the copy stays under its current parent and is lost if that parent is
    // destroyed.
    if (reparent && transform.Parent() != ParentObject.Get())
        transform.SetParent(ParentObject.Get(), Keep::World);
}

void CResourcesPool::Reset() {
    // Removes copies that are lost already; the test in the loop covers those destroyed by events
    // during the reset.
    ForgetLost();
    for (size_t i = 0; i < allObjects.size(); i++) // OnReturnToPool may create further copies
        if (CPoolIdBase* copy = allObjects[i].Get())
            Return(copy, true);
}

// The first copies are next to each other in memory. Those added during a fight are scattered and keep otherwise unused
// memory pages occupied.
void CResourcesPool::DropExcess() {
    // The larger of both sizes counts, but at least 1. With an initial size of 5, a template size
    // of 8 and 12 copies, those at positions 8 to 11 are destroyed. Call this after Reset, so that
    // the copies are free and no lost ones remain in the list.
    const int kept = std::max(initialCacheSize, Template ? Template->GetPoolSize() : 0);
    for (int i = std::max(kept, 1); i < CopyCount(); i++)
        Destroy(&allObjects[static_cast<size_t>(i)]->GetObject());
    // Taken entries must go first: the removal below shifts positions, and firstFree would then
    // point to a wrong entry. The removal itself relies on references to destroyed copies being
    // null by now.
    DropTaken();
    std::erase_if(freeObjects, [](const Ref<CPoolIdBase>& copy) { return !copy; });
    ForgetLost();
}

void CResourcesPool::ReInit() {
    if (!Template || !Template->CanReinit())
        return;
    // Takes back all copies first, so that none is in use when the surplus is destroyed.
    Reset();
    // With 12 copies and a template size of 8 the excess is 4, and the four oldest are destroyed.
    // With 5 copies it is -3, and three are created.
    int excess = CopyCount() - Template->GetPoolSize();
    if (excess < 0)
        return CreateResources(-excess);
    // Sets firstFree to 0, so erasing single entries below can't move the start of the queue.
    DropTaken();
    for (int i = 0; i < excess; i++) {
        // Taken out of the queue before it is destroyed, so TakeFree doesn't meet it later as a
        // lost copy.
        std::erase(freeObjects, allObjects[static_cast<size_t>(i)]);
        Destroy(&allObjects[static_cast<size_t>(i)]->GetObject());
    }
    allObjects.erase(allObjects.begin(), allObjects.begin() + excess);
}

void CResourcesPool::CleanupInstance() {
    // Without a template, a later Get returns null instead of filling the pool again.
    Template = nullptr;
    freeObjects.clear();
    firstFree = 0;
    // Needed before the loop, which uses each reference without a test.
    ForgetLost();
    // The member is emptied before the first copy is destroyed, so code that runs meanwhile finds
    // no copies in the pool.
    for (const Ref<CPoolIdBase>& copy : std::exchange(allObjects, {}))
        Destroy(&copy->GetObject());
    if (ParentObject)
        Destroy(&ParentObject->GetObject());
    ParentObject = nullptr;
}

void CResourcesPool::ForgetLost() {
    std::erase_if(allObjects, [](const Ref<CPoolIdBase>& copy) { return !copy; });
}

void CResourcesPool::ReportMissing(const CPoolIdBase& copy, std::string_view type) {
    Log::Error("Požadovaný obejkt " + std::string(copy.Name()) + " nemá komponentu " + std::string(type));
}
