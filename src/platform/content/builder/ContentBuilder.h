#pragma once
#include "platform/content/AssetPack.h"
#include "platform/content/BuildContext.h"
#include "platform/content/builder/ContentCache.h"
#include "platform/content/builder/TemplateBuilder.h"
#include <map>

// Reads the text content, checks it against the class descriptions, and packs it.
class ContentBuilder : public AssetSource, public BuildContext, private TemplateBuilder::Host {
public:
    struct Options {
        std::vector<std::string> folders; // text content; the first folder is the game's own
        std::string package;              // output folder
        std::string cache{};              // see ContentCache
        std::string program{};            // the running program: when it changes, everything is built again
    };
    explicit ContentBuilder(Options options);
    ~ContentBuilder() override;

    // False if there were errors; then nothing is written.
    bool Build();
    const std::vector<std::string>& Errors() const { return errors; }

    // AssetSource: assets are built when they are first searched
    Object* Find(std::string_view path) override;
    std::optional<std::string> Text(std::string_view path) override;
    std::vector<std::string> Paths(std::string_view folder) override { return PathsBelow(folder, entries); }
    bool Unload(Object* asset) override;

    // BuildContext
    void Error(std::string_view text, const Object* about = nullptr) override;
    void SetOrigin(const SceneObject& made, const Object& row) override { origins[&made] = &row; }
    void Publish(std::string_view path, std::unique_ptr<Object> asset) override;
    void PublishText(std::string_view path, std::string text) override;
    std::string TakeText(std::string_view path) override;
    Bytes Cached(std::string_view maker, std::span<const uint8_t> input, const std::function<Bytes()>& make) override;
    std::vector<Object*> Everything() override;
    std::string PathOf(const Object* asset) override;
    std::string FileOf(std::string_view path) override;
    std::string Folder() override;
    void AfterPacking(std::function<void(const std::vector<PackedBundle>&)> complete) override;

private:
    struct File {
        std::string name; // path for messages
        std::string text;
        JsonNode node;
    };
    enum class Stage : uint8_t { New, Building, Done };
    struct Entry {
        AssetKind kind = AssetKind::Record;
        Stage stage = Stage::New;
        const File* file = nullptr;
        const JsonNode* node = nullptr;
        const JsonNode* table = nullptr; // of a row: the whole table
        std::string row;
        std::unique_ptr<Object> asset;
        std::unique_ptr<Object> source; // the row from which OnMake created the asset
    };

    void Scan(const std::string& folder);
    void AddFile(const std::string& folder, const std::string& relative);
    void AddTable(const File& file, const std::string& path);
    void Add(const std::string& path, Entry entry);
    void BuildOne(const std::string& path, Entry& entry);
    void BuildTree(std::string_view path, Entry& entry);
    void BuildRecord(const std::string& path, Entry& entry);
    bool FillRow(const Type& type, Object& record, const Entry& entry, const std::string& row, int depth);
    void RunHooks();
    void CallHook(Object& object);
    void CheckNeeded(const Type& type, const void* value, const Object& about);
    void CheckNeededIn(const ValueType& type, const void* value, const Object& about);
    void Pack();
    bool BuildAll();
    std::string MakeStamp() const; // of all files and the program
    std::string WhereIs(const Object& asset, const Component* component) const;
    void AddError(std::string error);

    SceneObject* Template(std::string_view path) override;
    void ErrorAt(const JsonNode& node, std::string_view text) override;

    Options options;
    ContentCache cache;
    std::vector<std::unique_ptr<File>> files;
    std::map<std::string, Entry, std::less<>> entries;
    std::vector<const File*> current; // the files that are being read, the innermost last
    std::map<const SceneObject*, const Object*> origins;
    std::vector<std::string> errors;
    bool isMisread = false; // some text couldn't be read as intended
    std::string refused;    // the path for which a maker has just reported an error
    std::vector<std::function<void(const std::vector<PackedBundle>&)>> completions;
};
