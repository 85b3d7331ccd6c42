#pragma once

#include "platform/event.h"
#include "platform/xml.h"

#include <functional>

// A packaged data file: out of the compressed bundle when that holds it, else
// loose. Each start ends with COMPLETE or ERROR; listeners come first, since a
// file of the bundle is there before startLoading returns. While it loads it
// keeps itself alive.
class XmlFile : public EventDispatcher {
public:
    explicit XmlFile(std::string path) : _path(std::move(path)) {}

    void startLoading();
    void cleanUp();  // calls off what is loading

    const std::string& path() const { return _path; }
    bool isLoaded() const { return _isLoaded; }
    const std::string& error() const { return _error; }  // names the file

protected:
    // What the kinds of files do with their content, before any listener hears of
    // it. One that can't be read throws. A text is parsed, unless a kind wants it as
    // it is.
    virtual void onDocument(const Xml& document) = 0;
    virtual void onText(const std::string& text);
    virtual std::string address() const;  // where the loose file lies
    virtual bool isInBundle() const { return true; }

private:
    void finish(const std::function<void()>& read);
    void fail(const std::string& error);

    std::string _path;
    std::string _error;
    bool _isLoaded = false;
    int _run = 0;  // answers to an earlier start don't count
};
