#pragma once
#include <memory>
#include <optional>
#include <utility>

// A result that is delivered later, to a routine that waits for it:
//
//     const AsyncResult<RectTransform*> row;
//     track.ScrollToReward(level, row);
//     RectTransform* found = co_await row;
//
// Use AsyncResult<> if only the call matters.
template <class T = bool> class AsyncResult {
public:
    void operator()(T given = {}) const { *value = std::move(given); }
    bool IsDone() const { return value->has_value(); }
    T Result() const { return **value; }

private:
    std::shared_ptr<std::optional<T>> value = std::make_shared<std::optional<T>>();
};
