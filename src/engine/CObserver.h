#pragma once
#include "engine/IObserver.h"
#include "engine/ISubject.h"
#include "platform/scene/Find.h"

// A component that observes a subject. Derived classes set the subject in InitSubject.
class CObserver : public Component, public IObserver {
    DESCRIBED(CObserver)

public:
    void AttachMe();
    // Observes component T of the object with this tag. False if that is no subject.
    template <class T = ISubject> bool LoadSubjectByTag(std::string_view tagName) {
        SceneObject* object = TaggedObject(tagName);
        return object && TakeSubject(dynamic_cast<ISubject*>(object->Get<T>()));
    }

protected:
    virtual void InitSubject() = 0;
    void OnCreate() override;

    Ref<ISubject> subject;

private:
    static SceneObject* TaggedObject(std::string_view tag);
    bool TakeSubject(ISubject* found);
};
