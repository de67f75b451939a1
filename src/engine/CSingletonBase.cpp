/*
 * Finds or creates the single instance of each singleton class and tracks its life. Each class has
 * one static Core, which links itself into a list so that a reset can reach them all. Creation
 * first adopts an instance from the loaded scenes, otherwise makes an object and takes the
 * component from it, then publishes the instance and runs its callbacks. The component's own
 * create, destroy and quit events keep the Core in step.
 */
#include "engine/CSingletonBase.h"
#include "engine/CExtendedBehaviourBase.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include "platform/scene/Find.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Scenes.h"

DESCRIBE(CSingletonBase, CExtendedBehaviour)
END

CSingletonBase::Core* CSingletonBase::newest = nullptr;
// The comma expression registers the reset during static initialisation; the variable exists only
// to trigger it.
static const bool isRegistered [[maybe_unused]] = (Frame::AddReset(&CSingletonBase::ForgetAll), true);

void CSingletonBase::ForgetAll() {
    for (Core* core = newest; core; core = core->next) {
        core->Forget();
        core->initialized = core->destroyed = false;
    }
    CExtendedBehaviourBase::isQuiting = false;
}

void CSingletonBase::OnCreate() {
    CSingletonBase* live = GetCore().instance.Get();
    // Nothing is published yet while Create is still building the instance. A second component on
    // the same object is spared, because destroying that object would take the real instance with
    // it.
    if (!live || &live->GetObject() == &GetObject())
        return;
    Log::Error("Nalezen duplicitní singleton " + std::string(GetType().Name()) + " - mažu se!", this);
    Destroy(&GetObject());
}

void CSingletonBase::OnDestroy() {
    if (GetCore().instance == this) // a duplicate must not reset the real instance
        GetCore().Forget();
}

void CSingletonBase::OnQuit() {
    // From here Core::Instance returns null and creates nothing, until the flag is cleared.
    GetCore().destroyed = true;
    GetCore().Forget();
}

CSingletonBase::Core::Core(const Type& (*type)(), const CSingletonAttribute* attribute)
    : type(type), attribute(attribute), next(newest) {
    // `newest` is constant-initialised, so it is already null when the first Core is constructed,
    // whatever the order of static objects across files.
    newest = this;
}

void CSingletonBase::Core::Forget() {
    // `initialized` and `destroyed` are left alone. Unless `destroyed` is set, the next access
    // runs Create again.
    instance = {};
    instantiated = false;
}

void CSingletonBase::Core::Create() {
    if (destroyed || instantiated)
        return;
    CSingletonBase* service = Adopt();
    if (!service) {
        SceneObject* object = Make();
        // A component of the template may have asked for the singleton meanwhile: then it is already initialised.
        if (!object || instantiated)
            return;
        service = On(*object);
    }
    // Published before the callbacks, so that a call of Instance() inside them returns this object
    // and doesn't enter Create again.
    instance = service;
    instantiated = true;
    service->OnInstanceCreated();
    service->Init();
    initialized = true;
}

// Returns the first instance in the loaded scenes and destroys the others.
CSingletonBase* CSingletonBase::Core::Adopt() const {
    std::vector<CSingletonBase*> found = Find::All<CSingletonBase>();
    // The search returns singletons of every class. Each class has its own Core, so comparing
    // addresses picks out this one.
    std::erase_if(found, [this](CSingletonBase* one) { return &one->GetCore() != this; });
    if (found.empty())
        return nullptr;
    if (found.size() > 1)
        Log::Warning("There is more than one instance of Singleton of type \"" + std::string(type().Name()) +
                     "\". Keeping the first one. Destroying the others.");
    SceneObject& kept = found.front()->GetObject();
    // Compares objects, not components: the kept object must survive even if it holds two
    // instances.
    for (CSingletonBase* other : found)
        if (&other->GetObject() != &kept)
            Destroy(&other->GetObject());
    return found.front();
}

// Creates the object, from the template if there is one.
SceneObject* CSingletonBase::Core::Make() const {
    bool persistant = attribute && attribute->Persistant();
    std::string name = (persistant ? "#(SP) " : "#(S) ") + std::string(type().Name());
    SceneObject* object = nullptr;
    // The ban lists apply only to templates; without a template, the object is created in any
    // scene.
    if (!attribute || attribute->Name().empty()) {
        object = &SceneObject::Create(name);
    } else if (IsBanned()) {
        Log::Error("Pokoušíš se vyrobit singleton v zabanované scéně. Vytváření ruším!");
        return nullptr;
    } else {
        auto* original = Content::Load<SceneObject>(attribute->Name());
        if (!original) {
            Log::Error("Na cestě " + std::string(attribute->Name()) + " není žádný prefab");
            return nullptr;
        }
        object = Instantiate(original);
        object->SetName(name);
    }
    if (persistant)
        Scenes::Keep(*object);
    return object;
}

bool CSingletonBase::Core::IsBanned() const {
    const Scene& scene = Scenes::Active();
    return Contains(attribute->BanedSceneIndexes(), scene.Index()) ||
           Contains(attribute->BanedSceneNames(), scene.Name());
}

// Returns the singleton on this object, and adds it if it is missing.
CSingletonBase* CSingletonBase::Core::On(SceneObject& object) const {
    for (CSingletonBase* one : object.GetAll<CSingletonBase>())
        if (&one->GetCore() == this)
            return one;
    // The cast holds because `type` describes the class T that derives from CSingleton<T>.
    return static_cast<CSingletonBase*>(object.Add(type()));
}
