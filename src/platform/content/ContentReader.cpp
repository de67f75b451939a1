/*
 * Turns JSON nodes of the content language into field values. FillValue handles the kinds that
 * have a written form of their own, such as colours, layer masks, references and listeners, and
 * leaves the rest to JsonReader. References and the targets of listeners go through Resolve, which
 * looks up an asset path or, after a '#', a place in the object tree given by `tree` and
 * `current`. Allows checks a value against the attributes of its field. Several errors add the
 * nearest known name as a hint, which Nearest finds.
 */
#include "platform/content/ContentReader.h"
#include "platform/content/Authoring.h"
#include "platform/content/Content.h"
#include "platform/content/Layers.h"
#include "platform/content/Palette.h"
#include "platform/core/Integers.h"
#include "platform/scene/Transform.h"
#include "platform/text/Text.h"
#include <charconv>
#include <cstring>

using Kind = JsonNode::Kind;

DESCRIBE(Palette, Record)
    FIELDS(colors)
END

std::optional<Color> Palette::Find(std::string_view name) {
    auto* palette = Content::Load<Palette>("palette");
    const std::string* text = palette ? palette->colors.Find(name) : nullptr;
    return text ? ContentReader::ParseColor(*text) : std::nullopt;
}

std::optional<Color> ContentReader::ParseColor(std::string_view text) {
    // "candle 50%": half of its opacity
    if (size_t blank = text.find(' '); blank != std::string_view::npos && text.ends_with('%')) {
        std::optional<Color> color = ParseColor(text.substr(0, blank));
        int share = 0;
        // The length leaves out the blank and the percent sign: in "candle 50%" the blank is at 6
        // of 10 characters, so 2 digits are taken from position 7. A share of 50 multiplies the
        // alpha by 0.5.
        std::string_view digits = text.substr(blank + 1, text.size() - blank - 2);
        auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), share);
        if (!color || error != std::errc() || end != digits.data() + digits.size())
            return std::nullopt;
        color->a *= static_cast<float>(share) / 100;
        return color;
    }
    if (!text.starts_with('#'))
        return Palette::Find(text);
    if (text.size() != 7 && text.size() != 9)
        return std::nullopt;
    uint32_t bits = 0;
    // from_chars stops at the first character that isn't a hex digit, so the comparison with the
    // end rejects a text like "#12345G".
    auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
    if (error != std::errc() || end != text.data() + text.size())
        return std::nullopt;
    // Six digits get full opacity: "#FF8000" becomes FF8000FF, whose four parts are 1, about 0.5,
    // 0 and 1.
    if (text.size() == 7)
        bits = bits << 8 | 255;
    auto part = [&](int shift) { return static_cast<float>(bits >> shift & 255) / 255; };
    return Color{part(24), part(16), part(8), part(0)};
}

// Computes the edit distance, ignoring case, between `wrong` and each name, with a single row of
// the usual table. Only distances below `least` count: a text of 3 letters allows 2 edits, one of
// 12 allows 4. The comparison is strict, so the first of equally near names wins. The result is
// empty if none is near enough.
std::string ContentReader::Nearest(std::string_view wrong, const std::vector<std::string_view>& names) {
    std::string nearest;
    size_t least = std::max<size_t>(2, wrong.size() / 3) + 1;
    std::vector<size_t> row;
    for (std::string_view name : names) {
        row.resize(name.size() + 1);
        for (size_t i = 0; i < row.size(); i++)
            row[i] = i;
        for (size_t i = 0; i < wrong.size(); i++) {
            // `corner` holds the cell up and to the left, saved before it is overwritten. For
            // "nme" against "name" the last cell goes from 4 to 3, 2 and 1: one letter is missing.
            size_t corner = std::exchange(row[0], i + 1);
            for (size_t j = 0; j < name.size(); j++) {
                size_t same = std::tolower(wrong[i]) == std::tolower(name[j]) ? corner : corner + 1;
                corner = row[j + 1];
                row[j + 1] = std::min({same, row[j] + 1, corner + 1});
            }
        }
        if (row.back() < least) {
            least = row.back();
            nearest = name;
        }
    }
    return nearest;
}

std::string Guess(std::string_view wrong, const std::vector<std::string_view>& names) {
    std::string nearest = ContentReader::Nearest(wrong, names);
    return nearest.empty() ? "" : "; did you mean '" + nearest + "'?";
}

void ContentReader::Unknown(const Type& type, std::string_view field, const JsonNode& node) {
    std::vector<std::string_view> names;
    for (const Type* one = &type; one; one = one->base)
        for (const Field& known : one->fields)
            names.push_back(known.name);
    ErrorAt(node, std::string(type.Name()) + " has no field '" + std::string(field) + "'" + Guess(field, names));
}

Object* ContentReader::Asset(std::string_view path) { return Content::Find(path); }

// A path that starts with a dot begins at the current object, if there is one; others begin at the
// root of the tree. Each "../" goes up one level and "./" stays, so "../../Box" is looked up from
// the grandparent. An empty rest gives the object reached so far. `tree` must be set, which
// Resolve checks.
Transform* ContentReader::FindTransform(std::string_view path) const {
    const bool isNear = current && path.starts_with('.');
    Transform* transform = isNear ? &current->GetTransform() : &tree->GetTransform();
    while (isNear && transform && path.starts_with('.')) {
        const bool isUp = path.starts_with("..");
        // The min covers a path that ends without a slash, such as "..", which has only 2 of the 3
        // characters.
        path.remove_prefix(std::min(path.size(), isUp ? size_t(3) : size_t(2)));
        if (isUp)
            transform = transform->Parent();
    }
    return transform && !path.empty() ? transform->Find(path) : transform;
}

Object* ContentReader::Resolve(std::string_view reference) {
    if (!reference.starts_with('#'))
        return Asset(reference);
    if (!tree)
        return nullptr;
    reference.remove_prefix(1);
    size_t colon = reference.find(':');
    Transform* transform = FindTransform(reference.substr(0, colon));
    if (!transform)
        return nullptr;
    if (colon == std::string_view::npos)
        return &transform->GetObject();
    // "Box:BoxCollider[1]" is the second BoxCollider
    std::string_view className = reference.substr(colon + 1);
    int skip = 0;
    if (size_t bracket = className.find('['); bracket != std::string_view::npos) {
        std::from_chars(className.data() + bracket + 1, className.data() + className.size(), skip);
        className = className.substr(0, bracket);
    }
    const Type* type = Type::Find(className);
    // `skip` counts down only at components of the class or a derived one, since && stops earlier
    // at others. For [1] the first match lowers it from 1 to 0 and the second is returned.
    for (auto& component : transform->GetObject().Components())
        if (type && component->GetType().IsA(*type) && skip-- == 0)
            return component.get();
    return nullptr;
}

bool ContentReader::FillValue(const ValueType& type, void* value, const JsonNode& node) {
    const bool isText = node.Is(Kind::Text);
    switch (type.kind) {
    case ValueKind::Enumeration:
        // Only an unknown name is handled here, to give a hint; known names and other nodes go on
        // to JsonReader.
        if (const EnumType& names = type.enumeration(); isText && !names.ValueOf(node.Text()))
            return Refuse(node, std::string(names.name) + " has no value '" + node.Text() + "'" +
                                    Guess(node.Text(), {names.names.begin(), names.names.end()}));
        break;
    case ValueKind::Color:
        if (!isText)
            break;
        if (std::optional<Color> color = ParseColor(node.Text())) {
            *static_cast<Color*>(value) = *color;
            return true;
        }
        return Refuse(node, "no such colour: '" + node.Text() + "'");
    case ValueKind::Mask:
        if (isText || node.Is(Kind::List))
            return FillMask(value, node);
        break;
    case ValueKind::Reference:
        return FillReference(type, value, node);
    case ValueKind::Listeners:
        return FillListeners(type, value, node);
    case ValueKind::Record:
        // The form is looked up by the exact class name. A record without one goes on to
        // JsonReader, as does one that isn't written as a text.
        if (TextForm::Read read = isText ? TextForm::Find(type.type().Name()) : nullptr) {
            std::string why;
            return read(node.Text(), value, why) || Refuse(node, why);
        }
        break;
    default:
        break;
    }
    return JsonReader::FillValue(type, value, node);
}

// Checks every number of a value, including those in records.
static bool IsWithin(const ValueType& type, const void* value, const FieldAttribute& attribute) {
    // Both limits are themselves allowed. NaN fails the comparisons and so counts as outside.
    auto holds = [&attribute](double number) { return number >= attribute.min && number <= attribute.max; };
    switch (type.kind) {
    case ValueKind::Integer:
        return WithInteger(type, [&](auto number) {
            std::memcpy(&number, value, sizeof number);
            return holds(static_cast<double>(number));
        });
    case ValueKind::Float:
        return holds(*static_cast<const float*>(value));
    case ValueKind::Floats:
        return std::all_of(static_cast<const float*>(value), static_cast<const float*>(value) + type.count, holds);
    case ValueKind::Record:
        return std::ranges::all_of(
            type.type().fields, [&](const Field& field) { return IsWithin(*field.type, field.In(value), attribute); });
    default:
        return true;
    }
}

bool ContentReader::Allows(const Type& type, const Field& field, const void* value, const JsonNode& node) {
    // The base classes are searched too, so their attributes hold for inherited fields. The first
    // broken rule is reported and ends the check.
    for (const Type* one = &type; one; one = one->base)
        for (const FieldAttribute& attribute : one->attributes) {
            if (std::string_view(attribute.field) != field.name)
                continue;
            std::string why;
            if (attribute.kind == FieldAttribute::ReadOnly)
                why = "can't be set by content";
            else if (attribute.kind == FieldAttribute::Range && !IsWithin(*field.type, value, attribute))
                why = "must be between " + ToText(attribute.min) + " and " + ToText(attribute.max);
            else if (attribute.kind == FieldAttribute::Path && !node.Text().empty()) {
                // The target itself must be of the class; unlike FillReference, this doesn't try
                // the components of an object. An empty path is accepted.
                Object* target = Resolve(node.Text());
                if (!target || !target->GetType().IsA(attribute.type()))
                    why = "must be the path of a " + std::string(attribute.type().Name());
            }
            if (!why.empty())
                return Refuse(node, "'" + std::string(field.name) + "' " + why);
        }
    return true;
}

bool ContentReader::FillMask(void* mask, const JsonNode& node) {
    LayerMask layers;
    auto add = [&](const JsonNode& name) {
        int layer = Layers::Index(name.Text());
        if (name.Text() == "Everything")
            layers = LayerMask::All();
        else if (layer >= 0)
            layers = layers | LayerMask::Of(layer);
        else
            ErrorAt(name, "no such layer: '" + name.Text() + "'");
        return layer >= 0 || name.Text() == "Everything";
    };
    bool good = true;
    if (node.Is(Kind::Text))
        good = add(node);
    // add stands before &&, so each name is tried and reported even after a bad one. The mask then
    // gets the layers that were found.
    for (const JsonNode& name : node.Items())
        good = add(name) && good;
    *static_cast<LayerMask*>(mask) = layers;
    return good;
}

bool ContentReader::FillReference(const ValueType& type, void* reference, const JsonNode& node) {
    // Null and an empty text both clear the reference.
    if (node.IsNull() || (node.Is(Kind::Text) && node.Text().empty()))
        return type.refer(reference, nullptr);
    if (!node.Is(Kind::Text))
        return Refuse(node, "a path is expected here");
    Object* target = Resolve(node.Text());
    if (!target)
        return Refuse(node, "there is no asset '" + node.Text() + "'" +
                                (node.Text().starts_with('#') ? "" : Content::GuessPath(node.Text())));
    if (type.refer(reference, target))
        return true;
    // The path leads to an object, but the field refers to a component.
    if (auto* object = dynamic_cast<SceneObject*>(target))
        for (auto& component : object->Components())
            if (type.refer(reference, component.get()))
                return true;
    std::string wanted = type.type ? std::string(type.type().Name()) : "reference of the right type";
    return Refuse(node, "'" + node.Text() + "' isn't a " + wanted);
}

bool ContentReader::FillListeners(const ValueType& type, void* listeners, const JsonNode& node) {
    // The content replaces earlier listeners instead of adding to them, so null leaves none. A
    // single call can be written without a list.
    type.clear(listeners);
    if (!node.Is(Kind::List))
        return node.IsNull() || Wire(type, listeners, node);
    bool good = true;
    for (const JsonNode& one : node.Items())
        good = Wire(type, listeners, one) && good;
    return good;
}

// "#Pause:CHud.button_Open", or with an argument: "#Tabs:CTabs.Open(2)".
bool ContentReader::Wire(const ValueType& type, void* listeners, const JsonNode& node) {
    std::string_view text = node.Text();
    Argument argument;
    // The argument is cut off before the search for the last dot, because it can contain one
    // itself, as in "Open(2.5)".
    if (size_t open = text.find('('); open != std::string_view::npos && text.ends_with(')')) {
        std::string_view given = text.substr(open + 1, text.size() - open - 2);
        text = text.substr(0, open);
        // The first form that fits decides, and whole numbers are tried before real ones: 2
        // becomes an int, 2.5 a float, "#Box" an object, and other words stay text. Empty brackets
        // leave the argument as it was created.
        if (given == "true" || given == "false")
            argument = given == "true";
        else if (const std::optional<int> whole = ParseInt(given))
            argument = *whole;
        else if (const std::optional<float> real = ParseFloat(given))
            argument = *real;
        else if (given.starts_with('#'))
            argument = Ref<Object>(Resolve(given));
        else if (!given.empty())
            argument = std::string(given);
    }
    // The last dot separates the handler, so a path may contain dots too: "#../Tabs:CTabs.Open"
    // gives "#../Tabs:CTabs" and "Open".
    size_t dot = text.rfind('.');
    Object* target = dot == std::string_view::npos ? nullptr : Resolve(text.substr(0, dot));
    if (!target)
        return Refuse(node, "there is no object to call: '" + std::string(text) + "'");
    std::string_view name = text.substr(dot + 1);
    const Handler* handler = target->GetType().FindHandler(name);
    if (!handler) {
        std::vector<std::string_view> names;
        for (const Type* one = &target->GetType(); one; one = one->base)
            for (const Handler& known : one->handlers)
                names.push_back(known.name);
        return Refuse(node, std::string(target->GetType().Name()) + " has no handler '" + std::string(name) + "'" +
                                Guess(name, names));
    }
    type.wire(listeners, target, *handler, std::move(argument));
    return true;
}
