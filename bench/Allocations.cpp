/*
 * Keeps one allocation counter for each thread. It is fed either by a sanitizer hook or by global
 * operators new and delete that pass on to malloc and free.
 */
#include "bench/Allocations.h"
#include <cstdlib>
#include <new>

static thread_local size_t count = 0;

size_t Allocations::Count() { return count; }

#if defined(__SANITIZE_ADDRESS__) || defined(__SANITIZE_THREAD__)
// The sanitizers replace malloc and report each allocation.
extern "C" int __sanitizer_install_malloc_and_free_hooks(void (*taken)(const volatile void*, size_t),
                                                         void (*given)(const volatile void*));
static const int isHooked [[maybe_unused]] = __sanitizer_install_malloc_and_free_hooks(
    [](const volatile void*, size_t) { count++; }, [](const volatile void*) {});
#else
void* operator new(size_t size) {
    count++;
    // malloc may answer a request for 0 bytes with null, which would look like a failure here, so
    // it asks for 1.
    if (void* memory = std::malloc(size ? size : 1))
        return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }
#endif
