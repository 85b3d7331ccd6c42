/*
 * Runs web requests side by side through curl's multi interface. send() gives a transfer to curl
 * and keeps it in a map under its handle; update() moves all of them on and passes the ended ones
 * to finish(), which takes them out of the map and posts their result to the loop. While a server
 * function is set, send() asks that instead and starts no transfer. The shared state has no lock,
 * so the calls belong on one thread.
 */
#include "platform/http.h"

#include "platform/loop.h"
#include "platform/timer.h"

#include <curl/curl.h>

namespace {

constexpr long CONNECT_TIMEOUT = 5000;  // milliseconds

int sTimeout = 30'000;
bool sIsAwaited = false;
Http::Server sServer;

// Makes a C function the deleter of a unique_ptr as part of its type, so the pointer needs no room
// for it. It is not called for null.
template <auto Free>
struct Freeing {
    template <class T>
    void operator()(T* thing) const {
        Free(thing);
    }
};

// Curl holds pointers into this while it runs, so it must not move; that is why the map holds it
// by pointer. Members end in reverse order: the curl handle goes first, then the headers and the
// body it refers to.
struct Transfer {
    Http::Request request;  // curl reads the body from here
    Files::Done done;
    Files::Result result;
    std::unique_ptr<curl_slist, Freeing<curl_slist_free_all>> headers;
    std::unique_ptr<CURL, Freeing<curl_easy_cleanup>> curl;
};
using Transfers = std::map<CURL*, std::unique_ptr<Transfer>>;

// Both live until the process ends: a callback that still waits then may hold
// objects that could no longer end in order.
CURLM* multi() {
    static CURLM* const multi = (curl_global_init(CURL_GLOBAL_DEFAULT), curl_multi_init());
    return multi;
}
Transfers& transfers() {
    static Transfers& transfers = *new Transfers;
    return transfers;
}

void deliver(Files::Done done, Files::Result result) {
    Loop::post([done = std::move(done), result = std::move(result)] { done(result); });
}

// A packed answer comes here piece by piece as it is unpacked: too many end the transfer.
size_t receive(const char* bytes, size_t, size_t count, void* transfer) {
    // Curl passes 1 as the unnamed size, so the count is in bytes.
    std::string& answer = static_cast<Transfer*>(transfer)->result.bytes;
    // Taking fewer bytes than were offered makes curl stop with a write error, and finish() then
    // reports that instead of half an answer.
    if (answer.size() + count > Http::MAXIMUM_ANSWER) return 0;
    answer.append(bytes, count);
    return count;
}

// A line break would begin a header of its own.
std::string header(std::string name, const std::string& value) {
    std::string line = std::move(name) + ": " + value;
    // A value "a\r\nX: b" becomes "aX: b" within the same line. The letter is unsigned because
    // iscntrl() is undefined for negative values, which the bytes of other alphabets can have.
    std::erase_if(line, [](unsigned char letter) { return std::iscntrl(letter); });
    return line;
}

void prepare(Transfer& transfer) {
    CURL* curl = transfer.curl.get();
    curl_easy_setopt(curl, CURLOPT_URL, transfer.request.address.c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl, CURLOPT_ACCEPT_ENCODING, "");  // whatever curl can unpack
    curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT_MS, CONNECT_TIMEOUT);
    // Covers the whole transfer, connecting included, and is read here, so a later setTimeout()
    // does not touch requests under way. Curl reads a long from its variable arguments, hence the
    // cast.
    curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, long(sTimeout));
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, receive);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &transfer);

    curl_slist* headers = curl_slist_append(nullptr, "Expect:");  // no round trip before a long body
    for (const auto& [name, value] : transfer.request.headers) {
        // The list copies the text, so the temporary string may go.
        headers = curl_slist_append(headers, header(name, value).c_str());
    }
    transfer.headers.reset(headers);
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers);

    if (transfer.request.isPost) {
        // Curl does not copy the body, which has to stay unchanged in the transfer. With its size
        // given, it may contain zero bytes.
        curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(transfer.request.body.size()));
        curl_easy_setopt(curl, CURLOPT_POSTFIELDS, transfer.request.body.data());
        // When a connection that was kept closes unanswered, curl sends again, and what was asked may be done
        // twice.
        curl_easy_setopt(curl, CURLOPT_FRESH_CONNECT, 1L);
        curl_easy_setopt(curl, CURLOPT_FORBID_REUSE, 1L);
    } else if (transfer.request.headers.empty()) {  // which would go on to whoever the server names
        // Other requests are not sent on: their caller gets the redirect's own status as the
        // answer.
        curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 5L);
    }
}

void finish(CURL* curl, CURLcode code) {
    // Extracting keeps the transfer alive until this function returns. Its handle must leave the
    // multi handle before it is cleaned up then.
    auto entry = transfers().extract(curl);
    curl_multi_remove_handle(multi(), curl);
    Transfer& transfer = *entry.mapped();
    if (code == CURLE_OK) {
        long status = 0;
        curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
        transfer.result.status = int(status);
    } else {
        // Replaces the whole result, so that bytes which came before the failure are not
        // delivered.
        transfer.result = {.error = Http::withoutQuery(transfer.request.address) + ": " +
                                    curl_easy_strerror(code)};
    }
    deliver(std::move(transfer.done), std::move(transfer.result));
}

}  // namespace

void Http::send(Request request, Files::Done done) {
    if (sServer) {
        Reply reply = sServer(request);
        if (reply.after <= 0) return deliver(std::move(done), std::move(reply.result));
        Timer::after(reply.after,
                     [done = std::move(done), result = std::move(reply.result)] { done(result); });
        return;
    }

    auto transfer = std::make_unique<Transfer>();
    transfer->request = std::move(request);
    transfer->done = std::move(done);
    transfer->curl.reset(curl_easy_init());
    prepare(*transfer);
    CURL* curl = transfer->curl.get();
    curl_multi_add_handle(multi(), curl);
    // The handle is the key because curl's messages name a transfer by it.
    transfers().emplace(curl, std::move(transfer));
}

void Http::update() {
    if (transfers().empty()) return;
    int running = 0, left = 0;
    curl_multi_perform(multi(), &running);
    while (running > 0 && sIsAwaited) {
        // Sleeps until a connection has something to do or the time is up, so that waiting does
        // not spin.
        curl_multi_poll(multi(), nullptr, 0, int(CONNECT_TIMEOUT), nullptr);
        curl_multi_perform(multi(), &running);
    }
    while (const CURLMsg* message = curl_multi_info_read(multi(), &left)) {
        // Both values are read before finish() removes the handle, after which the message is no
        // longer valid.
        if (message->msg == CURLMSG_DONE) finish(message->easy_handle, message->data.result);
    }
}

std::string Http::encode(const std::string& text) {
    // Turns "a b&c" into "a%20b%26c". A length of 0 makes curl measure the text itself, which for
    // an empty one comes to the same.
    const std::unique_ptr<char, Freeing<curl_free>> encoded(
        curl_easy_escape(nullptr, text.data(), int(text.size())));
    return encoded ? encoded.get() : "";
}

std::string Http::withoutQuery(const std::string& address) {
    // Without a question mark find() gives npos, and the whole address stays.
    return address.substr(0, address.find('?'));
}

void Http::setServer(Server server) {
    sServer = std::move(server);
}

void Http::setTimeout(int milliseconds) {
    sTimeout = milliseconds;
}

void Http::awaitAnswers(bool await) {
    sIsAwaited = await;
}

void Http::clear() {
    // The callbacks of these requests are not called.
    transfers().clear();
}
