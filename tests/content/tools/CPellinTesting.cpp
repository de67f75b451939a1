/*
 * Sends one empty POST request to the authored address when the component starts, and none if the
 * address is empty; the answer is awaited but not read.
 */
#include "engine/CExtendedBehaviour.h"
#include "platform/network/Http.h"

// Connects to a development server.
class CPellinTesting final : public CExtendedBehaviour {
    DESCRIBED(CPellinTesting)

protected:
    void OnStart() override {
        if (!address.empty())
            StartRoutine(Connect());
    }

private:
    Routine Connect() {
        const std::shared_ptr<HttpRequest> call = Http::Post(address, "");
        co_await call;
    }

    std::string address; // authored
};

DESCRIBE(CPellinTesting, CExtendedBehaviour)
    FIELDS(address)
END
