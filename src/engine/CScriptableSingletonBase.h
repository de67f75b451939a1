/*
 * Declares the lookup by type and folder that the singleton template calls, so that this code is
 * compiled once and not for each configuration class.
 */
#pragma once
#include "platform/content/Record.h"

// Non-template part of CScriptableSingleton<T>.
class CScriptableSingletonBase : public Record {
    DESCRIBED(CScriptableSingletonBase)

public:
    static constexpr std::string_view EXTENSION = ".asset";

protected:
    static Record* Load(const Type& type, std::string_view folder);
    static bool Exists(const Type& type, std::string_view folder);
    static std::string PathOf(const Type& type, std::string_view folder); // without EXTENSION
};
