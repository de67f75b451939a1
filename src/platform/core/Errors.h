// What a broken promise inside the program raises. Each ends only the hook, step or listener in which it came.
#pragma once
#include <stdexcept>
#include <string>
#include <string_view>

// An assertion that did not hold.
class BrokenPromise : public std::logic_error {
public:
    explicit BrokenPromise(const std::string& text) : std::logic_error(text) {}
};

class KeyNotFound : public BrokenPromise {
public:
    using BrokenPromise::BrokenPromise;
};

class DuplicateKey : public BrokenPromise {
public:
    using BrokenPromise::BrokenPromise;
};

class OutOfRange : public BrokenPromise {
public:
    OutOfRange(const std::string& argument, const std::string& text) : BrokenPromise(argument + ": " + text) {}
};

class IndexOutOfRange : public BrokenPromise {
public:
    using BrokenPromise::BrokenPromise;
};

class NotSupported : public BrokenPromise {
public:
    using BrokenPromise::BrokenPromise;
};

// Something was asked of an object that is gone.
class NoObject : public BrokenPromise {
public:
    using BrokenPromise::BrokenPromise;
};

// Raises BrokenPromise with this text unless the promise was kept.
inline void Require(bool kept, const char* promise) {
    if (!kept)
        throw BrokenPromise(promise);
}
