// Exceptions for violated assertions. Each one ends only the hook, routine step or listener that threw it.
#pragma once
#include <stdexcept>
#include <string>
#include <string_view>

class AssertionError : public std::logic_error {
public:
    explicit AssertionError(const std::string& text) : std::logic_error(text) {}
};

class KeyNotFound : public AssertionError {
public:
    using AssertionError::AssertionError;
};

class DuplicateKey : public AssertionError {
public:
    using AssertionError::AssertionError;
};

class OutOfRange : public AssertionError {
public:
    OutOfRange(const std::string& argument, const std::string& text) : AssertionError(argument + ": " + text) {}
};

class IndexOutOfRange : public AssertionError {
public:
    using AssertionError::AssertionError;
};

class NotSupported : public AssertionError {
public:
    using AssertionError::AssertionError;
};

// A destroyed object was used.
class DestroyedObject : public AssertionError {
public:
    using AssertionError::AssertionError;
};

// Throws AssertionError with this text if the condition is false.
inline void Require(bool kept, const char* promise) {
    if (!kept)
        throw AssertionError(promise);
}
