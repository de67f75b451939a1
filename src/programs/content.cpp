// Checks and packs the authored content: content --package FOLDER --cache FOLDER --objects FOLDER TEXT-FOLDER...
#include "platform/content/builder/ContentBuilder.h"
#include "platform/storage/Files.h"
#include <cstdio>
#include <cstring>

int main(int count, char** arguments) {
    ContentBuilder::Options options;
    options.program = arguments[0];
    for (int i = 1; i < count; i++) {
        if (!std::strcmp(arguments[i], "--package") && i + 1 < count)
            options.package = arguments[++i];
        else if (!std::strcmp(arguments[i], "--cache") && i + 1 < count)
            options.cache = arguments[++i];
        else if (!std::strcmp(arguments[i], "--objects") && i + 1 < count)
            options.objects = arguments[++i];
        else
            options.folders.push_back(arguments[i]);
    }
    if (options.package.empty() || options.folders.empty()) {
        std::fprintf(stderr, "usage: content --package FOLDER [--cache FOLDER --objects FOLDER] TEXT-FOLDER...\n");
        return 2;
    }
    Files::SetPackageFolder(options.package + "/none"); // what was packed before must not stand in for what is gone
    ContentBuilder builder(std::move(options));
    if (builder.Build())
        return 0;
    for (const std::string& error : builder.Errors())
        std::fprintf(stderr, "%s\n", error.c_str());
    std::fprintf(stderr, "%zu faults in the content\n", builder.Errors().size());
    return 1;
}
