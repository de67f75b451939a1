/*
 * Points six of epoxy's global function pointers to lambdas that do nothing, and returns a
 * function that restores them.
 */
#include "bench/Driver.h"
#include <epoxy/gl.h>
#include <tuple>

std::function<void()> SilenceDriver() {
    // A tuple of references: assigning to it overwrites epoxy's pointers themselves.
    auto calls = std::tie(epoxy_glDrawElements, epoxy_glDrawElementsInstanced, epoxy_glClear, epoxy_glBlitFramebuffer,
                          epoxy_glBufferSubData, epoxy_glTexSubImage2D);
    // Copies the pointers by value, because a copy of `calls` would only refer to the replaced
    // ones.
    const auto before = std::apply([](auto... each) { return std::tuple(each...); }, calls);
    calls =
        std::tuple([](GLenum, GLsizei, GLenum, const void*) {}, [](GLenum, GLsizei, GLenum, const void*, GLsizei) {},
                   [](GLbitfield) {}, [](GLint, GLint, GLint, GLint, GLint, GLint, GLint, GLint, GLbitfield, GLenum) {},
                   [](GLenum, GLintptr, GLsizeiptr, const void*) {},
                   [](GLenum, GLint, GLint, GLint, GLsizei, GLsizei, GLenum, GLenum, const void*) {});
    return [=]() mutable { calls = before; };
}
