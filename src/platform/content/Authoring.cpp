/*
 * Holds the registries that static objects fill before main and that are searched by scheme or
 * name afterwards. Each registry is a static inside a function, so it exists as soon as the first
 * constructor needs it, whatever order the source files are initialised in. A lookup that finds
 * nothing returns null.
 */
#include "platform/content/Authoring.h"
#include <map>

static std::vector<AssetMaker*>& Makers() {
    static std::vector<AssetMaker*> makers;
    return makers;
}
AssetMaker::AssetMaker(std::string_view scheme) : scheme(scheme) { Makers().push_back(this); }
const std::vector<AssetMaker*>& AssetMaker::All() { return Makers(); }
AssetMaker* AssetMaker::Find(std::string_view scheme) {
    for (AssetMaker* maker : Makers())
        if (maker->scheme == scheme)
            return maker;
    return nullptr;
}

// Each function type T gets a map of its own, so the kinds of extension stay apart only while
// their signatures differ. A name registered twice keeps the later function.
template <class T> static std::map<std::string, T, std::less<>>& Named() {
    static std::map<std::string, T, std::less<>> named;
    return named;
}
template <class T> static T FindNamed(std::string_view name) {
    auto found = Named<T>().find(name);
    return found == Named<T>().end() ? nullptr : found->second;
}

ShortKey::ShortKey(std::string_view name, Apply apply) { Named<Apply>()[std::string(name)] = apply; }
ShortKey::Apply ShortKey::Find(std::string_view name) { return FindNamed<Apply>(name); }
TextForm::TextForm(std::string_view className, Read read) { Named<Read>()[std::string(className)] = read; }
TextForm::Read TextForm::Find(std::string_view className) { return FindNamed<Read>(className); }
TablePath::TablePath(std::string_view className, PathOf pathOf) { Named<PathOf>()[std::string(className)] = pathOf; }
TablePath::PathOf TablePath::Find(std::string_view className) { return FindNamed<PathOf>(className); }

static std::vector<TextStep::Run>& Steps() {
    static std::vector<TextStep::Run> steps;
    return steps;
}
TextStep::TextStep(Run run) { Steps().push_back(run); }
const std::vector<TextStep::Run>& TextStep::All() { return Steps(); }
