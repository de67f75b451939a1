/*
 * Runs HTTP requests with libcurl on a thread of its own, which starts with the first request. Ask
 * fills in a Transfer and shares it between the caller's HttpRequest and Web, whose thread takes
 * it from the queue, feeds it to curl and finishes it. The caller only polls: result and texts are
 * plain fields that the thread writes, and they may be read once `isDone` is set. Aborting just
 * sets a flag and wakes the thread, which then ends the transfer.
 */
#include "platform/network/Http.h"
#include "platform/core/Errors.h"
#include "platform/network/IpAddress.h"
#include "platform/text/Text.h"
#include <algorithm>
#include <atomic>
#include <curl/curl.h>
#include <mutex>
#include <thread>
#include <vector>

struct HttpRequest::Transfer {
    std::string url, body;
    bool isPost = false;
    size_t limit = Http::maxResponseSize;
    std::atomic<bool> isAborted = false;
    std::atomic<bool> isDone = false; // from then on the result doesn't change
    std::atomic<float> progress = 0;

    HttpResult result = HttpResult::NetworkError;
    long status = 0;
    std::string text, errorText;
    char error[CURL_ERROR_SIZE] = {};

    // `isDone` must come last, because a reader that sees it set goes on to read the other fields
    // without a lock.
    void Finish(HttpResult how, std::string why) {
        result = how;
        errorText = std::move(why);
        if (how == HttpResult::Ok)
            progress = 1;
        isDone = true;
    }
};

namespace {
using Transfer = HttpRequest::Transfer;

// Read when a transfer is set up, so a change affects only those that begin later.
std::atomic<int> timeout = 20;

// Taking fewer bytes than offered makes curl end the transfer with an error. With a limit of 10
// and 8 bytes stored, a piece of 3 is refused as a whole.
size_t Receive(char* data, size_t, size_t size, void* to) {
    auto* transfer = static_cast<Transfer*>(to);
    if (transfer->text.size() + size > transfer->limit)
        return 0;
    transfer->text.append(data, size);
    return size;
}

int Watch(void* of, curl_off_t whole, curl_off_t received, curl_off_t, curl_off_t) {
    auto* transfer = static_cast<Transfer*>(of);
    // The size is 0 while it is unknown; the progress then stays as it is.
    if (whole > 0)
        transfer->progress = static_cast<float>(received) / static_cast<float>(whole);
    // Anything but 0 tells curl to stop the transfer.
    return transfer->isAborted;
}

// Checks the address itself, since anybody can own a host named "127.0.0.1.example.org".
bool IsThisMachine(std::string_view host) {
    std::optional<IpAddress> address = IpAddress::Parse(host);
    // Curl returns IPv6 hosts in their brackets, so they are compared in that form.
    return host == "localhost" || host == "[::1]" || (address && !address->isV6 && address->bytes[0] == 127);
}

// Plain http can be read and changed on its way, so it may not leave this machine.
bool IsAllowed(const std::string& url) {
    std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
    auto part = [&](CURLUPart which) {
        char* text = nullptr;
        std::string copy = curl_url_get(parts.get(), which, &text, 0) == CURLUE_OK ? text : "";
        curl_free(text);
        return copy;
    };
    // Curl refuses a URL without a scheme here, so such a URL isn't allowed either.
    if (curl_url_set(parts.get(), CURLUPART_URL, url.c_str(), 0) != CURLUE_OK)
        return false;
    std::string scheme = part(CURLUPART_SCHEME);
    return scheme == "https" || (scheme == "http" && IsThisMachine(part(CURLUPART_HOST)));
}

// Runs all transfers on one thread.
class Web {
public:
    Web() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        multi = curl_multi_init();
        // The thread uses `multi` at once, so it starts last.
        thread = std::thread([this] { Work(); });
    }
    ~Web() {
        // The flag is set before the wakeup, so the thread sees it when it leaves its poll.
        // `multi` is in use until the thread has ended and can be cleaned up only after the join.
        isEnding = true;
        curl_multi_wakeup(multi);
        thread.join();
        curl_multi_cleanup(multi);
    }
    void Add(std::shared_ptr<Transfer> transfer) {
        {
            std::lock_guard lock(mutex);
            added.push_back(std::move(transfer));
        }
        Wake();
    }
    // Can be called from any thread, unlike the other functions for `multi`. A wakeup before the
    // poll isn't lost: the next poll returns at once.
    void Wake() { curl_multi_wakeup(multi); }

private:
    struct Running {
        CURL* easy;
        std::shared_ptr<Transfer> transfer;
    };

    // One round starts new transfers, moves data, finishes what is done and drops what was
    // aborted. It then sleeps until there is traffic or a wakeup, for a second at most.
    void Work() {
        while (!isEnding) {
            Begin();
            int count = 0;
            curl_multi_perform(multi, &count);
            int left = 0;
            while (CURLMsg* message = curl_multi_info_read(multi, &left))
                if (message->msg == CURLMSG_DONE)
                    End(message->easy_handle, message->data.result);
            DropAborted();
            curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
        }
        // Transfers still in the queue are begun as well, so that they are finished here with the
        // others and nobody waits for them forever.
        Begin();
        while (!running.empty())
            End(running.back().easy, CURLE_ABORTED_BY_CALLBACK);
    }

    void Begin() {
        std::vector<std::shared_ptr<Transfer>> now;
        {
            std::lock_guard lock(mutex);
            // Swapping keeps the lock short; callers of Add don't wait while transfers are set up.
            now.swap(added);
        }
        for (auto& transfer : now) {
            if (!IsAllowed(transfer->url)) {
                transfer->Finish(HttpResult::NetworkError, "Not a secure address: " + transfer->url);
                continue;
            }
            CURL* easy = curl_easy_init();
            SetUp(easy, *transfer);
            curl_multi_add_handle(multi, easy);
            // Curl has pointers into the Transfer. This reference keeps it alive until End, even
            // if the caller has dropped the request.
            running.push_back({easy, std::move(transfer)});
        }
    }

    static void SetUp(CURL* easy, Transfer& transfer) {
        curl_easy_setopt(easy, CURLOPT_URL, transfer.url.c_str());
        curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
        // Redirects must lead to https, even if the first address was plain http on this machine.
        curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "https");
        curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 5L);
        // Without this curl may use signals for timeouts, which doesn't go together with threads.
        curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT, static_cast<long>(timeout));
        // There is no limit for the whole duration. A transfer ends if it stays below this speed
        // for `timeout` seconds, so a long download may go on while data arrives.
        curl_easy_setopt(easy, CURLOPT_LOW_SPEED_LIMIT, 100L); // bytes per second
        curl_easy_setopt(easy, CURLOPT_LOW_SPEED_TIME, static_cast<long>(timeout));
        curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, Receive);
        curl_easy_setopt(easy, CURLOPT_WRITEDATA, &transfer);
        curl_easy_setopt(easy, CURLOPT_XFERINFOFUNCTION, Watch);
        curl_easy_setopt(easy, CURLOPT_XFERINFODATA, &transfer);
        // Curl calls Watch only with this turned off; without it there would be neither progress
        // nor a stop from there.
        curl_easy_setopt(easy, CURLOPT_NOPROGRESS, 0L);
        curl_easy_setopt(easy, CURLOPT_ERRORBUFFER, transfer.error);
        if (transfer.isPost) {
            // With the size given, the body may contain zero bytes. Curl doesn't copy it but reads
            // it from the Transfer.
            curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(transfer.body.size()));
            curl_easy_setopt(easy, CURLOPT_POSTFIELDS, transfer.body.data());
        }
    }

    void End(CURL* easy, CURLcode code) {
        auto found = std::ranges::find(running, easy, &Running::easy);
        // Taken out before the entry is erased, as this may be the last reference.
        std::shared_ptr<Transfer> transfer = std::move(found->transfer);
        running.erase(found);
        // The status has to be read while the handle exists, and written before Finish lets the
        // caller see it.
        curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &transfer->status);
        curl_multi_remove_handle(multi, easy);
        curl_easy_cleanup(easy);
        // Curl's own message is preferred if it wrote one. Any status from 200 to 299 is a
        // success, since 204 / 100 = 2; for others, such as 404, the received text is still kept.
        if (code != CURLE_OK)
            transfer->Finish(HttpResult::NetworkError, *transfer->error ? transfer->error : curl_easy_strerror(code));
        else if (transfer->status / 100 != 2)
            transfer->Finish(HttpResult::StatusError, "The server answered " + ToText(transfer->status));
        else
            transfer->Finish(HttpResult::Ok, "");
    }

    void DropAborted() {
        // Goes backwards because End erases the entry, which moves only those behind it.
        for (size_t i = running.size(); i-- > 0;)
            if (running[i].transfer->isAborted)
                End(running[i].easy, CURLE_ABORTED_BY_CALLBACK);
    }

    CURLM* multi;
    std::atomic<bool> isEnding = false;
    // Guards only `added`. `running` belongs to the thread and needs no lock.
    std::mutex mutex;
    std::vector<std::shared_ptr<Transfer>> added;
    std::vector<Running> running;
    std::thread thread;
};

Web& TheWeb() {
    static Web web;
    return web;
}

std::shared_ptr<HttpRequest> Ask(std::string_view url, std::optional<std::string_view> body, size_t limit) {
    auto transfer = std::make_shared<Transfer>();
    transfer->url = url;
    transfer->isPost = body.has_value();
    transfer->body = body.value_or("");
    transfer->limit = limit;
    // The thread may start on the transfer at once, so all its fields are set before this.
    TheWeb().Add(transfer);
    return std::make_shared<HttpRequest>(std::move(transfer));
}
} // namespace

std::shared_ptr<HttpRequest> Http::Get(std::string_view url, size_t limit) { return Ask(url, std::nullopt, limit); }

std::shared_ptr<HttpRequest> Http::Post(std::string_view url, std::string_view body) {
    return Ask(url, body, maxResponseSize);
}

void Http::SetTimeout(int seconds) { timeout = seconds; }

HttpRequest::HttpRequest(std::shared_ptr<Transfer> transfer) : transfer(std::move(transfer)) {}

// Dropping the last reference to a request cancels it.
HttpRequest::~HttpRequest() { Abort(); }

bool HttpRequest::IsDone() const { return transfer->isDone; }

float HttpRequest::Progress() const { return transfer->progress; }

void HttpRequest::Abort() {
    if (IsDone())
        return;
    // The request isn't done yet after this. The thread ends it as a network error, unless it
    // finishes first.
    transfer->isAborted = true;
    TheWeb().Wake();
}

HttpResult HttpRequest::Result() const {
    Require(IsDone(), "The HTTP request hasn't ended yet");
    return transfer->result;
}

const std::string& HttpRequest::Text() const {
    // Until the end the thread may still append to the text, so callers get an empty one instead.
    static const std::string none;
    return IsDone() ? transfer->text : none;
}

const std::string& HttpRequest::ErrorText() const {
    static const std::string none;
    return IsDone() ? transfer->errorText : none;
}
