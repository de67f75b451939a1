/*
 * Fills and clears the requests and describes them as text. The text grows along the class chain:
 * CMenuAction adds the menu id to the type's name, and CMenuOpenAction puts a prefix before that.
 */
#include "ui/menus/CMenuActions.h"
#include "platform/text/Format.h"

namespace {
std::string_view KindOf(const CMenuManagerBase::CMenuActionBase& request) {
    if (dynamic_cast<const CMenuManagerBase::CMenuOpenAction*>(&request))
        return "CMenuOpenAction";
    // Whatever is neither open nor close gets the last name, so a new kind of request needs its
    // own branch.
    return dynamic_cast<const CMenuManagerBase::CMenuCloseAction*>(&request) ? "CMenuCloseAction"
                                                                             : "CMenuCloseCurentAction";
}
} // namespace

std::string CMenuManagerBase::CMenuActionBase::ToText() const { return std::string(KindOf(*this)); }

void CMenuManagerBase::CMenuAction::InitMenuAction(int menuId, OnMenu onComplete, OnResult onFail) {
    MenuId = menuId;
    OnComplete = std::move(onComplete);
    OnFail = std::move(onFail);
}
// Dropping the callbacks frees what they captured while the request lies in its pool. MenuId stays
// until InitMenuAction overwrites it.
void CMenuManagerBase::CMenuAction::Reset() {
    CMenuActionBase::Reset();
    OnComplete = nullptr;
}
std::string CMenuManagerBase::CMenuAction::ToText() const { return Format("{0} menuId {1}", KindOf(*this), MenuId); }

std::string CMenuManagerBase::CMenuOpenAction::ToText() const { return "OEPN | " + CMenuAction::ToText(); }

// Has the form of a unique_ptr deleter, but hands the request back to its pool instead of deleting
// it.
void CMenuManagerBase::BackToPool::operator()(CMenuActionBase* request) const { request->Return(); }
