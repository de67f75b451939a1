// Checks and packs the content, or creates compressed bundles for download.
#include "platform/content/builder/ContentBuilder.h"
#include "platform/content/builder/Downloads.h"
#include "platform/storage/Files.h"
#include <algorithm>
#include <cstdio>
#include <cstring>

// The exit status tells scripts what happened: 0 for success, 1 if building or making the
// downloads failed, 2 for a wrong command line.
int main(int count, char** arguments) {
    ContentBuilder::Options options;
    std::string downloads;
    options.program = arguments[0];
    for (int i = 1; i < count; i++) {
        // The test against count keeps ++i within the arguments.
        if (!std::strcmp(arguments[i], "--package") && i + 1 < count)
            options.package = arguments[++i];
        else if (!std::strcmp(arguments[i], "--cache") && i + 1 < count)
            options.cache = arguments[++i];
        else if (!std::strcmp(arguments[i], "--downloads") && i + 1 < count)
            downloads = arguments[++i];
        else
            options.folders.push_back(arguments[i]);
    }
    // The two modes exclude each other: if both lists are empty there is nothing to do, and if
    // both are filled the mode is ambiguous. Equal emptiness covers both cases.
    if (options.package.empty() || options.folders.empty() == downloads.empty()) {
        std::fprintf(stderr, "usage: content --package FOLDER [--cache FOLDER] TEXT-FOLDER...\n"
                             "       content --package FOLDER --downloads FOLDER\n");
        return 2;
    }
    if (!downloads.empty())
        return Downloads::Make(options.package, downloads) ? 0 : 1;
    Files::SetPackageFolder(options.package + "/none"); // previously packed content must not hide missing assets
    // The options are moved away here, so the package folder has to be read before this line.
    ContentBuilder builder(std::move(options));
    if (builder.Build())
        return 0;
    constexpr size_t shown = 20; // a single mistake can cause hundreds of errors, and the first ones show it
    const auto& errors = builder.Errors();
    // With 25 errors, this prints 20 and the summary below still states 25.
    for (size_t i = 0; i < std::min(errors.size(), shown); i++)
        std::fprintf(stderr, "%s\n", errors[i].c_str());
    std::fprintf(stderr,
                 errors.size() > shown ? "%zu errors in the content; these are the first ones\n"
                                       : "%zu errors in the content\n",
                 errors.size());
    return 1;
}
