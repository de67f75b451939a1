#pragma once
#include "platform/scene/Task.h"
#include "platform/services/Service.h"

// Lets the player rate the game without leaving it. Answers are error numbers, 0 for none.
class Review : public ExternalService {
public:
    static std::unique_ptr<Review> MakeLocal();

    virtual Task<int> Request() = 0;
    virtual Task<int> Launch() = 0;
};
