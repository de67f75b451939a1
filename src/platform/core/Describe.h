// Reflection: each class lists its fields and handlers once, at the top of its .cpp.
// Files, messages, saves, content and copies all use that list.
//
//     class CLantern : public CExtendedBehaviour { DESCRIBED(CLantern) ... };
//
//     DESCRIBE(CLantern, CExtendedBehaviour)
//         FIELDS(burnTime, flame)
//         HANDLERS(anim_OnOut)
//     END
#pragma once
#include "platform/core/Delegate.h"
#include "platform/core/Enum.h"
#include "platform/core/Macros.h"
#include "platform/core/Object.h"
#include "platform/core/OrderedMap.h"
#include <array>
#include <cstddef>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

class Component;
class BuildContext;
struct Type;
namespace Descriptions {
template <class> struct Maker;
}

template <class T> struct Tag {};
template <class T> const Type& TypeOf() { return DescribeType(Tag<T>{}); }
template <class T>
concept IsDescribed = requires {
    DescribeType(Tag<T>{});
};

enum class ValueKind : uint8_t {
    Bool,
    Integer,
    Float,
    Double,
    Text,
    Enumeration,
    Floats,    // vectors, rectangles and the like: `count` floats in a row
    Color,     // four floats; content can also name a colour
    Mask,      // a LayerMask
    Curve,     // a Curve
    Record,    // a described class, stored by value
    Optional,  // std::optional
    List,      // std::vector
    Array,     // std::array: `count` elements
    Map,       // OrderedMap
    Owned,     // std::unique_ptr to a described class or a class derived from it
    Reference, // Ref
    Listeners,
};

// Operations on a field's value that don't need its C++ type. Missing operations are null.
struct ValueType {
    ValueKind kind;
    bool isSigned = false;
    uint32_t size = 0;
    uint32_t alignment = 0;
    uint32_t count = 0;
    const ValueType* element = nullptr; // of Optional, List, Array and Map
    const ValueType* key = nullptr;
    const Type& (*type)() = nullptr; // of Record, Owned and Reference; null for a Reference to an interface
    const EnumType& (*enumeration)() = nullptr;

    // Optional, List, Array, Map
    size_t (*length)(const void*) = nullptr;
    void* (*at)(void*, size_t) = nullptr;
    void* (*append)(void*) = nullptr; // adds a default-constructed element
    void (*clear)(void*) = nullptr;
    const void* (*keyAt)(const void*, size_t) = nullptr;
    void* (*put)(void* map, const void* key) = nullptr; // the value of this key, added if missing

    // Owned: the object with its own type, and back
    void* (*owned)(const void*) = nullptr;
    const Type* (*ownedType)(const void*) = nullptr;
    // Takes ownership of an object from Type::make; null deletes the present one.
    void (*own)(void* pointer, void* made) = nullptr;

    // Reference
    Object* (*target)(const void*) = nullptr;
    bool (*refer)(void* reference, Object* to) = nullptr; // false: the object has the wrong class

    // Listeners
    void (*wire)(void* listeners, Object* target, const Handler&, Argument) = nullptr;
    // Visits the handlers that content added.
    using VisitWired = std::function<void(Ref<Object>& target, const Handler&, const Argument&)>;
    void (*rewire)(void* listeners, const VisitWired& visit) = nullptr;

    void (*assign)(void* to, const void* from) = nullptr; // null if a part can't be copied
    void (*construct)(void* memory) = nullptr;
    void (*destruct)(void* value) = nullptr;
};

template <class T> struct ValueOf;

struct Field {
    const char* name;
    uint32_t offset;
    const ValueType* type;

    void* In(void* object) const { return static_cast<char*>(object) + offset; }
    const void* In(const void* object) const { return static_cast<const char*>(object) + offset; }
};

// A rule for the content of one field, checked by the content build.
struct FieldAttribute {
    enum Kind : uint8_t { Range, ReadOnly, Path, Needed };
    const char* field;
    Kind kind;
    float min = 0, max = 0;          // Range: for each number in the field
    const Type& (*type)() = nullptr; // Path: the class of the asset that the path in the field must lead to
};

// The description of a class.
struct Type {
    const char* name = nullptr;
    const Type* base = nullptr;
    const std::type_info* info = nullptr;
    void* (*make)() = nullptr; // null for abstract classes
    void (*drop)(void*) = nullptr;
    Object* (*asObject)(void*) = nullptr; // null for plain records
    std::span<const Field> fields;        // of this class, without those of its base
    std::span<const Handler> handlers;
    std::span<const FieldAttribute> attributes;
    int order = 0; // components with a lower order run first in each phase of the frame
    // For the content build. onBuild checks the object and completes its fields; onMake replaces a table's row with the
    // asset that it describes.
    void (*onBuild)(void*, BuildContext&) = nullptr;
    Object* (*onMake)(void*, BuildContext&) = nullptr;
    uint32_t hooks = 0; // which hooks of Component it overrides: one bit for each Hook

    std::string_view Name() const { return name; }
    bool IsA(const Type& other) const {
        for (const Type* type = this; type; type = type->base)
            if (type == &other)
                return true;
        return false;
    }
    Object* Create() const;                                   // null for abstract classes and plain records
    const Field* FindField(std::string_view fieldName) const; // also finds fields of its bases
    const Handler* FindHandler(std::string_view handlerName) const;
    bool Has(uint32_t hook) const { return hooks >> hook & 1; }

    static const Type* Find(std::string_view className);
    static const Type* Of(const std::type_info& info);
    static const std::vector<const Type*>& All(); // sorted by name
};

// The frame and pointer hooks that are only called on classes that override them.
namespace Hook {
enum : uint32_t {
    PhysicsStep,
    Update,
    LateUpdate,
    Pause,
    Focus,
    Quit,
    CameraImage,
    Fields,
    PointerDown,
    PointerUp,
    Click,
    PotentialDrag,
    BeginDrag,
    Drag,
    EndDrag,
};
}

// Copies all fields deeply, but references keep their targets.
void CopyFields(const Type& type, void* to, const void* from);
void CopyValue(const ValueType& type, void* to, const void* from);
// Visits every reference inside a value, including those in lists, records and listeners.
void VisitReferences(const ValueType& type, void* value,
                     const std::function<void(const ValueType&, void* reference)>& visit,
                     const std::function<void(Ref<Object>& target)>& visitListener);

// Adds itself to a linked list and calls nothing, so the order of static initialisation doesn't matter.
struct Registration {
    explicit Registration(const Type& (*type)());
    const Type& (*type)();
    const Registration* next;
};

// In the class body: gives the description access to private fields.
#define DESCRIBED(C)                                                                                                   \
    friend const Type& DescribeType(Tag<C>);                                                                           \
    template <class> friend struct Descriptions::Maker;

// For a class template that others derive from; it has no fields.
#define DESCRIBED_TEMPLATE(C, BASE)                                                                                    \
    friend const Type& DescribeType(Tag<C>) {                                                                          \
        static const Type type = [] {                                                                                  \
            Type t;                                                                                                    \
            t.name = #C;                                                                                               \
            t.base = &TypeOf<BASE>();                                                                                  \
            t.order = t.base->order;                                                                                   \
            return t;                                                                                                  \
        }();                                                                                                           \
        return type;                                                                                                   \
    }

#define DESCRIBE(C, ...)                                                                                               \
    static const Registration JOIN(registration, __COUNTER__){&TypeOf<C>};                                             \
    const Type& DescribeType(Tag<C>) {                                                                                 \
        using Self [[maybe_unused]] = C;                                                                               \
        static const Type type = [] {                                                                                  \
            Type t;                                                                                                    \
            t.name = #C;                                                                                               \
            t.info = &typeid(C);                                                                                       \
            __VA_OPT__(t.base = &TypeOf<__VA_ARGS__>(); t.order = t.base->order;)                                      \
            Descriptions::Maker<C>::Fill(t);                                                                           \
            []<class S>(Type & own, S*) { /* a template, so that other classes skip it */                              \
                if constexpr (std::is_base_of_v<Component, S>)                                                         \
                    own.hooks = HOOKS_OF(S);                                                                           \
            }(t, static_cast<Self*>(nullptr));
#define ORDER(N) t.order = N;
// FIELDS must list all members of a plain struct from the first listed one on, in their order. SOME_FIELDS may leave
// some out.
#define FIELDS(...)                                                                                                    \
    SOME_FIELDS(__VA_ARGS__)                                                                                           \
    static_assert(Descriptions::AreAll<Self>(fields),                                                                  \
                  "FIELDS must list all fields in the order of the class; others would be neither saved nor sent");
#define SOME_FIELDS(...)                                                                                               \
    static constexpr Field fields[] = {EACH(FIELD, __VA_ARGS__)};                                                      \
    t.fields = fields;
#define FIELD(F) {#F, offsetof(Self, F), &ValueOf<decltype(Self::F)>::value},
#define HANDLERS(...)                                                                                                  \
    static constexpr Handler handlers[] = {EACH(HANDLER, __VA_ARGS__)};                                                \
    t.handlers = handlers;
#define ATTRIBUTES(...)                                                                                                \
    static constexpr FieldAttribute attributes[] = {__VA_ARGS__};                                                      \
    t.attributes = attributes;
#define HANDLER(H) {#H, &Descriptions::CallHandler<&Self::H, Self>},
#define END                                                                                                            \
    return t;                                                                                                          \
    }                                                                                                                  \
    ();                                                                                                                \
    return type;                                                                                                       \
    }

#define HOOKS_OF(S)                                                                                                    \
    (Descriptions::Overrides<&S::OnPhysicsStep> << Hook::PhysicsStep |                                                 \
     Descriptions::Overrides<&S::OnUpdate> << Hook::Update |                                                           \
     Descriptions::Overrides<&S::OnLateUpdate> << Hook::LateUpdate |                                                   \
     Descriptions::Overrides<&S::OnPause> << Hook::Pause | Descriptions::Overrides<&S::OnFocus> << Hook::Focus |       \
     Descriptions::Overrides<&S::OnQuit> << Hook::Quit |                                                               \
     Descriptions::Overrides<&S::OnCameraImage> << Hook::CameraImage |                                                 \
     Descriptions::Overrides<&S::OnFields> << Hook::Fields |                                                           \
     Descriptions::Overrides<&S::OnPointerDown> << Hook::PointerDown |                                                 \
     Descriptions::Overrides<&S::OnPointerUp> << Hook::PointerUp |                                                     \
     Descriptions::Overrides<&S::OnClick> << Hook::Click |                                                             \
     Descriptions::Overrides<&S::OnPotentialDrag> << Hook::PotentialDrag |                                             \
     Descriptions::Overrides<&S::OnBeginDrag> << Hook::BeginDrag | Descriptions::Overrides<&S::OnDrag> << Hook::Drag | \
     Descriptions::Overrides<&S::OnEndDrag> << Hook::EndDrag)

// The number of floats in a maths struct; specialised beside the structs.
template <class T> constexpr uint32_t floatCount = 0;
template <class T> constexpr ValueKind mathsKind = ValueKind::Floats;

namespace Descriptions {

template <class M> struct ClassOf;
template <class C, class R, class... A> struct ClassOf<R (C::*)(A...)> { using Class = C; };
template <auto M> constexpr uint32_t Overrides = !std::is_same_v<typename ClassOf<decltype(M)>::Class, Component>;

template <class C> struct Maker {
    static void Fill(Type& t) {
        if constexpr (!std::is_abstract_v<C> && std::is_default_constructible_v<C>) {
            t.make = []() -> void* { return new C(); };
            t.drop = [](void* made) { delete static_cast<C*>(made); };
        }
        if constexpr (requires(C & c, BuildContext & context) { c.OnBuild(context); })
            t.onBuild = [](void* made, BuildContext& context) { static_cast<C*>(made)->OnBuild(context); };
        if constexpr (requires(C & c, BuildContext & context) { c.OnMake(context); })
            t.onMake = [](void* made, BuildContext& context) -> Object* {
                return static_cast<C*>(made)->OnMake(context);
            };
        if constexpr (std::is_base_of_v<Object, C>)
            t.asObject = [](void* made) -> Object* { return static_cast<C*>(made); };
    }
};

// Whether a plain struct has no other members between or after these fields. Members that fit into padding aren't
// noticed. Components and assets may have members that aren't fields.
template <class C> struct Behind {
    [[no_unique_address]] C data;
    char next;
};
template <class C, size_t N> constexpr bool AreAll(const Field (&fields)[N]) {
    if constexpr (!std::is_base_of_v<Object, C> && !std::is_abstract_v<C>)
        for (size_t i = 0; i < N; i++) {
            const bool isLast = i + 1 == N;
            const size_t next = isLast ? offsetof(Behind<C>, next) : fields[i + 1].offset;
            const size_t step = !isLast ? fields[i + 1].type->alignment : std::is_trivial_v<C> ? alignof(C) : 1;
            if (next - (fields[i].offset + fields[i].type->size) >= step)
                return false;
        }
    return true;
}

template <class A> struct ArgumentAs {
    static std::decay_t<A> Get(const Argument& argument) {
        using V = std::decay_t<A>;
        if constexpr (std::is_same_v<V, std::string> || std::is_same_v<V, std::string_view>) {
            if (auto* text = std::get_if<std::string>(&argument))
                return *text;
            return {};
        } else if constexpr (std::is_pointer_v<V>) {
            if (auto* object = std::get_if<Ref<Object>>(&argument))
                return dynamic_cast<V>(object->Get());
            return nullptr;
        } else {
            return std::visit(
                []<class G>(const G& given) -> V {
                    if constexpr (std::is_arithmetic_v<G>)
                        return static_cast<V>(given);
                    else
                        return V{};
                },
                argument);
        }
    }
};
template <auto M, class C, class D, class R> void CallWith(R (D::*)(), Object* object, const Argument&) {
    (static_cast<C*>(object)->*M)();
}
template <auto M, class C, class D, class R, class A>
void CallWith(R (D::*)(A), Object* object, const Argument& argument) {
    (static_cast<C*>(object)->*M)(ArgumentAs<A>::Get(argument));
}
template <auto M, class C> void CallHandler(Object* object, const Argument& argument) {
    CallWith<M, C>(M, object, argument);
}

// Whether T is an instance of this template: isA<std::vector<int>, std::vector>.
template <class T, template <class...> class C> constexpr bool isA = false;
template <template <class...> class C, class... A> constexpr bool isA<C<A...>, C> = true;
template <class T> constexpr bool isArray = false;
template <class E, size_t N> constexpr bool isArray<std::array<E, N>> = true;

// A std::vector claims to be copyable even if its elements aren't, and then the copy doesn't compile.
template <class T> constexpr bool copies = std::is_copy_assignable_v<T>;
template <class E> constexpr bool copies<std::vector<E>> = copies<E>;
template <class E> constexpr bool copies<std::optional<E>> = copies<E>;
template <class E, size_t N> constexpr bool copies<std::array<E, N>> = copies<E>;
template <class K, class V> constexpr bool copies<OrderedMap<K, V>> = copies<V>;

template <class T> constexpr ValueType Make() {
    ValueType v{};
    v.size = sizeof(T);
    v.alignment = alignof(T);
    v.construct = [](void* memory) { new (memory) T(); };
    v.destruct = [](void* value) { static_cast<T*>(value)->~T(); };
    if constexpr (copies<T> && !isA<T, std::unique_ptr>)
        v.assign = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };

    if constexpr (std::is_same_v<T, bool>) {
        v.kind = ValueKind::Bool;
    } else if constexpr (std::is_enum_v<T>) {
        v.kind = ValueKind::Enumeration;
        v.isSigned = std::is_signed_v<std::underlying_type_t<T>>;
        v.enumeration = &EnumOf<T>;
    } else if constexpr (std::is_integral_v<T>) {
        v.kind = ValueKind::Integer;
        v.isSigned = std::is_signed_v<T>;
    } else if constexpr (std::is_same_v<T, float>) {
        v.kind = ValueKind::Float;
    } else if constexpr (std::is_same_v<T, double>) {
        v.kind = ValueKind::Double;
    } else if constexpr (std::is_same_v<T, std::string>) {
        v.kind = ValueKind::Text;
    } else if constexpr (floatCount<T> > 0 || mathsKind<T> != ValueKind::Floats) {
        v.kind = mathsKind<T>;
        v.count = floatCount<T>;
    } else if constexpr (isA<T, std::optional>) {
        v.kind = ValueKind::Optional;
        v.element = &ValueOf<typename T::value_type>::value;
        v.length = [](const void* o) -> size_t { return static_cast<const T*>(o)->has_value(); };
        v.at = [](void* o, size_t) -> void* { return &**static_cast<T*>(o); };
        v.append = [](void* o) -> void* { return &static_cast<T*>(o)->emplace(); };
        v.clear = [](void* o) { static_cast<T*>(o)->reset(); };
    } else if constexpr (isA<T, std::vector>) {
        using E = typename T::value_type;
        static_assert(!std::is_same_v<E, bool>, "a list of bool has no addressable elements");
        v.kind = ValueKind::List;
        v.element = &ValueOf<E>::value;
        v.length = [](const void* l) -> size_t { return static_cast<const T*>(l)->size(); };
        v.at = [](void* l, size_t i) -> void* { return &(*static_cast<T*>(l))[i]; };
        v.append = [](void* l) -> void* { return &static_cast<T*>(l)->emplace_back(); };
        v.clear = [](void* l) { static_cast<T*>(l)->clear(); };
    } else if constexpr (isArray<T>) {
        v.kind = ValueKind::Array;
        v.count = std::tuple_size_v<T>;
        v.element = &ValueOf<typename T::value_type>::value;
        v.length = [](const void*) -> size_t { return std::tuple_size_v<T>; };
        v.at = [](void* a, size_t i) -> void* { return &(*static_cast<T*>(a))[i]; };
    } else if constexpr (isA<T, OrderedMap>) {
        using K = decltype(T::Entry::key);
        using V = decltype(T::Entry::value);
        v.kind = ValueKind::Map;
        v.key = &ValueOf<K>::value;
        v.element = &ValueOf<V>::value;
        v.length = [](const void* m) -> size_t { return static_cast<const T*>(m)->Size(); };
        v.at = [](void* m, size_t i) -> void* { return &static_cast<T*>(m)->EntryAt(i).value; };
        v.keyAt = [](const void* m, size_t i) -> const void* { return &static_cast<const T*>(m)->EntryAt(i).key; };
        v.clear = [](void* m) { static_cast<T*>(m)->Clear(); };
        v.put = [](void* m, const void* k) -> void* {
            T& map = *static_cast<T*>(m);
            const K& key = *static_cast<const K*>(k);
            if (V* known = map.Find(key))
                return known;
            return &map.Add(key, V());
        };
    } else if constexpr (isA<T, std::unique_ptr>) {
        using E = typename T::element_type;
        v.kind = ValueKind::Owned;
        v.type = &TypeOf<E>;
        v.owned = [](const void* p) -> void* {
            E* target = static_cast<const T*>(p)->get();
            if constexpr (std::is_polymorphic_v<E>)
                return dynamic_cast<void*>(target);
            else
                return target;
        };
        v.ownedType = [](const void* p) -> const Type* {
            [[maybe_unused]] E* target = static_cast<const T*>(p)->get();
            if constexpr (std::is_polymorphic_v<E>)
                return target ? Type::Of(typeid(*target)) : nullptr;
            else
                return target ? &TypeOf<E>() : nullptr;
        };
        // A described base always comes first in the class, so both addresses are the same.
        v.own = [](void* p, void* made) { static_cast<T*>(p)->reset(static_cast<E*>(made)); };
    } else if constexpr (isA<T, Ref>) {
        using E = typename T::element_type;
        v.kind = ValueKind::Reference;
        if constexpr (IsDescribed<E>)
            v.type = &TypeOf<E>;
        v.target = [](const void* r) { return static_cast<const T*>(r)->GetObject(); };
        v.refer = [](void* r, Object* to) {
            if constexpr (std::is_same_v<std::remove_const_t<E>, Object>) {
                *static_cast<T*>(r) = to;
                return true;
            } else {
                E* target = dynamic_cast<E*>(to);
                *static_cast<T*>(r) = target;
                return target || !to;
            }
        };
    } else if constexpr (isA<T, Listeners>) {
        v.kind = ValueKind::Listeners;
        v.wire = [](void* l, Object* target, const Handler& handler, Argument argument) {
            static_cast<T*>(l)->Wire(target, handler, std::move(argument));
        };
        v.rewire = [](void* l, const ValueType::VisitWired& visit) { static_cast<T*>(l)->ForEachWired(visit); };
        v.clear = [](void* l) { *static_cast<T*>(l) = {}; };
    } else {
        v.kind = ValueKind::Record;
        v.type = &TypeOf<T>;
    }
    return v;
}
} // namespace Descriptions

template <class T> struct ValueOf { static constexpr ValueType value = Descriptions::Make<T>(); };
