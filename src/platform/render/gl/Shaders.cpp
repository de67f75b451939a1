/*
 * Turns shader text into linked OpenGL programs and feeds them their values. At run time, Find
 * reduces the requested keywords with the help of Load, looks up the program for that name, use
 * and pass, and on a miss has Make compile, link and inspect a new one. Set and SetAll then match
 * values to the program's inputs by hash. Sources stay cached for the whole run, whereas programs
 * are dropped when the window's context changes. During the content build, CheckShaders compiles
 * fragment shaders to report their errors early.
 */
#include "platform/render/gl/Shaders.h"
#include "platform/content/Authoring.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/render/ShaderKeywords.h"
#include "platform/render/ShaderSet.h"
#include "platform/render/Texture.h"
#include "platform/render/gl/ShaderSources.h"
#include "platform/text/Text.h"
#include <cstdlib>
#include <map>

namespace {

// Identifies one compiled variant. Find has already removed the keywords that don't occur in the
// source, so requests that differ only in those share a program.
struct Key {
    std::string name;
    uint64_t keywords;
    ShaderUse use;
    int pass;
};
// Lookup without copying the name, so that drawing doesn't allocate.
using KeyView = std::tuple<std::string_view, uint64_t, ShaderUse, int>;
// Compares keys and views in any mix, as tuples; `is_transparent` is what lets std::map::find
// accept a KeyView.
struct KeyLess {
    using is_transparent = void;
    static KeyView View(const Key& key) { return {key.name, key.keywords, key.use, key.pass}; }
    static const KeyView& View(const KeyView& key) { return key; }
    template <class A, class B> bool operator()(const A& a, const B& b) const { return View(a) < View(b); }
};

struct Loaded {
    std::string source;
    uint64_t keywords = 0; // those that occur in the source
    int known = 0;         // number of keywords that were checked
};

// Never freed, so it stays usable while other static objects are destroyed. Nothing is erased
// either, so references from Load stay valid.
std::map<std::string, Loaded, std::less<>>& Sources() {
    static auto& sources = *new std::map<std::string, Loaded, std::less<>>;
    return sources;
}
std::map<Key, Program, KeyLess>& Programs() {
    static auto& programs = *new std::map<Key, Program, KeyLess>;
    return programs;
}
int programsContext = 0;

// An unknown name is stored with the source of the built-in "Missing", so the error is logged only
// at the first request.
Loaded& Load(std::string_view name) {
    auto found = Sources().find(name);
    if (found == Sources().end()) {
        auto source = Shaders::Source(name);
        if (!source)
            Log::Error("Unknown shader " + std::string(name));
        found = Sources().emplace(name, Loaded{source.value_or(std::string(ShaderSources::BuiltIn("Missing")))}).first;
    }
    Loaded& loaded = found->second;
    // Checks only keywords added since the last call: with `known` at 5 and a count of 7, bits 5
    // and 6 are tested. A match inside a longer word counts too, which costs at most a needless
    // variant.
    for (; loaded.known < ShaderKeywords::Count(); loaded.known++)
        if (std::string keyword(ShaderKeywords::NameOf(loaded.known));
            loaded.source.find(keyword) != std::string::npos ||
            ShaderSources::vertex.find(keyword) != std::string_view::npos ||
            ShaderSources::fragment.find(keyword) != std::string_view::npos)
            loaded.keywords |= uint64_t{1} << loaded.known;
    return loaded;
}

constexpr int linesBefore = 100000; // to tell the shader's own lines from the common source

// Joins five texts into one shader. A string_view needn't end in a null character, so lengths are
// passed; -1 marks null-terminated text. Success isn't checked here but by Link and CheckShaders.
GLuint Compile(GLenum stage, const std::string& head, std::string_view body, std::string_view surface,
               const char* end) {
    GLuint shader = glCreateShader(stage);
    // `#line` numbers the line after it, so the shader's first line becomes 100001 and its seventh
    // 100007.
    const std::string start = "\n#line " + ToText(linesBefore + 1) + "\n";
    const char* texts[] = {head.data(), body.data(), start.data(), surface.data(), end};
    GLint lengths[] = {static_cast<GLint>(head.size()), static_cast<GLint>(body.size()), -1,
                       static_cast<GLint>(surface.size()), -1};
    glShaderSource(shader, 5, texts, lengths);
    glCompileShader(shader);
    return shader;
}

// The compiler's first error, "0:100007(12): error: ...", with the file and line of the shader; empty: none.
std::string FirstErrorOf(GLuint shader, const std::string& file) {
    char text[2048] = "";
    glGetShaderInfoLog(shader, sizeof text, nullptr, text);
    std::string_view message = text;
    // If the error is in the first line, rfind returns npos, and adding 1 wraps to 0, so nothing
    // is removed.
    if (const size_t error = message.find("error"); error != message.npos)
        message.remove_prefix(message.rfind('\n', error) + 1); // skip warnings
    message = message.substr(0, message.find('\n'));
    // In "0:100007(12): error: x", `colon` is 2 and `end` is 8, so the line is 7 and the result is
    // the file, ":7" and "(12): error: x". Numbers up to 100000 belong to the common source and
    // leave the message as it is.
    const size_t colon = message.find(':') + 1,
                 end = std::min(message.find_first_not_of("0123456789", colon), message.size());
    const int line = ParseInt(message.substr(colon, end - colon)).value_or(0) - linesBefore;
    return line > 0 ? file + ":" + ToText(line) + std::string(message.substr(end)) : std::string(message);
}

// Takes over both shaders. A failed compilation shows up as a failed link, and only then are the
// logs read. Deleting an attached shader merely marks it, so the program can keep it.
bool Link(GLuint program, GLuint vertex, GLuint fragment, const std::string& name) {
    glAttachShader(program, vertex);
    glAttachShader(program, fragment);
    glLinkProgram(program);
    GLint isLinked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &isLinked);
    if (!isLinked)
        for (GLuint shader : {vertex, fragment})
            if (const std::string message = FirstErrorOf(shader, "content/shaders/" + name + ".text"); !message.empty())
                Log::Error("Shader " + name + ": " + message);
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    return isLinked;
}

// Lists the uniforms that the linker kept. Each sampler gets its own texture unit, counted from 0,
// once and for all; later only the textures change.
void FindInputs(Program& program) {
    GLint count = 0;
    glGetProgramiv(program.name, GL_ACTIVE_UNIFORMS, &count);
    // The glUniform1i below acts on the program in use.
    glUseProgram(program.name);
    GLint unit = 0;
    for (GLint i = 0; i < count; i++) {
        char name[128];
        GLsizei length = 0;
        GLint size = 0;
        GLenum type = 0;
        glGetActiveUniform(program.name, static_cast<GLuint>(i), sizeof name, &length, &size, &type, name);
        bool isTexture = type == GL_SAMPLER_2D || type == GL_UNSIGNED_INT_SAMPLER_2D || type == GL_SAMPLER_2D_SHADOW;
        GLint location = glGetUniformLocation(program.name, name);
        program.inputs.push_back({Hash({name, static_cast<size_t>(length)}), location, type, isTexture ? unit : -1});
        if (isTexture)
            glUniform1i(location, unit++);
    }
}

constexpr const char* mainOfSurface = "\nvoid main() { result = Surface(); }\n";

// `#version` must be the first line of a shader, so this text goes before all others. `uses` is
// indexed by the value of ShaderUse and has to keep its order.
std::string HeadOf(uint64_t keywords, ShaderUse use, int pass) {
    constexpr const char* uses[] = {"VOLUME", "LINE", "STATELINE", "DEPTH", "SOFT", "PAINT", "QUAD", "PLACE"};
    std::string head = "#version 300 es\nprecision highp float;\nprecision highp int;\n";
    head += std::string("#define ") + uses[static_cast<size_t>(use)] + "\n#define PASS " + ToText(pass) + "\n";
    for (int bit = 0; bit < ShaderKeywords::Count(); bit++)
        if (keywords >> bit & 1)
            head += "#define " + std::string(ShaderKeywords::NameOf(bit)) + "\n";
    return head;
}

// If linking fails, "Missing" is made instead; if that fails too, it is returned as it is, which
// ends the recursion. Find stores the result under the requested key, so a broken variant isn't
// compiled again at each draw.
Program Make(const std::string& name, uint64_t keywords, ShaderUse use, int pass) {
    const std::string head = HeadOf(keywords, use, pass);
    const std::string& source = Load(name).source;

    Program program;
    program.name = glCreateProgram();
    bool isLinked = Link(program.name, Compile(GL_VERTEX_SHADER, head, ShaderSources::vertex, "", ""),
                         Compile(GL_FRAGMENT_SHADER, head, ShaderSources::fragment, source, mainOfSurface), name);
    if (!isLinked && name != "Missing") {
        glDeleteProgram(program.name);
        return Make("Missing", keywords, use, 0);
    }
    FindInputs(program);
    // The first line of a shader sets its blend mode, optionally for each pass.
    std::string_view first = std::string_view(source).substr(0, source.find('\n'));
    // With the first line "// covers, adds", pass 0 reads "// covers" and pass 1 reads " adds".
    // Later passes use the last entry, because the loop stops when no comma is left.
    for (int i = 0; i < pass && first.find(',') != std::string_view::npos; i++)
        first.remove_prefix(first.find(',') + 1);
    first = first.substr(0, first.find(','));
    program.adds = first.find("adds") != std::string_view::npos;
    program.covers = first.find("covers") != std::string_view::npos;
    return program;
}

// In the format of ShaderSet.
std::string LineOf(const Key& key) {
    // Pass 2 gives "Name KEYWORD 2", for example. Pass 0 is left out, as WarmUp assumes it when
    // there is no number.
    std::string line = key.name;
    for (int bit = 0; bit < ShaderKeywords::Count(); bit++)
        if (key.keywords >> bit & 1)
            line += " " + std::string(ShaderKeywords::NameOf(bit));
    return key.pass ? line + " " + ToText(key.pass) : line;
}

// Compiles all shaders in the content build, so that errors are found there and not in the game.
void CheckShaders(BuildContext& context) {
    // The window is opened only once a shader needs compiling, and closed at the end only if it
    // wasn't open before.
    const bool wasOpen = Window::Kind() != WindowKind::None;
    for (const std::string& path : context.Paths("shaders")) {
        const std::string source = Content::Text(path).value_or(""), file = context.FileOf(path);
        // The path is part of the cache key because the error text names it, and the common source
        // because a change there can break a shader.
        const std::string input = file + source + std::string(ShaderSources::fragment);
        const Bytes errors = context.Cached("platform/render/gl/Shaders", AsBytes(input), [&] {
            setenv("LIBGL_ALWAYS_SOFTWARE", "1", 1); // reproducible, like the icons
            if (Window::Kind() == WindowKind::None && !Window::Open(WindowKind::Offscreen))
                return Bytes();
            const GLuint shader = Compile(GL_FRAGMENT_SHADER, HeadOf(0, ShaderUse::Quad, 0), ShaderSources::fragment,
                                          source, mainOfSurface);
            GLint isCompiled = 0;
            glGetShaderiv(shader, GL_COMPILE_STATUS, &isCompiled);
            const std::string said = isCompiled ? "" : FirstErrorOf(shader, file);
            glDeleteShader(shader);
            return Bytes(said.begin(), said.end());
        });
        if (!errors.empty())
            context.Error(AsText(errors));
    }
    if (!wasOpen && Window::Kind() != WindowKind::None)
        Window::Close();
}
const TextStep checkShaders(&CheckShaders);
} // namespace

// Built-in shaders come first, so a content file with the same name isn't used.
std::optional<std::string> Shaders::Source(std::string_view name) {
    if (std::string_view source = ShaderSources::BuiltIn(name); !source.empty())
        return std::string(source);
    return Content::Text("shaders/" + std::string(name));
}

ValueBlock& Shaders::Globals() {
    static ValueBlock globals;
    return globals;
}

uint64_t& Shaders::GlobalKeywords() {
    static uint64_t keywords = 0;
    return keywords;
}

// The reference stays valid until the context changes, since a std::map doesn't move its entries.
// WorldPainter relies on this when it compares programs by address.
const Program& Shaders::Find(std::string_view name, uint64_t keywords, ShaderUse use, int pass) {
    // Program names belong to their context. After a change they are just forgotten, as
    // glDeleteProgram would act on the new context.
    if (programsContext != Window::Context()) {
        Programs().clear();
        programsContext = Window::Context();
    }
    // If the source mentions bits 0 and 2 (binary 101) and 110 is requested, 100 remains.
    keywords = (keywords | GlobalKeywords()) & Load(name).keywords;
    auto found = Programs().find(KeyView{name, keywords, use, pass});
    if (found == Programs().end()) {
        Key key{std::string(name), keywords, use, pass};
        found = Programs().emplace(key, Make(key.name, keywords, use, pass)).first;
        if (!ShaderSet::OnMade().IsEmpty())
            ShaderSet::OnMade()(use, LineOf(key));
    }
    return found->second;
}

const Program& Shaders::Of(const Material& material, ShaderUse use, int pass) {
    return Find(material.ShaderName(), material.KeywordBits(), use, pass);
}

// Compiles a variant ahead of its first draw. "Name A B 1" asks for the keywords A and B and pass
// 1; empty words from double spaces are skipped.
void Shaders::WarmUp(ShaderUse use, std::string_view line) {
    if (!Gl::IsReady())
        return;
    size_t end = std::min(line.find(' '), line.size());
    std::string_view name = line.substr(0, end);
    uint64_t keywords = 0;
    int pass = 0;
    while (end < line.size()) {
        size_t from = end + 1;
        end = std::min(line.find(' ', from), line.size());
        std::string_view word = line.substr(from, end - from);
        if (std::optional<int> number = ParseInt(word))
            pass = *number;
        else if (!word.empty())
            keywords |= ShaderKeywords::BitOf(word);
    }
    Find(name, keywords, use, pass);
}

void Program::Use() const { glUseProgram(name); }

// The source factor is GL_ONE, so colours must already be multiplied by alpha: half-transparent
// white is (0.5, 0.5, 0.5, 0.5). If both flags are set, `covers` wins.
void Program::Blend() const {
    if (covers)
        return glDisable(GL_BLEND);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, adds ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
}

const Program::Input* Program::Find(int id) const { return FindIn(inputs, id, &Input::id); }

// Writes to the program in use, so Use has to come first. Numbers, vectors and matrices that don't
// suit the uniform's type are ignored; a Vec4 is cut to its first two or three components for
// smaller vectors.
static void Send(const Program::Input& input, const ShaderValue& value) {
    if (const float* number = std::get_if<float>(&value)) {
        if (input.type == GL_INT)
            glUniform1i(input.location, static_cast<GLint>(*number));
        else if (input.type == GL_FLOAT)
            glUniform1f(input.location, *number);
    } else if (const Vec4* v = std::get_if<Vec4>(&value)) {
        if (input.type == GL_FLOAT_VEC4)
            glUniform4f(input.location, v->x, v->y, v->z, v->w);
        else if (input.type == GL_FLOAT_VEC3)
            glUniform3f(input.location, v->x, v->y, v->z);
        else if (input.type == GL_FLOAT_VEC2)
            glUniform2f(input.location, v->x, v->y);
    } else if (const Mat4* m = std::get_if<Mat4>(&value)) {
        if (input.type == GL_FLOAT_MAT4)
            glUniformMatrix4fv(input.location, 1, false, m->m);
    } else if (input.unit >= 0) {
        Texture* texture = std::get<Ref<Texture>>(value).Get();
        // Asked for before the unit is selected and bound, so that an upload can't disturb that
        // binding. Without a texture, 0 unbinds the unit.
        GLuint handle = texture ? texture->Handle() : 0; // may upload the texture first
        glActiveTexture(static_cast<GLenum>(GL_TEXTURE0 + input.unit));
        glBindTexture(GL_TEXTURE_2D, handle);
    }
}

void Program::Set(int id, const ShaderValue& value) const {
    if (const Input* input = Find(id))
        Send(*input, value);
}

void Program::SetAll(const Material* material, const ValueBlock* values) const { ForAll(material, values, Send); }
