/*
 * Builds a group's bundle name from its authored filename and the type that the derived class
 * returns.
 */
#pragma once
#include "platform/content/Record.h"

// Content that is packed together.
class CContentGroupBase : public Record {
    DESCRIBED(CContentGroupBase)

public:
    const std::string& Filename() const { return filename; }
    virtual std::string GroupType() const = 0;
    // With the filename "ui" and the type "assets", this is "ui_assets_all".
    std::string BundleName() const { return filename + "_" + GroupType() + "_all"; }

protected:
    // authored
    std::string filename;
};
