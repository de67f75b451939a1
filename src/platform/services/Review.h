#pragma once
#include "platform/scene/Task.h"
#include "platform/services/Service.h"

// The in-app dialog for rating the game. Results are error codes; 0 means success.
class Review : public ExternalService {
public:
    static std::unique_ptr<Review> MakeLocal();

    virtual Task<int> Request() = 0;
    virtual Task<int> Launch() = 0;
};
