/*
 * Turns folders of text content into a package. Scanning registers an entry per file or table row;
 * an entry is built when Find first asks for it, so references build their targets on the way.
 * After that, hooks run on the finished assets, makers finish, and the packer's files are written.
 * Errors are collected instead of thrown, and each phase starts only if the earlier ones left no
 * errors that would mislead it. The stack `current` holds the files being worked on, and its top
 * names the file in error messages.
 */
#include "platform/content/builder/ContentBuilder.h"
#include "platform/content/Authoring.h"
#include "platform/content/builder/ContentPacker.h"
#include "platform/core/Log.h"
#include "platform/core/Threads.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Cipher.h"
#include "platform/storage/Files.h"
#include "platform/storage/MappedFile.h"
#include "platform/text/Text.h"
#include <algorithm>
#include <filesystem>

using Kind = JsonNode::Kind;

namespace {
// Reads a record and reports errors to the builder.
class RecordReader : public ContentReader {
public:
    explicit RecordReader(TemplateBuilder::Host& host) : host(host) {}

protected:
    // The builder itself evaluates "class" and "from", so they are no fields of the record and
    // must not count as misspelled ones.
    void Unknown(const Type& type, std::string_view field, const JsonNode& node) override {
        if (field != "class" && field != "from")
            ContentReader::Unknown(type, field, node);
    }
    void ErrorAt(const JsonNode& node, std::string_view text) override { host.ErrorAt(node, text); }

private:
    TemplateBuilder::Host& host;
};
} // namespace

// Content gets a plain pointer to this builder, so the destructor has to remove it again.
ContentBuilder::ContentBuilder(Options newOptions) : options(std::move(newOptions)), cache(options.cache, "src") {
    Content::AddSource(this);
}
ContentBuilder::~ContentBuilder() { Content::RemoveSource(this); }

// Relative paths, sorted.
static std::vector<std::string> FilesIn(const std::string& folder) {
    namespace fs = std::filesystem;
    std::vector<std::string> found;
    if (fs::is_directory(folder))
        for (const fs::directory_entry& one : fs::recursive_directory_iterator(folder))
            if (one.is_regular_file())
                found.push_back(fs::relative(one.path(), folder).generic_string());
    // The file system gives no fixed order. Sorting keeps the stamp equal for equal content, and
    // decides which of two files with the same asset path counts as the first.
    std::ranges::sort(found);
    return found;
}

void ContentBuilder::Scan(const std::string& folder) {
    for (const std::string& relative : FilesIn(folder))
        AddFile(folder, relative);
}

// Source files of demonstrations, and backup and lock files of editors.
static bool IsForOthers(std::string_view path, std::string_view ending) {
    // Without a slash, rfind gives npos, and npos + 1 wraps to 0, so the first character of the
    // path is checked.
    return ending == "cpp" || ending == "h" || path[path.rfind('/') + 1] == '.' || path.ends_with('~') ||
           path.ends_with('#');
}

// Registers one file under its path without the ending. Nothing is built here, because a file may
// refer to others that are scanned later.
void ContentBuilder::AddFile(const std::string& folder, const std::string& relative) {
    size_t dot = relative.rfind('.');
    std::string ending = dot == std::string::npos ? "" : relative.substr(dot + 1);
    static const std::map<std::string, AssetKind> kinds{{"record", AssetKind::Record},
                                                        {"template", AssetKind::Template},
                                                        {"scene", AssetKind::Scene},
                                                        {"text", AssetKind::Text},
                                                        {"table", AssetKind::Record}};
    auto kind = kinds.find(ending);
    if (kind == kinds.end()) {
        if (!IsForOthers(relative, ending))
            AddError((std::filesystem::path(folder) / relative).generic_string() +
                     ": content ends in .record, .template, .scene, .table or .text");
        return;
    }
    std::string path = relative.substr(0, dot);
    // The first folder below "bundles/" names the bundle and the folders below it are dropped:
    // "bundles/ui/icons/Star.record" becomes "ui:Star". Two files of the same name in one bundle
    // therefore collide, which Add reports. A file directly in "bundles/" has no bundle and is
    // skipped.
    if (path.starts_with("bundles/")) {
        size_t slash = path.find('/', 8);
        if (slash == std::string::npos)
            return;
        path = path.substr(8, slash - 8) + ":" + path.substr(path.rfind('/') + 1);
    }
    // Entries keep plain pointers to the file and to nodes inside it, so each file is allocated on
    // its own and keeps its address while the list grows.
    auto& file = *files.emplace_back(std::make_unique<File>());
    file.name = (std::filesystem::path(folder) / relative).generic_string();
    file.text = AsText(Files::Read(folder + "/" + relative).value_or(Bytes()));
    current = {&file};
    if (kind->second != AssetKind::Text) {
        std::string why;
        if (!ParseJson(file.text, file.node, &why, true)) {
            AddError(file.name + ":" + why.substr(why.find(' ') + 1)); // removes "line" from "line 7: ..."
            return;
        }
    }
    if (ending == "table")
        return AddTable(file, path);
    Entry entry;
    entry.kind = kind->second;
    entry.file = &file;
    entry.node = &file.node;
    Add(path, std::move(entry));
}

// Each row of a table becomes a record, in the table's folder or at the path that its TablePath gives.
void ContentBuilder::AddTable(const File& file, const std::string& path) {
    const JsonNode* className = file.node.Find("class");
    const JsonNode* rows = file.node.Find("rows");
    const Type* type = className ? Type::Find(className->Text()) : nullptr;
    if (!type || !rows)
        return ErrorAt(className ? *className : file.node, "a table needs an existing 'class' and 'rows'");
    // Some classes have their own rule for the path of a row. It works on the row's name, which is
    // why such a table must also say which field gets that name.
    TablePath::PathOf pathOf = TablePath::Find(className->Text());
    const std::vector<std::string_view> heads{"class", "path", "key", "number", "all", "rows"};
    for (const JsonMember& head : file.node.Members())
        if (!Contains(heads, head.name))
            return ErrorAt(head.value, "a table has no '" + head.name + "'" + Guess(head.name, heads));
    // A misspelled field is reported once here instead of in each row. Names that start with ':'
    // point into a component, as in ":CPoolIdEnemies.poolId", so the row's class cannot confirm
    // them.
    for (const char* head : {"key", "number"}) {
        const JsonNode* field = file.node.Find(head);
        if (field && field->Is(Kind::Text) && !field->Text().starts_with(':') && !type->FindField(field->Text()))
            return ErrorAt(*field, className->Text() + " has no field '" + field->Text() + "' for its '" + head + "'");
    }
    if (pathOf && !file.node.Find("key"))
        return ErrorAt(*className,
                       "a table of " + className->Text() + " needs a 'key', the field that gets the row's name");
    const JsonNode* pattern = file.node.Find("path"); // "Chapter1:Room{}"
    for (const JsonMember& row : rows->Members()) {
        Entry entry;
        entry.file = &file;
        entry.node = &row.value;
        entry.table = &file.node;
        entry.row = row.name;
        if (className->Text() == "SceneObject")
            entry.kind = AssetKind::Template; // each row is a template
        if (const JsonNode* base = row.value.Find("base"); base && base->Bool())
            continue; // only a base for other rows
        // By default, row "Rat" of the table "rooms/halls" becomes "rooms/halls/Rat". With the
        // pattern "Chapter1:Room{}", row "A" becomes "Chapter1:RoomA". Only the first "{}" is
        // replaced, and a pattern without it gives all rows the same path, which Add reports. An
        // empty path from the class's own rule means that it refused the name, and `why` tells the
        // reason.
        std::string rowPath = path + "/" + row.name, why;
        if (pattern) {
            rowPath = pattern->Text();
            if (size_t gap = rowPath.find("{}"); gap != std::string::npos)
                rowPath.replace(gap, 2, row.name);
        } else if (pathOf) {
            rowPath = pathOf(row.name, why);
        }
        if (rowPath.empty())
            ErrorAt(row.value, why);
        else
            Add(rowPath, std::move(entry));
    }
}

void ContentBuilder::Add(const std::string& path, Entry entry) {
    auto nameOf = [](const File* file) { return file ? file->name : std::string("the build"); };
    // Read before the entry is moved into the map. If the path is taken, the existing entry stays
    // and the new one only causes an error.
    const File* file = entry.file;
    auto [existing, isNew] = entries.try_emplace(path, std::move(entry));
    if (!isNew)
        AddError(nameOf(file) + ": '" + path + "' already exists in " + nameOf(existing->second.file));
}

// Returns the asset at a path and builds it first if it is new. An unknown path such as
// "maker:rest" goes to the maker named before the colon, and its result is kept as a finished
// entry. A failed attempt is not kept, so the next request asks the maker again.
Object* ContentBuilder::Find(std::string_view path) {
    auto found = entries.find(path);
    if (found == entries.end()) {
        size_t colon = path.find(':');
        AssetMaker* maker = colon == std::string_view::npos ? nullptr : AssetMaker::Find(path.substr(0, colon));
        if (!maker)
            return nullptr;
        Entry entry;
        entry.stage = Stage::Done;
        const size_t told = errors.size();
        entry.asset = maker->Make(path.substr(colon + 1), *this);
        // Remembers the path if the maker reported exactly one new error. ErrorAt then merges that
        // error with the one about the reference, so the user sees a single message with a line
        // number.
        refused = errors.size() == told + 1 ? path : "";
        if (!entry.asset)
            return nullptr;
        entry.asset->SetName(path.substr(colon + 1));
        if (dynamic_cast<SceneObject*>(entry.asset.get()))
            entry.kind = AssetKind::Template;
        found = entries.emplace(std::string(path), std::move(entry)).first;
    }
    Entry& entry = found->second;
    if (entry.stage == Stage::New)
        BuildOne(found->first, entry);
    // Scenes are built as well, but nothing can refer to them, so the caller gets null. An entry
    // that is still being built returns what it has so far, which lets assets refer to each other
    // in a circle.
    return entry.kind == AssetKind::Scene ? nullptr : entry.asset.get();
}

void ContentBuilder::BuildOne(const std::string& path, Entry& entry) {
    // The stage stops Find from building the entry a second time when its own content leads back
    // to it, and lets Template recognise a template that is based on itself. The file is pushed
    // because building may nest: an asset of another file can be built in the middle of this one.
    entry.stage = Stage::Building;
    current.push_back(entry.file);
    if (entry.kind == AssetKind::Template || entry.kind == AssetKind::Scene)
        BuildTree(path, entry);
    else if (entry.kind == AssetKind::Record)
        BuildRecord(path, entry);
    current.pop_back();
    entry.stage = Stage::Done;
}

void ContentBuilder::BuildTree(std::string_view path, Entry& entry) {
    TemplateBuilder builder(*this);
    // A copy, because the key is added to it while the parsed file must stay as it was read.
    JsonNode node = *entry.node;
    if (const JsonNode* key = entry.table ? entry.table->Find("key") : nullptr; key && node.Is(Kind::Object)) {
        // The key of the row is written to this field first, for example ":CPoolIdEnemies.poolId"; the row itself may
        // overwrite it.
        std::vector<JsonMember> named;
        for (const JsonNode& field : key->Is(Kind::List) ? key->Items() : std::vector{*key})
            named.push_back({field.Text(), node.line, {node.line, entry.row}});
        // For the row "Rat" and the key ":CPoolIdEnemies.poolId", this puts "set":
        // {":CPoolIdEnemies.poolId": "Rat"} in front of the row's own members. std::get would
        // throw for a node that is no object, hence the check above.
        auto& members = std::get<std::vector<JsonMember>>(node.value);
        members.insert(members.begin(), {"set", node.line, {node.line, std::move(named)}});
    }
    std::unique_ptr<SceneObject> root = builder.Begin(node);
    SceneObject* tree = root.get();
    // Stored before Finish, so that references back to this tree, met while it is being finished,
    // already find it.
    entry.asset = std::move(root);
    builder.Finish(*tree);
    // Without a name of its own, the tree gets the last part of its path: "Chapter1:RoomA" gives
    // "RoomA". A path without '/' or ':' is used whole, since npos + 1 is 0.
    if (!entry.node->Find("name"))
        tree->SetName(path.substr(path.find_last_of("/:") + 1));
}

// Creates a record, fills it from its node or table row, and calls OnLoad. If the class has an
// onMake function, the record is only the source from which the real asset is made.
void ContentBuilder::BuildRecord(const std::string& path, Entry& entry) {
    const JsonNode* className = entry.node->Find("class");
    if (!className && entry.table)
        className = entry.table->Find("class");
    const Type* type = className ? Type::Find(className->Text()) : nullptr;
    if (!type || !type->asObject || !type->make)
        return ErrorAt(className ? *className : *entry.node,
                       className ? "there is no record class '" + className->Text() + "'" : "a record needs a 'class'");
    // The object goes into the entry before it is filled, so a record can refer to itself or to
    // one that refers back. With onMake it goes to `source` instead, and such circles find no
    // asset until onMake has returned.
    std::unique_ptr<Object> made(type->Create());
    Object& record = *made;
    record.SetName(entry.row.empty() ? std::string_view(path).substr(path.find_last_of("/:") + 1)
                                     : std::string_view(entry.row));
    (type->onMake ? entry.source : entry.asset) = std::move(made);
    if (entry.table)
        FillRow(*type, record, entry, entry.row, 0);
    else
        RecordReader(*this).Fill(*type, &record, *entry.node);
    if (auto* loaded = dynamic_cast<Record*>(&record))
        loaded->OnLoad();
    // Runs after OnLoad, so onMake sees the complete record. The entry keeps both objects, and
    // WhereIs can trace an error about either of them back to the file. If a tree results, the
    // entry becomes a template from then on.
    if (type->onMake) {
        entry.asset.reset(type->onMake(&record, *this));
        if (auto* tree = dynamic_cast<SceneObject*>(entry.asset.get())) {
            tree->MakeTemplate();
            entry.kind = AssetKind::Template;
        }
        if (entry.asset)
            entry.asset->SetName(record.Name());
    }
}

// Returns false if the row is incomplete. Errors in rows that start from it would only be consequences.
bool ContentBuilder::FillRow(const Type& type, Object& record, const Entry& entry, const std::string& row, int depth) {
    const auto& rows = entry.table->Find("rows")->Members();
    const auto member = std::ranges::find(rows, row, &JsonMember::name);
    const JsonNode* node = &member->value;
    RecordReader filler(*this);
    const JsonNode *from = node->Find("from"), *all = entry.table->Find("all"); // `all`: the defaults of every row
    // Rows marked as "base" have no entry, so they are found only by rows of their own table.
    auto other = from ? entries.find(from->Text()) : entries.end();
    // A row of another table, such as "rooms/halls/Rat".
    bool isFromElsewhere = other != entries.end() && other->second.table;
    // Fills in layers, where later ones overwrite earlier ones: first the row named by "from",
    // with whatever that one starts from, then `all`, then the row's own fields. The depth limit
    // ends circles such as A from B and B from A.
    if (from) {
        const Entry& home = isFromElsewhere ? other->second : entry;
        const std::string& first = isFromElsewhere ? home.row : from->Text();
        if (!home.table->Find("rows")->Find(first) || depth > 16) {
            std::vector<std::string_view> names;
            for (const JsonMember& known : rows)
                names.push_back(known.name);
            ErrorAt(*from, "there is no row '" + first + "'" + Guess(first, names));
            return false;
        }
        // Errors in the other row must name the file of its table, not of this one.
        current.push_back(home.file);
        const bool isWhole = FillRow(type, record, home, first, depth + 1);
        current.pop_back();
        if (!isWhole)
            return false;
    }
    // Within one table, the row that this one starts from has already applied `all`. Applying it
    // again would overwrite that row's values with the defaults. A row from another table brought
    // only the defaults of its own table, so those of this table are still due.
    if (all && (!from || isFromElsewhere) && !filler.Fill(type, &record, *all))
        return false;
    JsonNode own = *node;
    auto& members = std::get<std::vector<JsonMember>>(own.value);
    std::erase_if(members, [](const JsonMember& member) { return member.name == "base"; });
    // Fields that get the row's name or its index in the table.
    auto give = [&](const char* what, auto value) {
        // Only at depth 0, the row that is really being built. Otherwise a row that others start
        // from would pass on its own name and number.
        if (const JsonNode* field = entry.table->Find(what); field && depth == 0) {
            JsonNode given;
            given.line = node->line;
            given.value = std::move(value);
            members.push_back({field->Text(), node->line, given});
        }
    };
    give("key", row);
    // Counts from 0 and includes "base" rows: in a table with the rows Common (base), Rat and Bat,
    // Bat gets 2.
    give("number", static_cast<int64_t>(member - rows.begin()));
    return filler.Fill(type, &record, own);
}

SceneObject* ContentBuilder::Template(std::string_view path) {
    auto found = entries.find(path);
    // Checked before Find, which would hand out the unfinished tree. This happens when A is based
    // on B and B on A.
    if (found != entries.end() && found->second.stage == Stage::Building) {
        AddError(current.back()->name + ": '" + std::string(path) + "' is based on itself");
        isMisread = true;
        return nullptr;
    }
    return dynamic_cast<SceneObject*>(Find(path));
}

// Skips repeated errors: an error in a row appears again in each row and scene that starts from it.
void ContentBuilder::AddError(std::string error) {
    if (!Contains(errors, error))
        errors.push_back(std::move(error));
}

void ContentBuilder::ErrorAt(const JsonNode& node, std::string_view text) {
    // Content that could not be read leaves incomplete assets, so BuildAll stops before the hooks.
    // Error does not set this flag.
    isMisread = true;
    const std::string file = current.empty() ? "?" : current.back()->name;
    std::string why(text);
    // The maker's own message is more precise.
    if (!refused.empty() && why.find("'" + refused + "'") != std::string::npos) {
        // Cuts the file's name and ": " from the maker's message, 2 characters more than the name,
        // and drops the original. The text is then added again below, now with the line of the
        // reference.
        why = errors.back().substr(std::min(errors.back().size(), file.size() + 2));
        errors.pop_back();
    }
    refused.clear();
    AddError(file + ":" + ToText(node.line) + ": " + why);
}

// The line of a component, if its class appears exactly once in the text; otherwise empty.
static std::string LineOf(std::string_view text, const Component& component) {
    // With the quotes, a class name does not match inside a longer one.
    const std::string key = "\"" + std::string(component.GetType().Name()) + "\"";
    const size_t offset = text.find(key);
    if (offset == std::string_view::npos || text.find(key, offset + 1) != std::string_view::npos)
        return "";
    return ":" + ToText(1 + std::ranges::count(text.substr(0, offset), '\n'));
}

// Gives the start of a message, such as "rooms/halls.table:12 (rooms/halls/Rat): ". For a table,
// the line of the row is used if the component's line is unclear. Empty if the asset belongs to no
// entry.
std::string ContentBuilder::WhereIs(const Object& asset, const Component* component) const {
    for (const auto& [path, entry] : entries) {
        if (entry.asset.get() != &asset && entry.source.get() != &asset)
            continue;
        if (!entry.file)
            return path + ": ";
        std::string line = component ? LineOf(entry.file->text, *component) : "";
        if (line.empty() && entry.table)
            line = ":" + ToText(entry.node->line);
        return entry.file->name + line + " (" + path + "): ";
    }
    return "";
}

void ContentBuilder::Error(std::string_view text, const Object* about) {
    const auto* component = dynamic_cast<const Component*>(about);
    const auto* object = component ? &component->GetObject() : dynamic_cast<const SceneObject*>(about);
    // Entries own whole trees, so the search climbs from the object to its root, which WhereIs can
    // find. It stops earlier at an object listed in `origins` and reports the asset recorded
    // there; the component is dropped, as its line is not looked up in that asset's text.
    while (object) {
        about = object;
        if (auto row = origins.find(object); row != origins.end()) {
            about = row->second;
            component = nullptr;
            break;
        }
        const Transform* parent = object->GetTransform().Parent();
        object = parent ? &parent->GetObject() : nullptr;
    }
    std::string where = about ? WhereIs(*about, component) : "";
    if (where.empty() && !current.empty() && current.back())
        where = current.back()->name + ": ";
    AddError(where + std::string(text));
}

// Whether a field has no content: 0, None, an empty text or list, no reference. A record is empty if all its fields
// are.
static bool IsEmpty(const ValueType& type, const void* value) {
    switch (type.kind) {
    case ValueKind::Reference:
        return !type.target(value);
    case ValueKind::Text:
        return static_cast<const std::string*>(value)->empty();
    case ValueKind::List:
    case ValueKind::Map:
    case ValueKind::Optional:
        return type.length(value) == 0;
    case ValueKind::Owned:
        return !type.owned(value);
    case ValueKind::Record:
        // A record without fields counts as empty, as all_of is true for an empty list.
        return std::ranges::all_of(type.type().fields,
                                   [&](const Field& field) { return IsEmpty(*field.type, field.In(value)); });
    case ValueKind::Integer:
    case ValueKind::Enumeration:
    case ValueKind::Float: {
        // Compares bytes, so one check covers each size of number. A float of -0.0 has its sign
        // bit set and does not count as empty.
        const auto* bytes = static_cast<const uint8_t*>(value);
        return std::all_of(bytes, bytes + type.size, [](uint8_t byte) { return byte == 0; });
    }
    default:
        return false;
    }
}

void ContentBuilder::CallHook(Object& object) {
    if (auto* tree = dynamic_cast<SceneObject*>(&object)) {
        // The sizes are read again in each round, because a hook may add components or children to
        // this tree, and those then get their hooks too.
        for (size_t i = 0; i < tree->Components().size(); i++)
            CallHook(*tree->Components()[i]);
        for (int i = 0; i < tree->GetTransform().ChildCount(); i++)
            CallHook(tree->GetTransform().Child(i)->GetObject());
        return;
    }
    const Type& type = object.GetType();
    try {
        if (type.onBuild)
            type.onBuild(&object, *this);
    } catch (const std::exception& error) {
        Error(error.what(), &object);
    }
    // After the hook, which may still fill a needed field.
    CheckNeeded(type, &object, object);
}

// Reports empty fields that are marked as NEEDED, also in records inside the object.
void ContentBuilder::CheckNeeded(const Type& type, const void* value, const Object& about) {
    for (const Type* level = &type; level; level = level->base) {
        for (const FieldAttribute& attribute : level->attributes) {
            // An attribute that names a type applies only to values of exactly that type, even
            // when it is declared in a base class.
            if (attribute.kind != FieldAttribute::Needed || (attribute.type && &attribute.type() != &type))
                continue;
            const Field* field = type.FindField(attribute.field);
            if (IsEmpty(*field->type, field->In(value)))
                Error(std::string(type.Name()) + " needs its '" + attribute.field + "'", &about);
        }
        for (const Field& field : level->fields)
            CheckNeededIn(*field.type, field.In(value), about);
    }
}

void ContentBuilder::CheckNeededIn(const ValueType& type, const void* value, const Object& about) {
    if (type.kind == ValueKind::Record)
        return CheckNeeded(type.type(), value, about);
    if (type.kind == ValueKind::Owned && type.owned(value))
        return CheckNeeded(*type.ownedType(value), type.owned(value), about);
    // Enters only elements that are records or owned objects; a list of lists is not searched. The
    // const_cast is for the signature of `at`, as the elements are only read.
    if (type.element && (type.element->kind == ValueKind::Record || type.element->kind == ValueKind::Owned))
        for (size_t i = 0; i < type.length(value); i++)
            CheckNeededIn(*type.element, type.at(const_cast<void*>(value), i), about);
}

void ContentBuilder::RunHooks() {
    // Hooks may build or publish more assets, whose hooks then run as well.
    std::set<std::string> done;
    // Repeats until a whole pass meets no asset that is new. `done` holds paths, so each path gets
    // its hooks once.
    for (bool more = true; std::exchange(more, false);)
        for (auto entry = entries.begin(); entry != entries.end(); ++entry)
            if (entry->second.asset && done.insert(entry->first).second) {
                more = true;
                // Names the file in errors, and Publish gives it to assets that the hook adds.
                current = {entry->second.file};
                CallHook(*entry->second.asset);
            }
    current.clear();
    Threads::WaitUntilIdle(); // hooks leave slow steps to other threads
    Threads::RunMainThreadWork();
}

void ContentBuilder::Publish(std::string_view path, std::unique_ptr<Object> asset) {
    Entry entry;
    // Marks the asset as finished, so Find returns it as it is instead of trying to build it from
    // a node.
    entry.stage = Stage::Done;
    entry.file = current.empty() ? nullptr : current.back();
    if (auto* tree = dynamic_cast<SceneObject*>(asset.get())) {
        entry.kind = AssetKind::Template;
        tree->MakeTemplate();
    }
    entry.asset = std::move(asset);
    Add(std::string(path), std::move(entry));
}

void ContentBuilder::PublishText(std::string_view path, std::string text) {
    // The text gets a File like those read from disk, so Text, Pack and error messages treat both
    // alike.
    auto& file = *files.emplace_back(std::make_unique<File>());
    file.name = path;
    file.text = std::move(text);
    Entry entry;
    entry.kind = AssetKind::Text;
    entry.stage = Stage::Done;
    entry.file = &file;
    Add(std::string(path), std::move(entry));
}

// Removes the text from the entries, so it will not be packed. The File itself stays in `files`,
// and the returned string is a copy. Gives an empty string if there is no such text.
std::string ContentBuilder::TakeText(std::string_view path) {
    std::string text = Text(path).value_or("");
    if (auto found = entries.find(path); found != entries.end() && found->second.kind == AssetKind::Text)
        entries.erase(found);
    return text;
}

Bytes ContentBuilder::Cached(std::string_view maker, std::span<const uint8_t> input,
                             const std::function<Bytes()>& make) {
    return cache.Get(maker, input, make);
}

std::vector<Object*> ContentBuilder::Everything() {
    // Find may add entries for assets of makers while the loop runs, so the paths are collected
    // first.
    std::vector<std::string> paths;
    for (auto& [path, entry] : entries)
        paths.push_back(path);
    std::vector<Object*> all;
    for (const std::string& path : paths)
        if (Object* asset = Find(path))
            all.push_back(asset);
    return all;
}

std::string ContentBuilder::PathOf(const Object* asset) {
    for (auto& [path, entry] : entries)
        if (entry.asset.get() == asset)
            return path;
    return "";
}

std::string ContentBuilder::FileOf(std::string_view path) {
    auto found = entries.find(path);
    return found != entries.end() && found->second.file ? found->second.file->name : std::string(path);
}

std::string ContentBuilder::Folder() { return options.folders.front(); }

void ContentBuilder::AfterPacking(std::function<void(const std::vector<PackedBundle>&)> complete) {
    completions.push_back(std::move(complete));
}

std::optional<std::string> ContentBuilder::Text(std::string_view path) {
    auto found = entries.find(path);
    if (found == entries.end() || found->second.kind != AssetKind::Text)
        return std::nullopt;
    return found->second.file->text;
}

// Unloads nothing: it only tells whether the asset belongs to an entry, which keeps owning it.
bool ContentBuilder::Unload(Object* asset) { return asset && !PathOf(asset).empty(); }

void ContentBuilder::Pack() {
    ContentPacker::Items items;
    for (auto& [path, entry] : entries)
        if (entry.kind == AssetKind::Text)
            items[path] = {entry.kind, nullptr, entry.file->text};
        else if (entry.asset)
            items[path] = {entry.kind, entry.asset.get(), {}};
    ContentPacker packer(std::move(items), [this](const std::string& path, std::string_view text) {
        // The paths come from `items` and thus from the entries, so the search succeeds.
        current = {entries.find(path)->second.file};
        Error(text);
        current.clear();
    });
    std::vector<PackedBundle> bundles = packer.PackBundles();
    for (auto& complete : completions)
        complete(bundles);
    packer.PackBuiltIn();
    // Leaves before this method removes or writes files, so the previous package and its stamp
    // stay in place.
    if (!errors.empty())
        return;
    // If writing is interrupted, the missing stamp makes the next build start over instead of
    // accepting a mixed package.
    Files::Remove(options.package + "/stamp"); // until everything is written
    // Delete bundles that no longer exist in the content, or they would still be offered for download.
    const std::string bundleFolder = "AssetBundles/";
    for (const std::string& bundle : FilesIn(options.package + "/" + bundleFolder))
        if (!packer.Files().contains(bundleFolder + bundle))
            Files::Remove(options.package + "/" + bundleFolder + bundle);
    // Files whose bytes are unchanged are not written again.
    for (auto& [name, bytes] : packer.Files())
        if (const std::string path = options.package + "/" + name; Files::Read(path) != bytes)
            if (!Files::Write(path, bytes))
                AddError("cannot write " + path);
}

// Covers the name and text of each file and the bytes of the program, so renaming a file or
// changing the program also causes a new build.
std::string ContentBuilder::MakeStamp() const {
    Bytes all;
    for (auto& file : files) {
        std::string line = file->name + "\n" + file->text + "\n";
        all.insert(all.end(), line.begin(), line.end());
    }
    if (auto program = MappedFile::Open(options.program)) {
        Bytes hash = Cipher::Sha256(program->View());
        all.insert(all.end(), hash.begin(), hash.end());
    }
    return Hash128::Of(all).Text();
}

// Errors that are logged during the build count as errors of the build.
static thread_local ContentBuilder* building = nullptr;

bool ContentBuilder::Build() {
    // A static is initialised once, so several builds in one process still share one listener. It
    // finds the builder through `building`, which is set only on the thread that runs the build.
    static const bool isListening [[maybe_unused]] = [] {
        Log::Listen([](const LogLine& line) {
            if (building && line.kind >= LogKind::Error)
                building->Error(line.text);
        });
        return true;
    }();
    building = this;
    const bool isWhole = BuildAll();
    for (AssetMaker* maker : AssetMaker::All())
        maker->Reset();
    building = nullptr;
    return isWhole;
}

bool ContentBuilder::BuildAll() {
    for (const std::string& folder : options.folders)
        Scan(folder);
    current.clear();
    if (!errors.empty())
        return false; // references to missing assets would hide these errors
    // Taken before the text steps, so texts that they publish do not change it.
    const std::string stamp = MakeStamp();
    std::optional<Bytes> known = Files::Read(options.package + "/stamp");
    if (known && AsText(*known) == stamp && !options.program.empty() &&
        Files::Exists(options.package + "/content.pack"))
        return true; // nothing has changed
    // Before any asset is requested here, so texts can still be added or taken away.
    for (TextStep::Run run : TextStep::All())
        run(*this);
    Everything();
    for (auto& [path, entry] : entries)
        if (entry.kind == AssetKind::Scene && entry.stage == Stage::New)
            BuildOne(path, entry);
    if (isMisread)
        return false; // checks on incomplete data would hide these errors
    RunHooks();
    for (AssetMaker* maker : AssetMaker::All())
        maker->Finish(*this);
    if (errors.empty())
        Pack();
    if (!errors.empty())
        return false;
    // Only after a complete build, as a failed one may have stopped before it asked for results
    // that are still useful.
    cache.RemoveUnused();
    // Written last: its presence means that the rest of the package was written.
    Files::Write(options.package + "/stamp", AsBytes(stamp));
    return true;
}
