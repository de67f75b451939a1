#include "platform/storage/Files.h"
#include "platform/core/Log.h"
#include "platform/text/Text.h"
#include <cerrno>
#include <chrono>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <mutex>
#include <pwd.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {
std::mutex folderMutex;
std::mutex appendMutex; // separate, so that appending doesn't wait for a long write
std::mutex writeMutex;  // two writers of the same file would use the same temporary file

std::string HomeFolder() {
    const char* lasting = std::getenv("XDG_DATA_HOME");
    if (lasting && *lasting == '/')
        return std::string(lasting) + "/vandrel";
    std::string home = std::getenv("HOME") ? std::getenv("HOME") : "";
    if (home.empty()) // for example in a service: get it from the user database
        if (const passwd* user = ::getpwuid(::getuid()))
            home = user->pw_dir;
    return (home.empty() ? "/tmp" : home) + "/.local/share/vandrel";
}

// Beside the program in a build folder, otherwise where cmake/Package.cmake installs it.
std::string ContentFolder() {
    std::error_code error;
    const fs::path program = fs::read_symlink("/proc/self/exe", error).parent_path();
    const fs::path installed = program.parent_path() / "share/games/vandrel";
    const bool isInstalled = !fs::exists(program / "content.pack", error) && fs::exists(installed, error);
    return (isInstalled ? installed : program).string();
}

std::string& Folder(bool packaged) {
    static std::string folders[] = {HomeFolder(), ContentFolder()};
    return folders[packaged];
}

bool Failed(const char* what, std::string_view path) {
    Log::Error(std::string(what) + " " + std::string(path) + ": " + std::strerror(errno));
    return false;
}

class OpenFile {
public:
    OpenFile(const std::string& path, int flags, mode_t rights)
        : file(::open(path.c_str(), flags | O_CLOEXEC, rights)) {}
    OpenFile(const OpenFile&) = delete;
    ~OpenFile() { Close(); }
    bool Close() {
        int open = std::exchange(file, -1);
        return open < 0 || ::close(open) == 0;
    }
    bool IsOpen() const { return file >= 0; }
    bool Write(std::span<const uint8_t> bytes) {
        while (!bytes.empty()) {
            ssize_t count = ::write(file, bytes.data(), bytes.size());
            if (count < 0 && errno == EINTR)
                continue;
            if (count <= 0)
                return false;
            bytes = bytes.subspan(static_cast<size_t>(count));
        }
        return true;
    }
    std::optional<Bytes> Read() {
        struct stat about;
        if (::fstat(file, &about) != 0)
            return std::nullopt;
        if (!S_ISREG(about.st_mode)) {
            errno = S_ISDIR(about.st_mode) ? EISDIR : EINVAL;
            return std::nullopt;
        }
        Bytes bytes(static_cast<size_t>(about.st_size));
        size_t filled = 0;
        while (filled < bytes.size()) {
            ssize_t count = ::read(file, bytes.data() + filled, bytes.size() - filled);
            if (count < 0 && errno == EINTR)
                continue;
            if (count < 0)
                return std::nullopt;
            if (count == 0)
                break;
            filled += static_cast<size_t>(count);
        }
        bytes.resize(filled);
        return bytes;
    }
    bool Flush() { return ::fsync(file) == 0; }
    void Lock() { ::flock(file, LOCK_EX); } // until the file is closed, also if the process is killed

private:
    int file;
};

// Devices and pipes are written directly, not replaced.
bool IsSpecial(const std::string& path) {
    struct stat about;
    return ::stat(path.c_str(), &about) == 0 && !S_ISREG(about.st_mode) && !S_ISDIR(about.st_mode);
}

bool WriteInto(const std::string& path, std::span<const uint8_t> bytes) {
    OpenFile file(path, O_WRONLY | O_NOCTTY, 0);
    return (file.IsOpen() && file.Write(bytes) && file.Close()) || Failed("Cannot write", path);
}

bool Replace(const fs::path& target, std::span<const uint8_t> bytes, mode_t rights, bool keepsExisting = false) {
    std::lock_guard lock(writeMutex);
    OpenFile folder(target.has_parent_path() ? target.parent_path().string() : ".", O_RDONLY | O_DIRECTORY, 0);
    folder.Lock(); // another running copy of the game may write the same files
    // If it can't be examined, for example after a failed read, it may exist.
    if (std::error_code error; keepsExisting && fs::status(target, error).type() != fs::file_type::not_found)
        return !error || Failed("Cannot read", target.string());
    std::string beside = target.string() + ".new";
    ::unlink(beside.c_str()); // left by a killed process, perhaps with other permissions
    OpenFile file(beside, O_WRONLY | O_CREAT | O_TRUNC | O_NOFOLLOW, rights);
    if (!file.IsOpen() || !file.Write(bytes) || !file.Flush() || !file.Close() ||
        ::rename(beside.c_str(), target.c_str()) != 0) {
        Failed("Cannot write", target.string());
        ::unlink(beside.c_str());
        return false;
    }
    folder.Flush(); // flushes the renaming
    return true;
}

bool WriteWith(std::string_view path, std::span<const uint8_t> bytes, mode_t rights) {
    if (IsSpecial(std::string(path)))
        return WriteInto(std::string(path), bytes);
    const fs::path target = Files::FollowLinks(path);
    return (!target.has_parent_path() || Files::MakeFolder(target.parent_path().string())) &&
           Replace(target, bytes, rights);
}
} // namespace

std::string Files::DataFolder() {
    std::lock_guard lock(folderMutex);
    return Folder(false);
}

std::string Files::PackageFolder() {
    std::lock_guard lock(folderMutex);
    return Folder(true);
}

void Files::SetDataFolder(std::string_view folder) {
    std::lock_guard lock(folderMutex);
    Folder(false) = fs::absolute(folder).string();
}

void Files::SetPackageFolder(std::string_view folder) {
    std::lock_guard lock(folderMutex);
    Folder(true) = fs::absolute(folder).string();
}

std::optional<Bytes> Files::Read(std::string_view path) {
    OpenFile file(std::string(path), O_RDONLY, 0);
    if (!file.IsOpen()) {
        if (errno != ENOENT)
            Failed("Cannot read", path);
        return std::nullopt;
    }
    return file.Read();
}

bool Files::ReadOrMoveAside(std::string_view path,
                            const std::function<bool(std::string_view text, std::string& why)>& understand) {
    const std::string name(path);
    OpenFile file(name, O_RDONLY | O_NONBLOCK, 0);
    if (!file.IsOpen())
        return errno == ENOENT || Failed("Cannot read", path);
    std::optional<Bytes> bytes = file.Read();
    if (!bytes)
        return Failed("Cannot read", path);
    std::string why;
    if (understand(AsText(*bytes), why))
        return true;
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    const std::string aside = name + ".damaged-" + ToText(now / std::chrono::milliseconds(1));
    if (::rename(name.c_str(), aside.c_str()) != 0)
        return Failed("Damaged, and cannot be renamed:", path);
    Log::Error(name + " is damaged, " + why + "; renamed to " + aside);
    return true;
}

bool Files::Write(std::string_view path, std::span<const uint8_t> bytes) { return WriteWith(path, bytes, 0644); }

bool Files::WritePrivate(std::string_view path, std::span<const uint8_t> bytes) { return WriteWith(path, bytes, 0600); }

bool Files::CreatePrivate(std::string_view path, std::span<const uint8_t> bytes) {
    return Replace(FollowLinks(path), bytes, 0600, true);
}

bool Files::Append(std::string_view path, std::string_view line, size_t limit) {
    fs::path target(path);
    if (target.has_parent_path() && !MakeFolder(target.parent_path().string()))
        return false;
    std::lock_guard lock(appendMutex);
    std::error_code error;
    if (auto size = fs::file_size(target, error); !error && size + line.size() > limit)
        fs::rename(target, target.string() + ".old", error);
    OpenFile file(target.string(), O_WRONLY | O_CREAT | O_APPEND, 0600);
    return file.IsOpen() && file.Write(AsBytes(std::string(line) + "\n"));
}

std::string Files::FollowLinks(std::string_view path) {
    constexpr int longest = 40;
    std::error_code error;
    fs::path target(path);
    for (int i = 0; i < longest && fs::is_symlink(target, error); i++)
        target = target.parent_path() / fs::read_symlink(target, error);
    return target.string();
}

bool Files::Exists(std::string_view path) {
    std::error_code error;
    return fs::exists(path, error);
}

bool Files::Remove(std::string_view path) {
    std::error_code error;
    return fs::remove(path, error);
}

bool Files::MakeFolder(std::string_view path) {
    std::error_code why, ignored;
    fs::create_directories(path, why);
    if (fs::is_directory(path, ignored))
        return true;
    errno = why.value();
    return Failed("Cannot create the folder", path);
}

bool Files::IsPlainName(std::string_view name) {
    return !name.empty() && name != "." && name.find("..") == name.npos &&
           name.find_first_of(std::string_view("/\\\0", 3)) == name.npos;
}
