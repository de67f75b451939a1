/*
 * Connects an observer to its subject on creation. InitSubject must set `subject`, for example
 * through LoadSubjectByTag, before AttachMe uses it; without a subject an error is logged and
 * nothing is attached.
 */
#include "engine/CObserver.h"
#include "engine/CEngineDebug.h"
#include "platform/core/Log.h"

DESCRIBE(CObserver, Component)
END

void CObserver::OnCreate() {
    InitSubject();
    AttachMe();
}

void CObserver::AttachMe() {
    if (subject)
        subject->Attach(this);
    else
        CEngineDebug::LogError("Subject neni definovany.");
}

SceneObject* CObserver::TaggedObject(std::string_view tag) {
    SceneObject* object = Find::ByTag(tag);
    if (!object)
        Log::Error("Zadany nazev stitku(" + std::string(tag) + ") nenalezen");
    return object;
}

// A null leaves the earlier subject in place.
bool CObserver::TakeSubject(ISubject* found) {
    if (found)
        subject = found;
    else
        Log::Error("Nebyl nalezen subject na zadanem objektu.");
    return found != nullptr;
}
