// What a broken promise inside the program raises. Each ends only the hook, step or listener in which it came.
#pragma once
#include <stdexcept>
#include <string>
#include <string_view>

// An assertion that did not hold.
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

// Something was asked of an object that is gone.
class DestroyedObject : public AssertionError {
public:
    using AssertionError::AssertionError;
};

// Raises AssertionError with this text unless the promise was kept.
inline void Require(bool kept, const char* promise) {
    if (!kept)
        throw AssertionError(promise);
}
