/*
 * Keeps the table of described classes and, guided by each field's ValueType, copies values and
 * walks references without knowing their C++ types. Registrations link themselves into a list
 * during static initialisation; the first lookup turns that list into the one registry that Find,
 * Of and All share. It must come after all registrations have run, because later ones aren't
 * picked up. CopyFields and CopyValue call each other down through nested values, and
 * VisitReferences descends in the same way.
 */
#include "platform/core/Describe.h"
#include <mutex>
#include <typeindex>
#include <unordered_map>

namespace {
const Registration* newest = nullptr; // constant-initialised, so it is ready before any registration runs

struct Registry {
    std::vector<const Type*> all;
    std::unordered_map<std::string_view, const Type*> byName;
    std::unordered_map<std::type_index, const Type*> byInfo;

    Registry() {
        for (const Registration* one = newest; one; one = one->next) {
            const Type& type = one->type();
            all.push_back(&type);
            // If two classes have the same name, emplace keeps the first one, which is the last
            // registered, as the list starts with it.
            byName.emplace(type.name, &type);
            byInfo.emplace(*type.info, &type);
        }
        // The list follows the order of static initialisation, which can differ between builds.
        std::ranges::sort(all, [](const Type* a, const Type* b) { return a->Name() < b->Name(); });
    }
};

const Registry& TheRegistry() {
    static const Registry registry;
    return registry;
}
} // namespace

Registration::Registration(const Type& (*type)()) : type(type), next(newest) { newest = this; }

const Type* Type::Find(std::string_view className) {
    auto& known = TheRegistry().byName;
    auto found = known.find(className);
    return found == known.end() ? nullptr : found->second;
}

const Type* Type::Of(const std::type_info& info) {
    auto& known = TheRegistry().byInfo;
    auto found = known.find(info);
    return found == known.end() ? nullptr : found->second;
}

const std::vector<const Type*>& Type::All() { return TheRegistry().all; }

// Tests asObject before calling make, since a plain record made here couldn't be returned and
// would leak.
Object* Type::Create() const { return make && asObject ? asObject(make()) : nullptr; }

const Field* Type::FindField(std::string_view fieldName) const {
    // Starts at the class itself, so its field hides one of the same name in a base.
    for (const Type* type = this; type; type = type->base)
        if (const Field* field = FindIn(type->fields, fieldName, &Field::name))
            return field;
    return nullptr;
}

const Handler* Type::FindHandler(std::string_view handlerName) const {
    for (const Type* type = this; type; type = type->base)
        if (const Handler* handler = FindIn(type->handlers, handlerName, &Handler::name))
            return handler;
    return nullptr;
}

void CopyFields(const Type& type, void* to, const void* from) {
    if (type.base)
        CopyFields(*type.base, to, from);
    for (const Field& field : type.fields)
        CopyValue(*field.type, field.In(to), field.In(from));
}

// Copies the handlers from content; delegates that code added stay with the original only.
static void CopyListeners(const ValueType& type, void* to, const void* from) {
    type.clear(to);
    // Needs the const_cast because rewire may replace the source's list with a copy, if a running
    // call still holds it.
    type.rewire(const_cast<void*>(from), [&](Ref<Object>& target, const Handler& handler, const Argument& argument) {
        type.wire(to, target.Get(), handler, argument);
    });
}

void CopyValue(const ValueType& type, void* to, const void* from) {
    // A record may have members that aren't fields; these aren't copied.
    if (type.kind == ValueKind::Record)
        return CopyFields(type.type(), to, from);
    // Must come before assign, which would also copy the delegates that code added.
    if (type.kind == ValueKind::Listeners)
        return CopyListeners(type, to, from);
    if (type.assign)
        return type.assign(to, from);
    void* source = const_cast<void*>(from);
    if (type.kind == ValueKind::Owned) {
        // The object's real class, so fields of a derived class are copied too. A null source
        // gives null, and own then deletes what the target held.
        const Type* made = type.ownedType(from);
        void* copy = made && made->make ? made->make() : nullptr;
        if (copy)
            CopyFields(*made, copy, type.owned(from));
        type.own(to, copy);
        return;
    }
    if (type.clear)
        type.clear(to);
    // Left are containers whose elements can't be assigned. A list of three unique_ptr is cleared,
    // then grows by one null pointer per round, which the nested call fills as Owned. An array has
    // no append, so its elements are overwritten in place.
    for (size_t i = 0; i < type.length(from); i++) {
        void* element = type.kind == ValueKind::Map ? type.put(to, type.keyAt(from, i))
                        : type.append               ? type.append(to)
                                                    : type.at(to, i);
        CopyValue(*type.element, element, type.at(source, i));
    }
}

void VisitReferences(const ValueType& type, void* value,
                     const std::function<void(const ValueType&, void* reference)>& visit,
                     const std::function<void(Ref<Object>& target)>& visitListener) {
    auto visitFields = [&](const Type* of, void* object) {
        for (; of; of = of->base)
            for (const Field& field : of->fields)
                VisitReferences(*field.type, field.In(object), visit, visitListener);
    };
    switch (type.kind) {
    case ValueKind::Reference:
        visit(type, value);
        break;
    case ValueKind::Listeners:
        type.rewire(value, [&](Ref<Object>& target, const Handler&, const Argument&) { visitListener(target); });
        break;
    case ValueKind::Record:
        visitFields(&type.type(), value);
        break;
    case ValueKind::Owned:
        if (void* owned = type.owned(value))
            visitFields(type.ownedType(value), owned);
        break;
    case ValueKind::Optional:
    case ValueKind::List:
    case ValueKind::Array:
    case ValueKind::Map:
        // An Optional has length 0 or 1. Of a map, only the values are visited, not the keys.
        for (size_t i = 0; i < type.length(value); i++)
            VisitReferences(*type.element, type.at(value, i), visit, visitListener);
        break;
    default:
        break;
    }
}
