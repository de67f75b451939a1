/*
 * Pools floating texts by kind. AddText takes a part from its kind's free list, or copies the
 * template, and starts it; each late update moves the running parts and returns those that have
 * ended. A pooled part is in one of the two lists at a time, and the template itself in neither.
 */
#include "ui/widgets/CFloatingTextControllerBase.h"
#include "platform/render/Camera.h"
#include "platform/scene/Transform.h"
#include "platform/ui/Canvas.h"
#include "ui/widgets/CFloatingTextPartBase.h"

DESCRIBE(CFloatingTextControllerBase, Component)
    FIELDS(partTemplates, cam)
END

void CFloatingTextControllerBase::Init() {
    canvas = InParents<Canvas>(true);
    for (const Ref<CFloatingTextPartBase>& part : partTemplates) {
        // Registered first, because GetPart looks the kind up.
        kinds.Add(part->Id(), {part.Get(), {}, {}});
        part->Init(*this);
        part->SetActive(false);
        ReturnPart(GetPart(part->Id())); // create the first one in advance
    }
}

void CFloatingTextControllerBase::AddText(int id, std::string_view text, Vec3 position) {
    GetPart(id).Invoke(text, position);
}

CFloatingTextPartBase& CFloatingTextControllerBase::GetPart(int partId) {
    SKind& kind = kinds.At(partId);
    CFloatingTextPartBase* part;
    if (kind.free.empty()) {
        part = Instantiate(kind.partTemplate, kind.partTemplate->GetTransform().Parent());
        part->Init(*this);
    } else {
        // Taken from the front and returned to the back, so that the parts, each with its own
        // curve, take turns.
        part = kind.free.front();
        kind.free.erase(kind.free.begin());
    }
    kind.running.push_back(part);
    return *part;
}

void CFloatingTextControllerBase::ReturnPart(CFloatingTextPartBase& part) {
    SKind& kind = kinds.At(part.Id());
    // A part that isn't running is ignored, so a second return can't put it into the free list
    // twice.
    auto found = std::ranges::find(kind.running, &part);
    if (found != kind.running.end())
        ReturnAt(kind, static_cast<size_t>(found - kind.running.begin()));
}

void CFloatingTextControllerBase::ReturnAt(SKind& kind, size_t index) {
    CFloatingTextPartBase* part = kind.running[index];
    kind.running.erase(kind.running.begin() + static_cast<std::ptrdiff_t>(index));
    kind.free.push_back(part);
    part->SetActive(false);
}

void CFloatingTextControllerBase::DiscardAll() {
    for (auto& [id, kind] : kinds)
        while (!kind.running.empty())
            ReturnAt(kind, kind.running.size() - 1);
}

void CFloatingTextControllerBase::OnLateUpdate() {
    // Runs backwards within a kind, because ReturnAt erases: removing index 2 of 4 moves only
    // index 3, which has been handled.
    for (auto& [id, kind] : kinds)
        for (size_t i = kind.running.size(); i-- > 0;) {
            if (kind.running[i]->IsRunning())
                kind.running[i]->Place();
            else
                ReturnAt(kind, i);
        }
}
